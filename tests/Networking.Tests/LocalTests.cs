using System.Net;
using System.Net.Sockets;
using System.Text;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.Networking.Messages;
using Network = Velmorin.Networking.Networking;

namespace Kerbline.Networking.Tests;

/// <summary>Games in the own network. The front door knows one player, so the others here are bare links, or a bare host.</summary>
public sealed class LocalTests : IDisposable
{
    private static readonly int port = 20000 + Environment.ProcessId % 20000 * 2;

    private readonly WireWriter writer = new();
    private readonly List<IDisposable> others = [];
    private readonly List<string> news = [];

    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () =>
        {
            NetworkConfiguration.OwnPort = port;
            Connectors.Register();
        }
    });

    public LocalTests()
    {
        Network.ConnectionStateChangedEvent += (old, now) => news.Add($"{old}-{now}");
        Network.DisconectedEvent += news.Add;
        Network.PlayerConnectedEvent += player => news.Add($"came {player.actorID}");
        Network.PlayerDisconectedEvent += player => news.Add($"went {player.actorID}");
        Network.onMessageRecived += (code, value, _, _) => news.Add($"{code}: {value}");
    }

    public void Dispose()
    {
        foreach (var other in others)
            other.Dispose();

        game.Dispose();
    }

    [Fact]
    public void AHostLetsGuestsInTellsThemAllAndPassesOn()
    {
        MessageRights.OnlyMaster(7);
        Network.defaultMaxPlayers = 4;
        Network.ConnectUsingLAN(true, "", "");
        Network.SetRoomProperty("pack", "Halvesk");
        Network.myPlayer!.SetPlayerProperty("#Name", "Ada");
        var guests = Enumerable.Range(1, 3).Select(Join).ToArray();
        Assert.Equal([0, 1, 2], guests[2].Info.playersIDs);
        Assert.Contains(new PropertyChanged(false, -1, "pack", "Halvesk"), guests[2].Properties);
        Assert.Contains(new PropertyChanged(true, 0, "#Name", "Ada"), guests[2].Properties);
        Assert.Equal([0, 1, 2, 3], Network.players.Select(player => player.actorID));

        game.Input.Minimize(true); // they hear each other through him all the same
        guests[0].Send(CustomMessages.publicMessage, new PublicMessage(5, "hello", null, null), writer);
        guests[0].Send(CustomMessages.publicMessage, new PublicMessage(7, "I am the master", null, null), writer);
        guests[0].Send(CustomMessages.inputData, new InputData(2, 1, 1), writer); // he says that he is another one
        Wait(() => guests[1].Inputs.Count > 0);
        Assert.Equal([5], guests[1].Messages);
        Assert.Empty(guests[0].Messages);
        Assert.Equal(1, guests[1].Inputs[0].playerID);
        Assert.Contains("5: hello", news);
        game.Input.Minimize(false);

        var late = new Guest(); // there is no place
        others.Add(late);
        Wait(() => late.IsGone);
        guests[0].Dispose();
        Wait(() => news.Contains("went 1"));
        Assert.Equal(4, Join(4).Info.myID); // numbers are never given again
        Network.StartGame();
        game.StepSeconds(1);
        Assert.Equal(1, Network.timestamp, 1f);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever heard a full host would knock there again and again, and never find the next one.</summary>
    [Fact]
    public void OneComputerDoesNotTakeAllPlacesAndAFullHostIsSilent()
    {
        using var listener = HostListener.Open();
        var link = new MemoryLink();
        LinkQuality.Inside = link;
        Network.defaultMaxPlayers = 8;
        Network.ConnectUsingLAN(true, "", "");
        Knock(_ => "192.168.1.9");
        Assert.Equal(4, Network.players.Length);
        Wait(() => listener.Hear() != null);
        Knock(number => $"192.168.1.{20 + number}");
        Assert.Equal(8, Network.players.Length);
        while (listener.Hear() != null)
        {
        }

        System.Threading.Thread.Sleep(1100); // he calls once a second
        Assert.Null(listener.Hear());

        void Knock(Func<int, string> from)
        {
            for (int number = 0; number < 10; number++)
                link.Join(from(number));

            game.Step(2);
        }
    }

    [Fact]
    public void AGuestFindsAHostWhoComesLaterAndHearsOfHisEnd()
    {
        Network.ConnectUsingLAN(false, "", "");
        game.Step(10);
        var host = Host();
        Wait(() => Network.connectionState == ConnectionStatus.InRoom, host.Poll);
        Assert.Equal((1, 2), (Network.myID, Network.players.Length));
        Assert.False(Network.isMasterClient || Network.SetRoomProperty("pack", 1));
        host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(9, 1, null, null));
        Wait(() => news.Contains("9: 1"), host.Poll);
        host.Disconnect();
        Wait(() => Network.connectionState == ConnectionStatus.NotConnected);
        Assert.Equal(["NotConnected-InLobby", "InLobby-InRoom", "came 1", "9: 1", "InRoom-NotConnected", "Manual disconect"], news);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesWhileTheyPlayAloneHearsWhatHeHasMissed()
    {
        Assets.RegisterTemplate("thing", root => root.Add<NetworkingView>());
        Network.allowConnectAfterGameStart = true;
        Network.ConnectUsingLAN(true, "", "");
        var first = Join(1);
        Network.StartGame();
        Network.NetworkInstantiate("thing", Vector3.One, Quaternion.Identity);
        Wait(() => first.Things.Count == 1);
        object began = Network.GetRoomProperty(Connection.StartGameTimeKey)!;
        game.StepSeconds(1);
        var late = Join(2);
        Wait(() => late.Things.Count > 0);
        Assert.Equal([("thing", Vector3.One)], late.Things.Select(thing => (thing.templatePath, thing.position)));
        Assert.Contains(new PropertyChanged(false, -1, Connection.StartGameTimeKey, began), late.Properties);
        Assert.Single(first.Things);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesWhileTheyPlayFindsAllThingsWhereTheyAreWhenHeHasLoaded()
    {
        Assets.RegisterTemplate("thing", root => root.Add<NetworkingView>());
        RemoteTemplates.AllowMaster("thing");
        Network.allowConnectAfterGameStart = true;
        Network.StartGameRecivedEvent += mode => news.Add($"{mode}");
        Network.syncFinished += _ => news.Add("synced");
        var host = Host();
        Network.ConnectUsingLAN(false, "", "");
        Wait(() => Network.connectionState == ConnectionStatus.InRoom, host.Poll);
        const int moved = 99002, gone = 99003, ofNobody = 7002;
        foreach (int view in (ReadOnlySpan<int>)[moved, gone, ofNobody])
            host.SendMessageToAllClients(CustomMessages.networkViewCreate, new NetworkViewCreate("thing", view, Vector3.Zero, Quaternion.Identity));

        host.SendMessageToAllClients(CustomMessages.networkViewSyncData, new NetworkViewSyncData(moved, Vector3.One, Quaternion.Identity, default, default, 1));
        host.SendMessageToAllClients(CustomMessages.networkViewDestroy, new NetworkViewDestroy(gone));
        host.SendMessageToAllClients(CustomMessages.propertyChanged, new PropertyChanged(false, -1, Connection.StartGameTimeKey, 5));
        Wait(() => news.Contains($"{StartGameMode.ConnectingAfterStart}"), host.Poll);
        Assert.Empty(Network.viewsList);
        Network.SyncObjects();
        Wait(() => news.Contains("synced"), host.Poll);
        Assert.Equal([moved], Network.viewsList.Keys);
        Assert.Equal(Vector3.One, ((NetworkingView)Network.viewsList[moved]).Transform.Position);
        Assert.Empty(game.Errors);
    }

    /// <summary>Else his game would stand still for half a minute, and take all memory.</summary>
    [Fact]
    public void AHostGivesANewcomerNoMoreThingsThanARealMatchHas()
    {
        Assets.RegisterTemplate("thing", root => root.Add<NetworkingView>());
        RemoteTemplates.AllowMaster("thing");
        Network.allowConnectAfterGameStart = true;
        Network.syncFinished += _ => news.Add("synced");
        var host = Host();
        Network.ConnectUsingLAN(false, "", "");
        Wait(() => Network.connectionState == ConnectionStatus.InRoom, host.Poll);
        Make(99_002);
        Wait(() => news.Contains("5: told"), host.Poll);
        Network.SyncObjects();
        Wait(() => news.Contains("synced"), host.Poll);
        Assert.InRange(Network.viewsList.Count, 200, 300);
        news.Remove("5: told");
        Make(1002); // nor later
        Wait(() => news.Contains("5: told"), host.Poll);
        Assert.InRange(Network.viewsList.Count, 200, 300);

        void Make(int first)
        {
            for (int view = first; view < first + 900; view++)
                host.SendMessageToAllClients(CustomMessages.networkViewCreate, new NetworkViewCreate("thing", view, Vector3.Zero, Quaternion.Identity));

            host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(5, "told", null, null));
        }
    }

    [Fact]
    public void ASecondHostOnOneComputerIsRefusedOnce()
    {
        Host();
        Network.ConnectUsingLAN(true, "", "");
        game.Step();
        Assert.Equal(ConnectionStatus.NotConnected, Network.connectionState);
        Assert.Single(news);
    }

    [Theory]
    [InlineData("192.168.1.4", "192.168.1.4", true)]
    [InlineData("192.168.1.5", "192.168.1.4", false)]
    [InlineData("93.184.216.34", "93.184.216.34", false)]
    [InlineData("192.168.1.4 ", "192.168.1.4", false)]
    [InlineData("172.32.0.1", "172.32.0.1", false)]
    public void OnlyANearbyHostSaysWhereHeIs(string text, string sender, bool isCall) =>
        Assert.Equal(isCall, HostListener.IsCall(text, IPAddress.Parse(sender)));

    [Fact]
    public void AfterStrangeCallsTheGuestListensOn()
    {
        using var listener = HostListener.Open();
        using var caller = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (string text in (ReadOnlySpan<string>)["", "10.0.0.1", new string('x', 500), "127.0.0.1"])
            caller.SendTo(Encoding.ASCII.GetBytes(text), new IPEndPoint(IPAddress.Loopback, port));

        string? heard = null;
        Wait(() => (heard ??= listener.Hear()) != null);
        Assert.Equal("127.0.0.1", heard);
    }

    [Fact]
    public void AGuestMayWaitUntilHeIsToldToGo()
    {
        var client = NetworkConnector.SetupAsClient(stopListeningOnServerFound: false, connectAutomatically: false);
        int found = 0;
        client.onServerFound += () => found++;
        Assert.False(client.ConnectIfAvalible());
        using var caller = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        Wait(() => found > 0, also: () => caller.SendTo("127.0.0.1"u8, new IPEndPoint(IPAddress.Loopback, port)));
        game.Step(5);
        Assert.Equal((1, null), (found, client.currentConnectedServer));
        Assert.True(client.ConnectIfAvalible());
        Assert.Equal("127.0.0.1", client.currentConnectedServer?.ipAdress);
    }

    [Fact]
    public void AButtonStaysDownAsLongAsItWasHeld()
    {
        var buttons = new Controller();
        var pressed = new List<string>();
        buttons.onInputDown += button => pressed.Add($"down {button}");
        buttons.onInputUp += button => pressed.Add($"up {button}");
        Assert.True(buttons.HearButton("2;1000", isDown: true));
        Advance(0.2f);
        Assert.True(buttons.HearButton("2;1050", isDown: false));
        Assert.Equal(["down 2"], pressed);
        Advance(0.2f);
        Assert.Single(pressed);
        Advance(0.2f);
        Assert.Equal(["down 2", "up 2"], pressed);

        buttons.InputDown(1, 2000);
        buttons.InputUp(1, 2300);
        buttons.InputDown(3, 2400); // the old release comes first
        Assert.Equal(["down 1", "up 1", "down 3"], pressed[2..]);
        Assert.False(buttons.HearButton("a;b", isDown: true));

        void Advance(float seconds)
        {
            game.StepSeconds(seconds);
            buttons.Advance();
        }
    }

    private Guest Join(int number)
    {
        var guest = new Guest();
        others.Add(guest);
        Wait(() => guest.Info.myID == number);
        return guest;
    }

    /// <summary>Another program that lets others in.</summary>
    private Server Host()
    {
        var host = new Server(4);
        others.Add(new Ending(host.Disconnect));
        host.Initialize();
        return host;
    }

    private void Wait(Func<bool> isDone, Action? also = null)
    {
        for (int round = 0; !isDone(); round++)
        {
            Assert.True(round < 4000, $"It never comes. {string.Join(", ", news)}");
            game.Step();
            also?.Invoke();
            foreach (var guest in others.OfType<Guest>())
                guest.Poll();

            System.Threading.Thread.Sleep(1);
        }
    }

    private sealed class Ending(Action end) : IDisposable
    {
        public void Dispose() => end();
    }

    /// <summary>Another program's end of the link.</summary>
    private sealed class Guest : IDisposable
    {
        private readonly UdpLink link = UdpLink.Connect("127.0.0.1", port + 1, NetworkConfiguration.Key);

        public Guest()
        {
            link.Received += (_, id, content) => Hear(id, content);
            link.Disconnected += (_, _) => IsGone = true;
        }

        public ConnectingInfo Info { get; private set; } = new(-1, []);
        public List<PropertyChanged> Properties { get; } = [];
        public List<int> Messages { get; } = [];
        public List<InputData> Inputs { get; } = [];
        public List<NetworkViewCreate> Things { get; } = [];
        public bool IsGone { get; private set; }

        public void Send<T>(ushort id, T message, WireWriter writer) where T : IWireContent<T> => link.Peers[0].Send(id, message, writer);

        public void Poll() => link.Poll();

        public void Dispose() => link.Dispose();

        private void Hear(ushort id, ReadOnlySpan<byte> content)
        {
            if (id == CustomMessages.connectingInfo && WireSending.TryRead<ConnectingInfo>(content, out var info))
                Info = info;
            else if (id == CustomMessages.propertyChanged && WireSending.TryRead<PropertyChanged>(content, out var change))
                Properties.Add(change);
            else if (id == CustomMessages.publicMessage && WireSending.TryRead<PublicMessage>(content, out var message))
                Messages.Add(message.messageID);
            else if (id == CustomMessages.inputData && WireSending.TryRead<InputData>(content, out var input))
                Inputs.Add(input);
            else if (id == CustomMessages.networkViewCreate && WireSending.TryRead<NetworkViewCreate>(content, out var thing))
                Things.Add(thing);
        }
    }
}
