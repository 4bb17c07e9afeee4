using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace Kerbline.Game.Tests.Scoring;

public sealed class Lateness : IDisposable
{
    private readonly ScoredRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void EachStepCostsPointsUntilTimeIsWoundBack()
    {
        var clock = Play<ReducePointsInIntervalsV2>(("levelLength", 30), ("pointPercent", 0), ("minimalPunishment", 20));
        clock.reducePointsInterval = 10;
        run.GoTo(5);
        Assert.Equal((TimePunisherState.Idle, 30), (clock.currentState, clock.currentTime)); // the engine is off

        PropertyKeys.CanDrive.Value = true;
        run.GoTo(6);
        run.GoTo(20);
        Assert.Equal(TimePunisherState.Timer, clock.currentState);
        run.GoTo(44);
        Assert.Equal((TimePunisherState.Punishing, 100), (clock.currentState, run.Points.currentPoints));
        run.GoTo(47);
        run.GoTo(56);
        Assert.Equal(60, run.Points.currentPoints);

        run.Points.currentPoints = 80; // as a recorder gives them back
        run.GoTo(50);
        Assert.Equal(80, run.Points.currentPoints);
        run.GoTo(57);
        Assert.Equal(60, run.Points.currentPoints);

        run.Level.RestartLevel();
        run.Levels.WaitFor(VirovovIror.Gameplay.GameState.Playing);
        run.GoTo(200);
        Assert.Equal((TimePunisherState.Idle, 100), (clock.currentState, run.Points.currentPoints));
    }

    [Fact]
    public void TheShareMayFollowACurve()
    {
        var clock = Play<ReducePointsInIntervals>(
            ("levelLength", 100), ("percentIntervalBetweenReduce", 10), ("minimalPunishment", 5), ("startTimerImmediately", true),
            ("curveTime", new[] { 0f, 1 }), ("curveValue", new[] { 0.5f, 0.5f }));
        run.GoTo(9);
        Assert.Equal((100, -50), (run.Points.currentPoints, clock.GetPunishmentValue()));
        run.GoTo(12);
        Assert.Equal(50, run.Points.currentPoints);
        run.Points.currentPoints = -10;
        Assert.Equal(-5, clock.GetPunishmentValue());

        run.Play(difficulty: "Easy"); // with half as much time again
        run.GoTo(14);
        Assert.Equal(100, run.Points.currentPoints);
        run.GoTo(17);
        Assert.True(run.Points.currentPoints < 100);
    }

    private T Play<T>(params (string Key, object Value)[] parameters) where T : LatenessElement, new()
    {
        TestContent.Template("Test/Clock", root => root.Add<T>());
        var level = TestContent.MakeLevel();
        level.Elements["Test/Clock"] = [TestContent.At(0, 0, 0)];
        foreach (var (key, value) in parameters)
            level.Elements["Test/Clock"][0].ElementParameters![key] = value;

        TestContent.Level("Yard_Car/level01", level);
        run.Play();
        return LevelElementManager.Instance.Elements.OfType<T>().Single();
    }
}
