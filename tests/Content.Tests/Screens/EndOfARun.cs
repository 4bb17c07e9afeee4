using GameStateRecording;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using PM;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Screens;

/// <summary>From the last metre of a lesson to the next drive, with the player's own keys.</summary>
public sealed class EndOfARun : IDisposable
{
    /// <summary>There is no way out of this rewind but back, so the pause leads into it again.</summary>
    private void PauseAndComeBack()
    {
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.Pause }, limit: 1));
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(0.6f);
    }

    private readonly HeadlessHost game =
        new(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "DrivingLicense/level01" }) });

    public EndOfARun() => WaitForPlay(limit: 60);

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWonRunIsShownInSlowMotionPaidAndLeadsOn()
    {
        double counted = 0;
        Core.GetModule<ExperienceModule>()!.EndExperienceBarAnimation += () => counted = Clock.RealNow;
        ComfortPoints.Instance!.currentPoints = 90; // gold, and there are ten more to win
        Park();
        game.StepSeconds(0.4f);
        Assert.Equal(0.2f, Clock.Scale, 0.01f);
        game.Input.Tap(Keys.N); // the radio would lie over the result
        Assert.True(game.StepUntil(() => Level.GameState == GameState.EndGameScreen, limit: 2));
        long coins = Coins;
        Assert.True(coins > 0);
        WaitForKeys(limit: 10);
        Assert.InRange(Clock.RealNow - counted, 0, 0.5); // where nothing moves any more, a press is no wish for haste
        var screen = Core.UI.GetWindow<EndScreenWindow>()!;
        Assert.Equal(coins, int.Parse(screen.coinsValueLabel.text) + int.Parse(screen.bonusValueLabel.text));
        Assert.DoesNotContain('+', screen.coinsValueLabel.text + screen.bonusValueLabel.text);
        Assert.Equal(("+0", screen.colorGreen), (screen.roadRulesBonus.text, screen.roadRulesBonus.Color));
        Assert.Equal(coins, Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)!.currencyCountAnim!.Count);
        game.StepSeconds(2);
        Assert.All([screen.bonusGoldEffect, screen.beatItEffect, screen.reportExplanationEffect], came => Assert.Equal(1, came!.Object.Get<ElementGroup>()!.Opacity));

        game.Input.Tap(Keys.Enter);
        WaitForPlay(limit: 5);
        Assert.Equal("level02", GameplaySettings.Mission.Value?.missionName);
        Assert.Equal(coins, Coins);
        Assert.Empty(game.Errors);
    }

    /// <summary>The line has room for three things.</summary>
    [Theory]
    [InlineData("en", "That was close ×2 −40, Small faults −20, Good driving +40")]
    [InlineData("zh", "好险 ×2 −40、小失误 −20、驾驶良好 +40")]
    public void NoFaultHidesBehindPraise(string language, string told)
    {
        Languages.Choose(language);
        var points = ComfortPoints.Instance!;
        foreach (var fault in (ComfortPointsType[])
            [ComfortPointsType.Upstream, ComfortPointsType.Upstream, ComfortPointsType.DoubleLine, ComfortPointsType.Blinkers])
            points.DecreasePoints(fault, force: true); // a first lesson forgives much

        foreach (var deed in (ComfortPointsType[])[ComfortPointsType.Crossroad, ComfortPointsType.Sign, ComfortPointsType.Blinkers])
            points.IncreasePoints(deed, force: true);

        Park();
        WaitForKeys(limit: 20);
        Assert.Equal(told, Core.UI.GetWindow<ResultWindow>()!.rules.remark.text);
    }

    /// <summary>His results were looked for under no difficulty at all, since he has begun without the menu.</summary>
    [Fact]
    public void TheLastMissionOfAPackIsCelebrated()
    {
        LevelScoreDataManager.Instance.UnlockAllLevels();
        var results = LevelScoreDataManager.Instance.LoadScoresForMissionPack("DrivingLicense", Difficulty.Normal);
        results.Skip(1).ToList().ForEach(result => (result.LevelState, result.StarCount) = (LevelState.Gold, 3));
        HalveskCommands.EndGame();
        game.WaitForWindow(WindowKeys.MapCompleted);
    }

    /// <summary>So clips go on loading.</summary>
    [Fact]
    public void AScreenOverTheResultsIsNoDrive()
    {
        Park();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.EndScreen }, limit: 20));
        Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.Equal((WindowKeys.EndScreen, PMGameState.main_menu), (FocusedKey, PluginManager.GetGameState()));
        Core.UI.ShowWindow("Settings");
        game.StepSeconds(2);
        Assert.Equal(PMGameState.main_menu, PluginManager.GetGameState());
    }

    [Fact]
    public void TheThirdHitPersonEndsTheRunAndTheCarRollsAgainAtOnce()
    {
        var recorder = GameStateRecorder.Instance!;
        for (int left = 2; left > 0; left--)
        {
            Assert.Equal(left, CrashHandling.Instance!.RewindsLeft);
            game.StepSeconds(3);
            Level.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
            Assert.Equal(GameState.CheckingContinue, Level.GameState);
            Assert.True(game.StepUntil(() => recorder.State == GameStateRecorder.RecorderState.Rewinding, limit: 1));
            game.Step(2);
            game.Input.Tap(Keys.W); // he would only hit him again
            game.Step(2);
            Assert.Equal(GameStateRecorder.RecorderState.Rewinding, recorder.State);
            if (left == 2)
                PauseAndComeBack();

            Assert.Equal(GameStateRecorder.RecorderState.Rewinding, recorder.State);
            game.Input.Press(Keys.A);
            game.StepSeconds(1);
            game.Input.Release(Keys.A);
            game.Input.Tap(Keys.W);
            game.Step(2);
            Assert.Equal((GameStateRecorder.RecorderState.Recording, GameState.Playing), (recorder.State, Level.GameState));
        }

        Level.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.CrashedModal }, limit: 1));
        Core.UI.ShowWindow(WindowKeys.VideoAdCanceled);
        game.WaitForWindow(WindowKeys.VideoAdCanceled);
        game.Input.Tap(Keys.Escape); // closes only the message
        game.WaitForWindow(WindowKeys.CrashedModal);
        game.Input.Tap(Keys.Enter);
        WaitForKeys(limit: 5);
        Assert.Equal(Core.Locale.GetString("lostPerson"), Core.UI.GetWindow<ResultWindow>()!.reason.text);
        Assert.Equal((0, 0), (Coins, PropertyKeys.Experience.Value));
        double pressed = Clock.RealNow;
        game.Input.Tap(Keys.Enter);
        WaitForPlay(limit: 5);
        Assert.InRange(Clock.RealNow - pressed, 0, 2); // with the words that he closes
        Assert.Equal(("level01", PMGameState.gameplay), (GameplaySettings.Mission.Value?.missionName, PluginManager.GetGameState()));
        Assert.Empty(game.Errors);
    }

    /// <summary>He has put the rewind, or the pause of his pad, on what usually ends the drive there.</summary>
    [Fact]
    public void TheKeyThatWindsBackEndsNoRun()
    {
        KeyList.Assign(DriverActions.Rewind, Keys.Enter);
        KeyList.Assign(DriverActions.Pause, PadButton.North);
        game.StepSeconds(3);
        Level.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
        var recorder = GameStateRecorder.Instance!;
        Assert.True(game.StepUntil(() => recorder.State == GameStateRecorder.RecorderState.Rewinding, limit: 1));
        game.StepSeconds(0.5f); // before, nothing there answers
        game.Input.Press(Keys.Enter);
        var pad = game.Input.PlugPad();
        game.Step();
        game.Input.Set(pad, PadButton.Down, true);
        game.StepSeconds(1);
        Assert.Equal(GameStateRecorder.RecorderState.Rewinding, recorder.State);
    }

    /// <summary>He has put the pause on the key of the rewind, and that one got Escape in return: each press left the rewind and began it again.</summary>
    [Fact]
    public void EscapeLeadsOutOfARewindWhateverKeyThePauseHas()
    {
        KeyList.Assign(DriverActions.Pause, Keys.Backspace);
        game.StepSeconds(3);
        HUDCommands.TimeRewindOnDemand();
        game.StepSeconds(0.5f);
        Assert.True(GameStateRecorder.Instance!.IsRewinding);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.False(GameStateRecorder.Instance.IsRewinding);
    }

    [Fact]
    public void WhoEndsARunWithoutPointsSeesWhatItHasCost()
    {
        game.StepSeconds(3);
        var points = ComfortPoints.Instance!;
        foreach (var deed in (ComfortPointsType[])[ComfortPointsType.Crossroad, ComfortPointsType.Sign, ComfortPointsType.Blinkers])
            points.IncreasePoints(deed, force: true);

        points.currentPoints = points.minPoints + 5;
        game.StepSeconds(1);
        points.DecreasePoints(ComfortPointsType.Crash);
        Assert.True(game.StepUntil(() => GameStateRecorder.Instance!.State == GameStateRecorder.RecorderState.Rewinding, limit: 2));
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.Enter);
        WaitForKeys(limit: 5);
        Assert.InRange(points.currentPoints, -10_000, points.minPoints);
        var result = Core.UI.GetWindow<ResultWindow>()!;
        Assert.Equal(Core.Locale.GetString("lostPoints"), result.reason.text);
        Assert.Equal(["−50", "+10", "+30"], result.causes.Select(row => row.value.Text)); // three rows make the whole sum
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WithAPadTheNextMissionCanBeOpenedAfterALoss()
    {
        HalveskCommands.FailGame();
        WaitForKeys(limit: 10);
        Assert.Equal(0, Trophies.All.First(trophy => trophy.Name == "Marks").Share); // he had points enough for three stars
        Core.Store.AddCurrency(1000); // the shop is above the result
        game.StepSeconds(0.5f);
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, Core.UI.GetWindow<ResultWindow>()!.ways.skip.Object.Get<ShortcutReader>()!.shortcut.Pad, true);
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.UnlockLevel, limit: 2));
        game.StepSeconds(1);
        Assert.Equal(GameState.EndGameScreen, Level.GameState); // the same press began the drive anew
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OneKeyHurriesEachPartAndARunIsPaidOnce()
    {
        Park();
        game.Step();
        game.Input.Press(Keys.W); // still the driver's, however long he holds it
        game.StepSeconds(0.4f);
        Assert.Equal(GameState.EndGameAnimation, Level.GameState);
        game.Input.Tap(Keys.Space);
        game.Step(4);
        Assert.Equal(GameState.EndGameScreen, Level.GameState);
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.BlockInputModal, limit: 1));
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.Space);
        WaitForKeys(limit: 0.3f);
        long coins = Coins;

        // The same again: nothing new is paid, and the player is offered to try for more.
        game.Input.Tap(Keys.R);
        game.Step(2);
        WaitForPlay(limit: 2);
        float experience = PropertyKeys.Experience.Value;
        Park();
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.BlockInputModal, limit: 3));
        game.StepSeconds(0.5f);
        game.Input.Touch(1, new Vector2(300, 300), TouchPhase.Began); // a finger is as good as a key
        WaitForKeys(limit: 0.3f);
        game.StepSeconds(1); // the bar of the rank fills
        Assert.Equal(coins, Coins);
        Assert.Equal(experience + 20, PropertyKeys.Experience.Value); // half of a first win
        Assert.Equal(PropertyKeys.Experience.Value / 150, PropertyKeys.ExperienceNormalized.Value, 0.001f);
        Assert.Empty(game.Errors);
    }

    /// <param name="missing">Points that the best run lacks of all there are.</param>
    [Theory]
    [InlineData(5, "You have all the coins of this mission. A new best score earns more.")]
    [InlineData(0, "You have all the coins of this mission.")]
    public void MoreCoinsArePromisedOnlyWhereThereAreSome(int missing, string words)
    {
        for (int run = 0; run < 2; run++)
        {
            ComfortPoints.Instance!.currentPoints = ComfortPoints.Instance.maxPoints - missing;
            Park();
            WaitForKeys(limit: 10);
            if (run > 0)
                break;

            game.Input.Tap(Keys.R);
            game.Step(2);
            WaitForPlay(limit: 5);
        }

        Assert.Equal(words, Core.UI.GetWindow<ResultWindow>()!.aboutCoins.Text);
        GameManager.Instance!.CurrentModeScoreData[1].StarCount = 3; // the next mission has paid all, too
        var ways = (CoinWaysWindow)Core.UI.ShowWindow(WindowKeys.Shop)!;
        game.WaitForWindow(WindowKeys.Shop);
        Assert.False(ways.nextPay.Active);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EnterLeadsOnAfterAPassAndAnotherTryHasItsKey()
    {
        ComfortPoints.Instance!.currentPoints = 5;
        Park();
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.BlockInputModal, limit: 3));
        game.StepSeconds(0.3f);
        game.Input.Tap(Keys.R); // counts at once, and then begins anew
        WaitForPlay(limit: 2);
        Assert.Equal("level01", GameplaySettings.Mission.Value?.missionName);

        ComfortPoints.Instance!.currentPoints = 5;
        Park();
        WaitForKeys(limit: 10);
        game.Input.Tap(Keys.Enter);
        WaitForPlay(limit: 5);
        Assert.Equal("level02", GameplaySettings.Mission.Value?.missionName);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheFirstRankBringsTheLicenceAndTheGarage()
    {
        PropertyKeys.Experience.Value = 145;
        PropertyKeys.IsFirstPlay.Value = false;
        Park();
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.LevelOnePopup, limit: 15));
        Assert.Equal(1, PropertyKeys.RankDisplay.Value);
        Assert.Equal("Now yours: Errands in Halvesk, 150 coins", World.Find<ResultWindow>()!.outlook.Text);
        game.StepSeconds(0.3f);
        game.Input.Tap(Keys.Enter); // he means the next lesson, which stood there
        game.WaitForWindow(WindowKeys.LevelOnePopup, limit: 0.4f);
        game.Input.Tap(Keys.Escape); // more lessons
        WaitForKeys(limit: 2);
        game.Input.Tap(Keys.G);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<NewGarageWindow>() is { IsEnabled: true }, limit: 10));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBackKeyLeadsToTheMenu(bool isEarly)
    {
        Park();
        if (isEarly)
        {
            Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.BlockInputModal, limit: 3));
            game.StepSeconds(0.3f); // the points are being counted
        }
        else
        {
            WaitForKeys(limit: 10);
        }

        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => FocusedKey == WindowKeys.MainMenu, limit: 10));
        game.StepSeconds(1);
        Assert.Equal(WindowKeys.MainMenu, FocusedKey);
        Assert.DoesNotContain(World.FindAll<Speaker>(), speaker => speaker is { IsPlaying: true, Clip.Name: "level_won" }); // the menu has its own
        Assert.Empty(game.Errors);
    }

    private static GameManager Level => GameManager.Instance!;

    private static long Coins => Core.Store.GetCurrencyCount();

    private static string? FocusedKey => Core.UI?.GetCurrentFocusedWindow()?.Key;

    /// <summary>Through all gates and into the frame, without the way between.</summary>
    private void Park()
    {
        var body = Level.Vehicle!.Object.Get<Body>()!;
        foreach (var gate in WaypointManager.Instance!.Waypoints.Select(gate => gate.Transform).Append(Level.FinishMonitor!.Transform).ToArray())
        {
            body.Teleport(gate.Position + new Vector3(0, 0.3f, 0), gate.Rotation);
            game.StepSeconds(0.3f);
        }

        Assert.True(game.StepUntil(() => Level.GameState != GameState.Playing, limit: 10));
    }

    private void WaitForPlay(float limit)
    {
        game.Step(2); // what was pressed takes effect
        Assert.True(game.StepUntil(
            () => GameManager.Instance is { GameState: GameState.Playing } && Core.UI.DefinedWindows.LoadingWindow.IsHidden, limit));
        if (GameplaySettings.Mission.Value?.missionName != "level01")
            return;

        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.Intro }, limit: 2));
        game.Input.Tap(Keys.Enter); // read
        game.StepSeconds(0.6f);
    }

    /// <summary>The end screen answers.</summary>
    private void WaitForKeys(float limit) => Assert.True(game.StepUntil(
        () => Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.EndScreen }, limit), FocusedKey);
}
