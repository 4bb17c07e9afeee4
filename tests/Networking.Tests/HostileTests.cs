using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Service.Rooms;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.Networking.Messages;
using Velmorin.Networking.Rooms;
using Network = Velmorin.Networking.Networking;

namespace Kerbline.Networking.Tests;

/// <summary>Whatever arrives: no error, nothing new in the scene, and the game goes on.</summary>
public sealed class HostileTests : IDisposable
{
    private const int messages = 100_000;

    private readonly MemoryLink link = new();
    private readonly HeadlessHost game;
    private int objects;

    public HostileTests() => game = new HeadlessHost(new HostOptions
    {
        Start = () =>
        {
            LinkQuality.Inside = link;
            NetworkConfiguration.OwnPort = 20001 + Environment.ProcessId % 20000 * 2;
            RoomSeats.Take = () => new RoomClient(link.Join());
            Connectors.Register();
            Assets.RegisterTemplate("Bad", root => root.Add<NetworkingView>());
        }
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheRoomServerSendsAttackersAwayAndTheOthersPlayOn()
    {
        var log = new List<string>();
        using var server = new RoomServer(link, log.Add);
        Network.allowConnectAfterGameStart = false;
        Network.ConnectUsingPhoton("app", "name", "1");
        Run(() => Network.connectionState == ConnectionStatus.InRoom, server.Poll);
        string room = Network.Hosted!.RoomName!;
        var greeting = new RoomGreeting("app", "name,1,1.0", "none");
        var friend = Sit(greeting, room, server);
        Count();

        int attacks = 1;
        var hostility = Hostility.OfRooms();
        var attacker = Sit(greeting, room, server, out var way);
        for (int sent = 0; sent < messages; sent++)
        {
            var (id, content) = hostility.Next();
            if (way.Peers.Count > 0)
                way.Peers[0].Send(id, content);

            if (sent % 200 != 0)
                continue;

            server.Poll();
            attacker.Poll();
            game.Step();
            friend.Poll();
            if (way.Peers.Count > 0)
                continue;

            attacks++;
            attacker = Sit(greeting, room, server, out way); // he tries again, from inside of the room
        }

        Check();
        Assert.DoesNotContain(log, line => line.Contains("failed", StringComparison.Ordinal));
        Assert.Single(log); // he is named once, however often he comes
        Assert.True(attacks > 20);
        bool isHeard = false;
        Network.onMessageRecived += (code, _, _, _) => isHeard |= code == 77;
        friend.Call(0, "MessageRecived", 77, null, null, null);
        Run(() => isHeard, server.Poll);
    }

    [Fact]
    public void AGameBearsAServerThatHasGoneMad()
    {
        Network.ConnectUsingPhoton("app", "name", "1");
        game.Step(2);
        link.Poll();
        Count();
        var hostility = Hostility.OfRooms();
        var entered = new RoomEntered("room", 1, 1, 8, new RoomFlags(true, true), new Dictionary<string, object?>(),
            [new RoomPlayer(1, new Dictionary<string, object?>())]);
        link.Peers[0].Send(RoomMessage.Entered, entered, new WireWriter());
        for (int sent = 0; sent < messages; sent++)
        {
            var (id, content) = hostility.Next();
            link.Peers[0].Send(id, content);
            if (sent % 200 == 0)
                game.Step();
        }

        Check();
        Assert.Equal(ConnectionStatus.InRoom, Network.connectionState);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALocalGameBearsEverybody(bool isHost)
    {
        Network.ConnectUsingLAN(isHost, "", "");
        if (!isHost)
        {
            using var caller = new System.Net.Sockets.UdpClient("127.0.0.1", NetworkConfiguration.discoveryPort);
            Run(() => link.Peers.Count > 0, () =>
            {
                caller.Send("127.0.0.1"u8);
                link.Poll();
            });
        }

        Count();
        var hostility = Hostility.OfLocalGames();
        var way = isHost ? link.Join() : link;
        for (int sent = 0; sent < messages; sent++)
        {
            var (id, content) = hostility.Next();
            if (way.Peers.Count > 0)
                way.Peers[0].Send(id, content);

            if (sent % 200 != 0)
                continue;

            game.Step();
            way.Poll();
            if (isHost && way.Peers.Count == 0)
                way = link.Join();
        }

        Check();
        Assert.Equal(isHost ? ConnectionStatus.InRoom : ConnectionStatus.InLobby, Network.connectionState);
    }

    [Fact]
    public void InTheOwnNetworkNobodySharesMoreThanNewcomersCanRead()
    {
        Network.ConnectUsingLAN(true, "", "");
        var (way, writer) = (link.Join(), new WireWriter());
        Run(() => Network.players.Length == 2, way.Poll);
        var stranger = Network.players[1];
        Set("picture", new byte[60_000]);
        for (int number = 0; number < 18; number++)
            Set($"{number}", new string('x', WireLimits.Text));

        Set("0", "changed");
        Run(() => stranger.GetPlayerProperty("0") is "changed", way.Poll);
        Assert.InRange(stranger.Properties.Count, 10, 12);
        Assert.DoesNotContain("picture", stranger.Properties.Keys);

        void Set(string name, object value) =>
            way.Peers[0].Send(CustomMessages.propertyChanged, new PropertyChanged(true, stranger.actorID, name, value), writer);
    }

    /// <summary>People and traffic are the master's, who has to move them: others' would cost him his place.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGuestMakesHisCarAndNothingElse(bool isLocal)
    {
        foreach (string path in (ReadOnlySpan<string>)["Car", "People/One"])
            Assets.RegisterTemplate(path, root => root.Add<NetworkingView>());

        RemoteTemplates.Allow("Car");
        RemoteTemplates.AllowMaster("People/");
        using var server = isLocal ? null : new RoomServer(link);
        var (poll, make, _) = Meet(server);
        Count();
        int own = Network.players[1].actorID * 1000;
        foreach (int view in (ReadOnlySpan<int>)[-1, 5, own + 2])
            make("People/One", view);

        foreach (int view in (ReadOnlySpan<int>)[-1, 6, own + 3])
            make("Car", view);

        Run(() => World.FindAll<NetworkingView>().Count() > objects, poll);
        Assert.Contains(own + 3, World.FindAll<NetworkingView>().Select(view => view.viewID));
        Assert.Equal(objects + 1, World.FindAll<NetworkingView>().Count());
        for (int view = own + 4; view < own + 100; view++)
            make("Car", view);

        Run(() => World.FindAll<NetworkingView>().Count() > objects + 1, poll);
        Assert.InRange(World.FindAll<NetworkingView>().Count(), objects + 2, objects + 10);
        Assert.Empty(game.Errors);
    }

    /// <summary>Else one message of a stranger would stop anybody's car.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OfACarSpeaksItsDriverAlone(bool isLocal)
    {
        const int horn = 5, blow = 6, end = 7;
        MessageRights.OnlyOwner(horn, blow);
        using var server = isLocal ? null : new RoomServer(link);
        var (poll, _, tell) = Meet(server);
        var heard = new List<(int, object?)>();
        Network.onMessageRecived += (code, about, _, _) => heard.Add((code, about));
        int own = Network.players[1].actorID * 1000 + 2, others = Network.myID * 1000 + 2;
        var (ownBlow, othersBlow) = (new Vector3(own, others, 0), new Vector3(others, own, 0));
        foreach (var (code, about) in (ReadOnlySpan<(int, object?)>)
                 [(horn, others), (horn, null), (horn, own), (blow, othersBlow), (blow, 1.5f), (blow, ownBlow), (end, others)])
            tell(code, about);

        Run(() => heard.Contains((end, others)), poll);
        Assert.Equal([(horn, own), (blow, ownBlow), (end, others)], heard);
    }

    /// <summary>The game is the master, and somebody joins it: what lets him speak, make things and send messages of the game.</summary>
    /// <param name="server">Null: in the own network.</param>
    private (Action Poll, Action<string, int> Make, Action<int, object?> Tell) Meet(RoomServer? server)
    {
        if (server == null)
        {
            Network.ConnectUsingLAN(true, "", "");
            var (way, writer) = (link.Join(), new WireWriter());
            Run(() => Network.players.Length == 2, way.Poll);
            return (way.Poll,
                (path, view) => way.Peers[0].Send(CustomMessages.networkViewCreate, new NetworkViewCreate(path, view, Vector3.One, Quaternion.Identity), writer),
                (code, about) => way.Peers[0].Send(CustomMessages.publicMessage, new PublicMessage(code, about, null, null), writer));
        }

        Network.ConnectUsingPhoton("app", "name", "1");
        Run(() => Network.connectionState == ConnectionStatus.InRoom, server.Poll);
        var guest = Sit(new RoomGreeting("app", "name,1,1.0", "none"), Network.Hosted!.RoomName!, server);
        Run(() => Network.players.Length == 2, server.Poll);
        return (server.Poll,
            (path, view) => guest.Call(0, "NetworkInstantiateInternal", path, Vector3.One, Quaternion.Identity, view),
            (code, about) => guest.Call(0, "MessageRecived", code, about, null, null));
    }

    private void Count() => objects = World.FindAll<NetworkingView>().Count();

    private void Check()
    {
        game.Step(10);
        Assert.Equal(objects, World.FindAll<NetworkingView>().Count());
        Assert.Empty(game.Errors);
    }

    private RoomClient Sit(RoomGreeting greeting, string room, RoomServer server) => Sit(greeting, room, server, out _);

    private RoomClient Sit(RoomGreeting greeting, string room, RoomServer server, out MemoryLink way)
    {
        way = link.Join();
        var seat = new RoomClient(way);
        seat.Greet(greeting);
        seat.Welcomed += () => seat.Wish(new RoomWish(RoomWishKind.Named, room, "", "", 8, false, new Dictionary<string, object?>(), []));
        for (int round = 0; round < 6; round++)
        {
            server.Poll();
            seat.Poll();
        }

        return seat;
    }

    private void Run(Func<bool> isDone, Action also)
    {
        for (int round = 0; !isDone(); round++)
        {
            Assert.True(round < 1000, "It never comes.");
            game.Step();
            also();
        }
    }
}
