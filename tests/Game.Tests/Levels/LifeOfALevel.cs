using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace Kerbline.Game.Tests.Levels;

public sealed class LifeOfALevel : IDisposable
{
    private readonly LevelRun run = new();
    private readonly List<string> told = [];

    public void Dispose() => run.Dispose();

    [Fact]
    public void EachStepIsToldInOrder()
    {
        GameManager.InstanceInit += Listen;
        run.Play("level01");
        Expect("LevelDataReloaded, LoadingLevel, LevelPreload, ScenryUnloaded, VehicleLoaded, WaitingForPlayer, LevelLoaded, Playing, GameStarted");

        run.Level.RestartLevel();
        run.WaitFor(GameState.Playing);
        Expect("GameRestart, RestartingLevel, VehicleLoaded, WaitingForPlayer, LevelLoaded, Playing, GameStarted");

        ((TestFinish)run.Level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
        Expect("EndGameAnimation, EndGameAnimationStarted, EndGameScreen, GameFinished");

        run.Play("level02");
        Expect("LevelDataReloaded, LoadingLevel, LevelPreload, VehicleLoaded, WaitingForPlayer, LevelLoaded, Playing, GameStarted");

        run.Play("level03");
        Expect("LevelDataReloaded, LoadingLevel, LevelPreload, ScenryUnloaded, VehicleLoaded, WaitingForPlayer, LevelLoaded, Playing, GameStarted");
        Assert.Empty(run.Errors);
    }

    private void Expect(string events)
    {
        Assert.Equal(events, string.Join(", ", told));
        told.Clear();
    }

    private void Listen()
    {
        var level = GameManager.Instance!;
        level.LevelDataReloaded += () => told.Add(nameof(level.LevelDataReloaded));
        level.LevelPreload += () => told.Add(nameof(level.LevelPreload));
        level.ScenryUnloaded += () => told.Add(nameof(level.ScenryUnloaded));
        level.VehicleLoaded += () => told.Add(nameof(level.VehicleLoaded));
        level.LevelLoaded += () => told.Add(nameof(level.LevelLoaded));
        level.GameStarted += () => told.Add(nameof(level.GameStarted));
        level.GameRestart += () => told.Add(nameof(level.GameRestart));
        level.EndGameAnimationStarted += () => told.Add(nameof(level.EndGameAnimationStarted));
        level.GameFinished += () => told.Add(nameof(level.GameFinished));
        level.GameStateChanged += state => told.Add(state.ToString());
    }
}
