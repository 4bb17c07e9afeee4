using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Velmorin.Networking;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A match without a server: one player, who is its master, alone or with his shadow.</summary>
public sealed class MatchAlone
{
    [Fact]
    public void ThePlayerDrivesInTheSceneryOfTheWeekAmongTraffic()
    {
        using var game = Start(new StartChoice { Match = true });
        Assert.Equal(ConnectionStatus.InGame, Networking.connectionState);
        Assert.True(Networking.isMasterClient);
        var car = MultiplayerModule.GetLocalCar()!;
        Assert.Equal(GameManager.Instance!.Vehicle!.Object, car.Object);
        Assert.Equal(Networking.myID, car.view.viewID / 1000);

        var start = car.Transform.Position;
        float began = Networking.timestamp;
        game.StepSeconds(2);
        Drive(game);
        game.StepSeconds(6);
        Assert.True(Vector3.Distance(start, car.Transform.Position) > 10, "It does not move.");
        Assert.Equal(8, Networking.timestamp - began, 0.1f);
        Assert.Empty(game.Errors);

        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.Equal(ConnectionStatus.NotConnected, Networking.connectionState);
        Assert.Equal(GameplayType.SinglePlayer, GameplaySettings.GameplayType.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnotherPlayersCarFollowsItsDriver()
    {
        using var game = Start(new StartChoice { Match = true, Shadow = true });
        Drive(game);
        Assert.True(game.StepUntil(() => MultiplayerModule.cars.Count == 2, limit: 6));
        var (own, other) = (MultiplayerModule.GetLocalCar()!, MultiplayerModule.cars.Single(car => !car.view.isMine));
        var places = new List<(float Time, Vector3 Place)>();
        for (int i = 0; i < 600; i++)
        {
            game.Step();
            places.Add((Networking.timestamp, own.Transform.Position));
        }

        var then = places.MinBy(moment => Math.Abs(moment.Time - (Networking.timestamp - 4))).Place;
        Assert.Equal(3.5f, Vector3.Distance(then, other.Transform.Position), 2f); // one lane beside
        Assert.True(Vector3.Distance(own.Transform.Position, other.Transform.Position) > 5);
        Assert.Equal("Shadow", Networking.players[1].GetPlayerProperty("#Name"));
        Assert.Equal([0, 1], Networking.players.Select(MultiplayerModule.GetPlayerColorIndex));
        Assert.Empty(game.Errors);
    }

    private static HeadlessHost Start(StartChoice choice)
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(choice) });
        bool isPlaying = game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && MultiplayerModule.gameStarted);
        Assert.True(isPlaying, string.Join('\n', game.Errors.Select(line => line.Text)));
        return game;
    }

    private static void Drive(HeadlessHost game)
    {
        game.Input.Tap(Keys.E);
        game.Step(4);
        game.Input.Press(Keys.W);
    }
}
