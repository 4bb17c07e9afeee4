using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Service.Rooms;
using Velmorin.Networking;
using Velmorin.Networking.PhotonCore;
using Velmorin.Networking.Rooms;
using Network = Velmorin.Networking.Networking;

namespace Kerbline.Networking.Tests;

/// <summary>Rooms by what players are like, then the way back into a game that was lost.</summary>
public sealed class MatchmakingTests : IDisposable
{
    private readonly MemoryLink link = new();
    private readonly RoomServer server;
    private readonly HeadlessHost game;
    private readonly List<string> news = [];

    public MatchmakingTests()
    {
        server = new RoomServer(link);
        game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                RoomSeats.Take = () => new RoomClient(link.Join());
                Connectors.Register();
            }
        });
        Network.DisconectedEvent += news.Add;
        Network.MatchmakingSuccessEvent += () => news.Add("success");
        Network.StartGameRecivedEvent += mode => news.Add($"{mode}");
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void OneQueryAfterAnotherWaitsInARoomOfItsOwn()
    {
        Search(2, 3);
        Step(1);
        string first = Network.Hosted!.RoomName!;
        Step(2);
        Assert.NotEqual(first, Network.Hosted!.RoomName);
        Step(2);
        Assert.Empty(news);
        Step(2);
        Assert.Equal(["manual disconnect"], news);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TwoWhoFitMeetAndStay()
    {
        var other = new RoomClient(link.Join());
        other.Greet(new RoomGreeting("app", "name,1,1.0", "none"));
        other.Welcomed += () => other.Wish(new RoomWish(
            RoomWishKind.New, "", "streets", "", 2, true, new Dictionary<string, object?> { ["C0"] = "city", ["C1"] = 3 }, ["C0", "C1"]));
        for (int round = 0; round < 5; round++)
        {
            server.Poll();
            other.Poll();
        }

        Search(2, 3);
        Step(10);
        Assert.Equal(other.RoomName, Network.Hosted?.RoomName);
        Assert.Equal(["success"], news);
    }

    [Fact]
    public void WhoLosesARunningGameComesBackIntoIt()
    {
        Network.allowReconnecting = Network.allowConnectAfterGameStart = true;
        Network.defaultMaxPlayers = 2;
        Network.ConnectUsingPhoton("app", "name", "1");
        Step(1);
        Network.StartGame();
        string room = Network.Hosted!.RoomName!;
        var friend = Follow();
        Step(1, friend);
        link.Peers[0].Close();
        Step(1, friend);
        var other = Follow(); // takes his place
        Step(1, other);
        Network.Reconnect();
        Step(1, friend);
        Assert.Equal(["RemoteConnectionClose", "Full"], news[^2..]);
        other.Dispose();
        Assert.True(Network.IsReconectingPossible());
        Network.Reconnect();
        Step(1, friend);
        Assert.Equal("Reconnecting", news[^1]);
        Assert.Equal((room, ConnectionStatus.InGame), (Network.Hosted?.RoomName, Network.connectionState));
        Assert.Equal(5, Network.timestamp, 5f);

        // Everybody has gone: there is no game to come back to.
        friend.Dispose();
        link.Peers[^1].Close();
        Step(1);
        Network.Reconnect();
        Step(1);
        Assert.Equal(["RemoteConnectionClose", "manual disconect"], news[^2..]);
        Assert.False(Network.IsReconectingPossible());

        RoomClient Follow()
        {
            var seat = new RoomClient(link.Join());
            seat.Greet(new RoomGreeting("app", "name,1,1.0", "none"));
            seat.Welcomed += () => seat.Wish(new RoomWish(RoomWishKind.Named, room, "", "", 2, false, new Dictionary<string, object?>(), []));
            return seat;
        }
    }

    private static void Search(params ReadOnlySpan<float> seconds)
    {
        var setup = new MatchmakingSetup("streets");
        setup.SetParameter(PARAMETER_ID.C0, new MatchmakingParameter("city"));
        setup.SetParameter(PARAMETER_ID.C1, new MatchmakingParameter(2));
        foreach (float time in seconds)
        {
            var query = new MatchmakingQuerry(time);
            query.AddParamCondition(new ParamCondition(PARAMETER_ID.C0, "city"));
            query.AddParamCondition(new ParamCondition(PARAMETER_ID.C1, 1, 4));
            setup.AddMatchmakingQuerry(query);
        }

        Network.ConnectUsingCustomMatchmaking("app", "name", 2, setup, "1", null);
    }

    private void Step(float seconds, RoomClient? other = null)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end;)
        {
            game.Step();
            server.Poll();
            other?.Poll();
        }
    }
}
