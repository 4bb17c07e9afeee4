using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using static VirovovIror.Scoring.CrashHandling;

namespace Kerbline.Game.Tests.Levels;

public sealed class CrashesAndTime : IDisposable
{
    private readonly LevelRun run;
    private readonly GameManager level;
    private readonly TestJudge judge;

    /// <summary>60 s, and their end can end the level.</summary>
    public CrashesAndTime()
    {
        run = new LevelRun(new GameConfig
        {
            TimeSettings = { TimeFlow = TimeFlow.Decrease, TimeoutBehaviour = TimeoutBehaviour.EndGame, TimeLimitMultiplier = 1 }
        });
        run.Play("level01");
        level = run.Level;
        judge = (TestJudge)CrashHandling.Instance!;
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void ABumpThatIsPassedOverChangesNothing()
    {
        var states = new List<GameState>();
        level.GameStateChanged += states.Add;
        level.ElapsedTime = 56;
        level.Vehicle!.OnVehicleCollision(new Contact());
        Assert.Equal(1, judge.Asked);
        Assert.Empty(states);
        Assert.Equal(4, level.TimeLeft);
    }

    [Theory]
    [InlineData(56, 10)]
    [InlineData(45, 15)]
    public void ACrashThatIsTakenBackLeavesSomeTime(float elapsed, float left)
    {
        judge.PassesOver = false;
        level.ElapsedTime = elapsed;
        level.CallCrashHandling(CrashContext.CruelCrash);
        level.Vehicle!.OnVehicleCollision(new Contact());
        Assert.Equal((GameState.CheckingContinue, 1), (level.GameState, judge.Asked));

        judge.Answer(CrashHandlingResult.CrashHandlingCanceled); // somebody else's question was refused
        judge.Answer(CrashHandlingResult.ContinueGame);
        Assert.Equal((GameState.Playing, left), (level.GameState, level.TimeLeft));
    }

    [Fact]
    public void ACrashMayEndTheLevelOnce()
    {
        int ends = 0;
        level.GameFinished += () => ends++;
        judge.PassesOver = false;
        level.CallCrashHandling(CrashContext.MinPointsReached);
        judge.Answer(CrashHandlingResult.EndGame);
        ((TestFinish)level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
        run.Host.Step(10);

        Assert.Equal((GameResult.Failed, "loss", 1), (level.GameResult, PropertyKeys.LevelEndCause.Value, ends));
        var saved = level.CurrentScoreData!;
        Assert.Equal((0, 0f, true), (saved.StarCount, saved.TimeBest, saved.IsReplay));
        Assert.Equal(LevelState.Locked, level.CurrentModeScoreData[1].LevelState);
        Assert.Null(level.Vehicle.Alive());
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(7, 7)]
    public void MoreTimeLetsTheLevelGoOn(float broughtMeanwhile, float left)
    {
        level.ElapsedTime = 60;
        run.WaitFor(GameState.CheckingContinue);
        level.IncreaseTimeLimit(level.ElapsedTime - 60 + broughtMeanwhile);
        judge.Answer(CrashHandlingResult.ContinueGame);
        Assert.Equal(GameState.Playing, level.GameState);
        Assert.Equal(left, level.TimeLeft, 0.1f);
    }

    /// <summary>The clock goes on until the end screen, which tells why he has lost.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(59.95f, false)]
    public void WhoeverHasLostJustBeforeTheEndOfTimeIsNotOutOfTime(float elapsed, bool isOutOfTime)
    {
        level.ElapsedTime = elapsed;
        if (isOutOfTime)
        {
            run.WaitFor(GameState.CheckingContinue);
            judge.Answer(CrashHandlingResult.EndGame);
        }
        else
        {
            level.Lose();
        }

        run.WaitFor(GameState.EndGameScreen);
        Assert.Equal((isOutOfTime, 0), (level.IsOutOfTime, level.TimeLeft));
    }

    [Fact]
    public void ARestartForgetsTheOpenQuestion()
    {
        judge.PassesOver = false;
        level.CallCrashHandling(CrashContext.CruelCrash);
        level.RestartLevel();
        level.RestartLevel();
        judge.Answer(CrashHandlingResult.EndGame);
        run.WaitFor(GameState.Playing);
        Assert.Equal(60, level.TimeLeft, 0.1f);
        Assert.Single(World.FindAll<TestVehicle>());
        Assert.Empty(run.Errors);
    }
}
