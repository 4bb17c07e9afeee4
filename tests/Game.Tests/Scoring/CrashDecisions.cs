using GameStateRecording;
using Kerbline.Game.Tests.Levels;
using TarvoStore;
using Velmorin.Store;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Utilities;
using static VirovovIror.Scoring.CrashHandling;

namespace Kerbline.Game.Tests.Scoring;

public sealed class CrashDecisions : IDisposable
{
    private readonly ScoredRun run = new();
    private readonly List<CrashHandlingResult> answers = [];

    public void Dispose() => run.Dispose();

    /// <summary>r recorded, t tournament, i invincible, w rewinds left, s second chance.</summary>
    [Theory]
    [InlineData("rt", CrashContext.RegularCrash, "TimeRewind")]
    [InlineData("ri", CrashContext.EndAreaCrash, "TimeRewind")]
    [InlineData("ri", CrashContext.RegularCrash, "AnotherGo")]
    [InlineData("ri", CrashContext.CruelCrash, "OptionalRewind")]
    [InlineData("rws", CrashContext.MinPointsReached, "TimeRewind")]
    [InlineData("rs", CrashContext.CruelCrash, "AnotherGo")]
    [InlineData("i", CrashContext.EndAreaCrash, "AnotherGo")]
    [InlineData("s", CrashContext.CruelCrash, "AnotherGo")]
    [InlineData("tw", CrashContext.CruelCrash, "None")]
    [InlineData("r", CrashContext.CruelCrash, "None")]
    public void TheFirstRescueThatFitsIsTaken(string facts, CrashContext context, string rescue)
    {
        Assert.Equal(rescue, new CrashFacts(context, Has('r'), Has('t'), Has('i'), Has('w'), Has('s')).Choose().ToString());

        bool Has(char fact) => facts.Contains(fact);
    }

    [Fact]
    public void PlainBumpsArePassedOver()
    {
        Play();
        Judge.HandleCrash(CrashContext.RegularCrash);
        Assert.Equal([CrashHandlingResult.ContinueGame], answers);
        Assert.Equal(GameState.Playing, run.Level.GameState);
    }

    [Fact]
    public void ACrashMayBeSeenBeforeItIsDecided()
    {
        Play();
        Judge.HandleCrash(CrashContext.EndAreaCrash, startHandlingDelay: 1);
        Judge.HandleCrash(CrashContext.CruelCrash);
        run.Levels.Host.StepSeconds(0.9f);
        Assert.Equal([CrashHandlingResult.CrashHandlingCanceled], answers);
        run.Levels.Host.StepSeconds(0.3f);
        Assert.Equal([CrashHandlingResult.CrashHandlingCanceled, CrashHandlingResult.EndGame], answers);
    }

    [Theory]
    [InlineData(true, CrashHandlingResult.ContinueGame)]
    [InlineData(false, CrashHandlingResult.EndGame)]
    public void ATokenBuysAContinue(bool isAccepted, CrashHandlingResult answer)
    {
        Play();
        World.DestroyNow(GameStateRecorder.Instance!); // else he would be wound back first
        var window = Offer();
        run.Level.CallCrashHandling(CrashContext.CruelCrash);
        Assert.True(run.Levels.Host.StepUntil(() => window.IsVisible, limit: 2));
        Assert.True(run.Level.IsPaused);
        Assert.Empty(answers);

        if (isAccepted)
            Judge.ContinueGame();
        else
            Judge.EndGame();

        Judge.ContinueGame(); // nothing is asked any more
        Assert.Equal([answer], answers);
        Assert.Equal((isAccepted ? GameState.Playing : GameState.EndGameAnimation, false), (run.Level.GameState, run.Level.IsPaused));
        Assert.Equal(!isAccepted, Judge.UseAdPopupInterval());
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ARestartInTheMiddleOfEverythingLeavesNothing()
    {
        Play();
        var window = Offer();
        MessageManager.Instance!.PlayCountDown();
        run.Points.Excuse(ComfortPointsType.Crash, isInside: true);
        run.Points.RequireBlinkers(true);
        run.Points.DecreasePoints(ComfortPointsType.Crossroad);
        run.Points.DecreasePoints(ComfortPointsType.Seatbelt);
        run.Level.CallCrashHandling(CrashContext.CruelCrash);
        run.Levels.Host.Step(3);
        Assert.True(Judge.IsHandlingCrash);

        run.Level.RestartLevel();
        run.Levels.WaitFor(GameState.Playing);
        run.Levels.Host.Step(30);
        Assert.Equal((false, false, false), (Judge.IsHandlingCrash, run.Level.IsPaused, MessageManager.Instance.CountDownRunning));
        Assert.False(window.IsVisible);
        Assert.Equal((100, 0, 0), (run.Points.currentPoints, ComfortPoints.roadPenalties, ComfortPoints.carHandlingErrors));
        Assert.Equal((false, false), (run.Points.SeatbeltBonusGranted, run.Points.inRequiredBlinkerZone));
        Assert.DoesNotContain(true, run.Points.disabledTemporalScoringTypes);
        Assert.Empty(answers);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void OffersComeEveryFewTimes()
    {
        PM.CoreModule.QuietPlugins.Parameters["CRASH_AD_POPUP_INTERVAL"] = "3";
        var offer = new IntervalAction(VirovovIror.PrefNamesInt.CrashCountSinceAdPopup, PluginAgents.RemoteParamName.CRASH_AD_POPUP_INTERVAL, 1);
        Assert.Equal([false, false, true, false, false, true], Enumerable.Range(0, 6).Select(_ => offer.CanDoAction()));
        PM.CoreModule.QuietPlugins.Parameters["CRASH_AD_POPUP_INTERVAL"] = "0";
        Assert.DoesNotContain(true, Enumerable.Range(0, 4).Select(_ => offer.CanDoAction()));
    }

    private static CrashHandling Judge => Instance!;

    private void Play()
    {
        run.Play();
        Judge.ShouldGameEnd += answers.Add;
    }

    /// <summary>A continue window, and a token that pays for it.</summary>
    private static TestOffer Offer()
    {
        var window = new SceneObject("Offer").Add<TestOffer>(made => made.key = WindowKeys.CrashedModal);
        Core.UI.RegisterWindow(window);
        Core.Store = new TokenStore();
        return window;
    }

    private sealed class TestOffer : HudWindow;

    private sealed class TokenStore : QuietStore, IStoreModule
    {
        int IStoreModule.GetItemCount(string itemID) => itemID == StoreKeys.ContinueLevel ? 1 : 0;
    }
}
