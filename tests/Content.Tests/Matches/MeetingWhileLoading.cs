using Kerbline.Content.Measures.Matches;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using Kerbline.Service.Rooms;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A whole game and a guest in one room of a real server, all in this process.</summary>
public sealed class MeetingWhileLoading : IDisposable
{
    private readonly MemoryLink link = new();
    private readonly FastTime time = new();
    private readonly RoomServer server;
    private readonly HeadlessHost game;
    private readonly MatchGuest guest;

    public MeetingWhileLoading()
    {
        server = new RoomServer(link, time: time);
        guest = new MatchGuest(() => new RoomClient(link.Join()), new Chance(1));
        game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                LinkQuality.Time = time;
                GameStart.Begin(new StartChoice { Match = true });
                RoomSeats.Take = () => new RoomClient(link.Join());
            }
        }) { FrameTime = 1 / 30f };
    }

    public void Dispose()
    {
        guest.Dispose();
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void WhoComesWhileTheFirstLoadsFindsHimAndTheyPushEachOther()
    {
        Step(() => Networking.GetRoomProperty(MultiplayerModule.MissionPackKey) != null, limit: 60);
        Assert.False(MultiplayerModule.gameStarted);
        Step(() => Networking.players.Length == 2, limit: 5);

        // Nobody waits for the other one.
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Step(() => MultiplayerModule.cars.Count == 2, limit: 10);

        var body = MultiplayerModule.GetLocalCar()!.Object.Get<Body>()!;
        Step(() => body.Velocity.Length() < 0.3f, limit: 10);
        guest.Push(new Vector3(0, 0, 9000));
        Step(() => body.Velocity.Length() > 2, limit: 0.5f);
        Assert.Equal(Networking.timestamp, MultiplayerCarController.NetworkingCrashTime, 0.5f);
        Assert.Empty(game.Errors);
    }

    private void Step(Func<bool> condition, float limit)
    {
        for (float seconds = 0; !condition(); seconds += game.FrameTime)
        {
            Assert.True(seconds < limit, $"It takes too long. {string.Join('\n', game.Errors.Select(line => line.Text))}");
            time.Advance(game.FrameTime);
            server.Poll();
            game.Step();
            if (Networking.GetRoomProperty(MultiplayerModule.MissionPackKey) != null)
                guest.Advance(game.FrameTime);
        }
    }
}
