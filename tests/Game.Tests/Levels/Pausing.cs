using Kerbline.Engine.Sound;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Game.Tests.Levels;

public sealed class Pausing : IDisposable
{
    private readonly LevelRun run = new();

    public Pausing() => run.Play("level01");

    public void Dispose() => run.Dispose();

    [Fact]
    public void ALevelStandsStillAndGoesOnAtItsLastSpeed()
    {
        var told = new List<bool>();
        run.Level.onPauseChanged += told.Add;
        run.Level.SlowWhile(this, () => true, () => 0.5f);
        run.Level.PauseLevel(true, false);
        run.Level.PauseLevel(true);
        float time = run.Level.ElapsedTime;
        run.Host.Step(30);
        Assert.Equal((true, true, time), (run.Level.IsPaused, SoundOutput.Paused, run.Level.ElapsedTime));

        run.Level.PauseLevel(false);
        run.Host.StepSeconds(1);
        Assert.Equal((false, false, 0.5f), (run.Level.IsPaused, SoundOutput.Paused, Clock.Scale));
        Assert.Equal(time + 0.5f, run.Level.ElapsedTime, 0.02f);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void EachWishToRestEndsByItselfAndTakesBackNoOther()
    {
        bool isRead = false;
        var page = new SceneObject("Page");
        run.Level.RestWhile(this, () => !isRead);
        run.Level.RestWhile(page, () => true);
        run.Level.PauseLevel(true);
        run.Level.PauseLevel(false);
        run.Host.Step();
        Assert.Equal((true, 0), (run.Level.IsPaused, Clock.Scale));
        isRead = true;
        run.Host.Step();
        Assert.Equal((true, 0), (run.Level.IsPaused, Clock.Scale));
        World.Destroy(page);
        run.Host.Step(2);
        Assert.Equal((false, 1), (run.Level.IsPaused, Clock.Scale));
    }

    [Fact]
    public void AfterARewindTimeGathersSpeedUntilTheNextPauseOrSlowMotion()
    {
        run.Level.PauseLevel(true);
        run.Level.UnpauseBulletTime();
        run.Host.StepSeconds(1.5f);
        Assert.Equal(0.5f, Clock.Scale, 0.02f);
        Assert.False(run.Level.IsPaused);

        run.Level.PauseLevel(true);
        run.Level.PauseLevel(false);
        run.Host.Step(5);
        Assert.Equal(1, Clock.Scale);

        run.Level.PauseLevel(true);
        run.Level.UnpauseBulletTime();
        run.Level.SlowWhile(this, () => true, () => 0.2f); // the end of a run
        run.Host.StepSeconds(2);
        Assert.Equal(0.2f, Clock.Scale);
    }

    [Fact]
    public void AMatchGoesOnBehindItsPause()
    {
        var told = new List<bool>();
        run.Level.onMultiplayerPauseChanged += told.Add;
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        run.Level.PauseLevel(true);
        run.Level.PauseLevel(true);
        Assert.Equal((true, 1), (run.Level.IsPaused, Clock.Scale));
        run.Level.PauseLevel(false);
        Assert.False(run.Level.IsPaused);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void ARestartFromThePauseRuns()
    {
        run.Level.PauseLevel(true);
        run.Level.RestartLevel();
        run.WaitFor(GameState.Playing);
        run.Host.Step(30);
        Assert.Equal((false, false), (run.Level.IsPaused, SoundOutput.Paused));
        Assert.InRange(run.Level.ElapsedTime, 0.4f, 0.6f);
    }
}
