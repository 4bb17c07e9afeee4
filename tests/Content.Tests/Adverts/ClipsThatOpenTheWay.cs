using GameStateRecording;
using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Ending;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Adverts;

/// <summary>Clips that pay with a way on in place of coins.</summary>
public sealed class ClipsThatOpenTheWay
{
    [Fact]
    public void ALockedTownIsTriedForAClipAndStaysLocked()
    {
        using var game = Start();
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.NextMission), limit: 10));
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["ENABLE_INTERESTITIALS"] = "FALSE" }); // none on the ways back
        for (int visit = 0; visit < 3; visit++)
        {
            Core.UI.GetWindow<NewMenuWindow>()!.OpenFreeRoam();
            game.WaitForWindow(WindowKeys.ScenerySelect);
            game.StepSeconds(1);
            var window = Core.UI.GetWindow<MissionPackSelectWindow>()!;
            var locked = window.list.Elements.First(element => element.Object.Active && !PanelOf(element).isUnlocked);
            window.list.SetCurrentElement(locked);
            game.StepSeconds(1);
            var drive = PanelOf(locked).driveButton!;
            Assert.Equal("TryforFree", drive.Object.GetInChildren<Velmorin.UI.Label>()!.LocaleKey);

            bool isLast = visit == 2;
            TrialRules.Current = new TrialRules { End = isLast ? TrialEnd.Failed : TrialEnd.Done, Delay = 0.1f };
            Assert.True(game.Input.Click(drive.Object));
            if (isLast)
            {
                game.WaitForWindow(WindowKeys.VideoAdNotAvailable);
                break;
            }

            Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
            Assert.True(GameplaySettings.MissionPack.Value is { IsFreeRoam: true, IsLocked: true });
            CommonCommands.SwitchState(VirovovIror.States.StateKeys.Menu);
            game.WaitForWindow(WindowKeys.MainMenu);
        }

        Assert.Empty(game.Errors);

        static MissionPackPanel PanelOf(Area element) => element.Object.Get<MissionPackPanel>()!;
    }

    [Fact]
    public void AClipOrTheShopWindsTimeBack()
    {
        using var game = Start();
        Offer("AC"); // it covers the game a second time
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.Crash), limit: 10));
        GameplaySettings.Choose("DrivingLicense", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        game.WaitForWindow(WindowKeys.Intro);
        game.Input.Tap(Keys.Enter); // read
        game.StepSeconds(0.6f);
        game.Input.Tap(Keys.E);
        game.Input.Press(Keys.W);
        game.StepSeconds(4);
        game.Input.Release(Keys.W);
        game.Input.Tap(Keys.Backspace);
        game.WaitForWindow(WindowKeys.TimeRewindOnDemand);
        TrialRules.Current = new TrialRules { End = TrialEnd.Done, Delay = 0.1f };
        float before = GameManager.Instance!.ElapsedTime;
        Click(game, WindowKeys.TimeRewindOnDemand, "skipClip");
        Assert.True(game.StepUntil(() => GameStateRecorder.Instance!.State == GameStateRecorder.RecorderState.Rewinding, limit: 5));
        game.StepSeconds(0.5f);
        Assert.Null(Core.UI.GetCurrentFocusedWindow());
        game.Input.Tap(Keys.W);
        game.Step(2);
        Assert.Equal(GameStateRecorder.RecorderState.Rewinding, GameStateRecorder.Instance!.State); // he has not gone back yet
        game.Input.Press(Keys.A);
        game.StepSeconds(1);
        float wound = GameManager.Instance.ElapsedTime;
        game.Input.Release(Keys.A);
        game.Input.Tap(Keys.W);
        game.StepSeconds(0.2f);
        Assert.True(GameManager.Instance.ElapsedTime < before - 0.3f, $"{before} {GameManager.Instance.ElapsedTime} {wound} {GameStateRecorder.Instance!.State}");
        game.StepSeconds(4);
        Assert.Equal((GameStateRecorder.RecorderState.Recording, 1), (GameStateRecorder.Instance.State, Clock.Scale));
        Assert.Equal(2, CrashHandling.Instance!.RewindsLeft); // for crashes

        // Or he pays once and for all.
        Offer("SS");
        game.Input.Tap(Keys.Backspace);
        game.WaitForWindow(WindowKeys.TimeRewindOnDemand);
        Core.UI.GetWindow<Velmorin.UI.ModalWindow>(WindowKeys.TimeRewindOnDemand)!.Object.Get<UnlimitedRewindFromStore>()!.BuyUnlimitedRewind();
        foreach (string window in new[] { "PurchaseQuery", "PurchaseSuccess" })
        {
            game.WaitForWindow(window);
            game.Input.Tap(Keys.Enter);
        }

        Assert.True(game.StepUntil(() => GameStateRecorder.Instance.State == GameStateRecorder.RecorderState.Rewinding, limit: 5));
        Assert.Null(CrashHandling.Instance.RewindsLeft);
        Assert.Empty(game.Errors);

        static void Offer(string network) =>
            PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["VIDEO_VARIANT_crash"] = network });
    }

    [Fact]
    public void WhoGetsNothingForAClipReadsSo()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.Crash), limit: 10));
        TrialRules.Current = new TrialRules { End = TrialEnd.Failed, Delay = 0.1f };
        new SceneObject("Stake").Add<StakePanel>().VideoAdButton();
        game.WaitForWindow(WindowKeys.VideoAdNotAvailable);
        game.Input.Tap(Keys.Enter);
        GameplaySettings.Choose("DrivingLicense", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        game.WaitForWindow(WindowKeys.Intro);
        Core.UI.GetWindow<OutOfTimeWindow>(WindowKeys.ContinueVideoAd)!.WatchClip();
        game.WaitForWindow(WindowKeys.VideoAdNotAvailable);
        Assert.Empty(game.Errors);
    }

    /// <summary>The keys stayed with the screens while his seconds ran.</summary>
    [Fact]
    public void WhoGetsMoreTimeForAClipDrivesOn()
    {
        using var game = Start();
        Assert.True(game.StepUntil(() => Core.Adverts.Videos.IsAvailable(AdvertPlaces.Crash), limit: 10));
        GameplaySettings.Choose("Halvesk_Night", "level03");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(3);
        var level = GameManager.Instance!;
        level.IncreaseTimeLimit(level.ElapsedTime - level.TimeLimit);
        game.WaitForWindow(WindowKeys.ContinueVideoAd);
        game.StepSeconds(1);
        TrialRules.Current = new TrialRules { End = TrialEnd.Done, Delay = 0.1f };
        game.Input.Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => level.GameState == GameState.Playing, limit: 20));
        game.StepSeconds(1);
        Assert.Equal(ProfileState.Gameplay, InputManager.ProfileState);
        Assert.Empty(game.Errors);
    }

    private static HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
        game.WaitForWindow(WindowKeys.MainMenu);
        return game;
    }

    private static void Click(HeadlessHost game, string window, string button)
    {
        var root = Core.UI.GetWindow<Velmorin.UI.Window>(window)!.Object;
        Assert.True(game.Input.Click(root.GetAllInChildren<Control>().First(control => control.Name == button && control.CanBeUsed).Object));
    }
}
