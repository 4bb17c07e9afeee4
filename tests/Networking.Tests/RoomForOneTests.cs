using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using Velmorin.Networking;
using Velmorin.Networking.PhotonCore;
using Network = Velmorin.Networking.Networking;

namespace Kerbline.Networking.Tests;

/// <summary>The front door with a player alone in a room.</summary>
public sealed class RoomForOneTests : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = Connectors.Register });
    private readonly List<string> news = [];

    public RoomForOneTests()
    {
        Network.ConnectionStateChangedEvent += (old, now) => news.Add($"{old}-{now}");
        Network.DisconectedEvent += news.Add;
        Network.PlayerConnectedEvent += player => news.Add($"player {player.actorID}");
        Network.StartGameRecivedEvent += mode => news.Add($"start {mode}");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void FromTheFirstCallToTheEndEverythingIsToldOnceAndInOrder()
    {
        Enter();
        Network.ConnectUsingPhoton("app", "name", "1"); // refused
        Assert.True(Network.isMasterClient);
        Network.StartGame();
        game.StepSeconds(2);
        Assert.Equal(2, Network.timestamp, 0.05f);
        Network.Disconect();
        game.StepSeconds(1);
        Assert.Equal(
            [
                "NotConnected-InLobby", "InLobby-InRoom", "player 1", "InRoom-InGame", "start Normal", "InGame-NotConnected",
                "manual disconnect"
            ], news);
        Assert.Equal((-1, 0), (Network.myID, Network.players.Length));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OwnValuesAndOwnMessagesAreThereAtOnce()
    {
        Enter();
        Network.myPlayer!.SetPlayerProperty("#Score", 5);
        Assert.Equal(5, Network.myPlayer.GetPlayerProperty("#Score"));
        var heard = new List<int>();
        Network.onMessageRecived += (code, _, _, _) => heard.Add(code);
        Network.SendMessage(NetworkTargets.All, 1);
        Network.SendMessage(NetworkTargets.Others, 2);
        Assert.Equal([1], heard);
    }

    [Fact]
    public void AnObjectKnowsItsNumberBeforeItWakesAndGoesWithTheConnection()
    {
        Assets.RegisterTemplate("Thing", root =>
        {
            root.Add<Body>();
            root.Add<NetworkingView>().syncMode = SyncMode.RigidbodyPrediction;
            root.Add<Curious>();
        });
        Enter();
        var own = Network.NetworkInstantiate("Thing", Vector3.One, Quaternion.Identity)!;
        var shared = Network.NetworkInstantiate("Thing", Vector3.Zero, Quaternion.Identity, sceneObject: true)!;
        Assert.Equal((1002, 2), (own.Get<Curious>()!.Seen, shared.Get<Curious>()!.Seen));
        Assert.True(shared.Get<NetworkingView>() is { isScene: true, isMine: false, isControlledByMe: true });
        Network.Disconect();
        game.Step(2);
        Assert.False(own.IsAlive || shared.IsAlive);
    }

    [Fact]
    public void AnObjectForLaterSurvivesTheWay()
    {
        var made = new NetworkInstantiateData("Some/Car", new Vector3(1, 2, 3), Quaternion.Identity, 2001);
        byte[] bytes = made.ToBytes();
        Assert.Equal([0x3F, 0x80, 0, 0], bytes[..4]);
        Assert.Equal([0, 0, 0x07, 0xD1], bytes[28..32]);
        Assert.Equal(made, NetworkInstantiateData.FromBytes(bytes));
        Assert.Null(NetworkInstantiateData.FromBytes(bytes.AsSpan(0, 31)));
    }

    private void Enter()
    {
        Network.ConnectUsingPhoton("app", "name", "1");
        Assert.True(game.StepUntil(() => Network.connectionState == ConnectionStatus.InRoom, limit: 1));
    }

    private sealed class Curious : Behaviour
    {
        public int Seen { get; private set; }

        protected override void Created() => Seen = Object.Get<NetworkingView>()!.viewID;
    }
}
