using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PM;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>The trial asks what the game is worth: once, after a good drive.</summary>
public sealed class Ratings : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) });
    private readonly List<bool> answers = [];

    public Ratings()
    {
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 30));
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Plugins.Social.Rating.RatingSuccess += () => answers.Add(true);
        Core.Plugins.Social.Rating.RatingFail += () => answers.Add(false);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AfterNoNobodyAsksAgain()
    {
        PropertyKeys.LessonsCompleted.Value = 6;
        Win();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PMRTA { IsEnabled: true }, limit: 20));
        game.Input.Tap(Keys.Escape);
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow()?.Key == WindowKeys.EndScreen, limit: 5));
        Assert.Equal([false], answers);

        PropertyKeys.LessonsCompleted.Value = 60;
        Win();
        Assert.False(game.StepUntil(() => Core.UI.GetWindow(PMRTA.WindowKey) is { IsHidden: false }, limit: 12));
        Assert.Empty(game.Errors);
    }

    /// <summary>Two parameters pay for it. Whoever has rated gets one of the two, and is not asked any more.</summary>
    [Theory]
    [InlineData(true, 150)]
    [InlineData(false, 70)]
    public void ARatingPaysOnce(bool isForCoins, int coins)
    {
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["REWARD_RATE_ME"] = "70" });
        foreach (var (ask, stars, gain) in new (Action, int, int)[]
        {
            (SocialIncentive.Rating.Rate, 2, 0),
            (isForCoins ? SocialIncentive.Rating.Rate : PluginManager.ShowRateThisApp, 5, coins),
            (SocialIncentive.Rating.Rate, 5, 0)
        })
        {
            long before = Core.Store.GetCurrencyCount();
            ask();
            Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PMRTA { IsEnabled: true }, limit: 5));
            var window = Core.UI.GetWindow<PMRTA>()!;
            window.Stars[stars - 1].Give();
            if (window.MailPanel.Active)
                window.SendMailPressed();

            game.StepSeconds(1);
            Assert.Equal(gain, Core.Store.GetCurrencyCount() - before);
        }

        PropertyKeys.LessonsCompleted.Value = 6;
        Win();
        Assert.False(game.StepUntil(() => Core.UI.GetWindow(PMRTA.WindowKey) is { IsHidden: false }, limit: 20));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InThePlaceOfAnAdvertItLiesOverTheCoverAndGoes(bool hasLevel)
    {
        PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { ["AD_VARIANT_HERE"] = "RTA" });
        Core.Plugins.Ads.Interstitial.Show("HERE");
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PMRTA { IsEnabled: true }, limit: 5));
        Assert.True(Core.UI.GetWindow<PMRTA>()!.RenderLayer > ActivityWindow.RenderingLayer);
        if (hasLevel)
            LoadLevel();
        else
            game.Input.Tap(Keys.Escape);

        Assert.True(game.StepUntil(() => !Core.Activity.IsEntered, limit: 5));
        Assert.Equal([false], answers);
    }

    [Fact]
    public void TheStarUnderThePointerAtItsReleaseCounts()
    {
        PluginManager.ShowRateThisApp();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PMRTA { IsEnabled: true }, limit: 5));
        game.StepSeconds(0.5f);
        var window = Core.UI.GetWindow<PMRTA>()!;
        game.Input.MoveMouse(MiddleOf(window.Stars[4]));
        game.Step(2);
        game.Input.Press(MouseButton.Left);
        game.Step(2);
        game.Input.MoveMouse(MiddleOf(window.Stars[1]));
        game.Step(2);
        game.Input.Release(MouseButton.Left);
        game.Step(2);
        game.Input.Type("Lamps");
        game.Step(2);
        Assert.Equal((true, "Lamps"), (window.MailPanel.Active, window.MailMessage.Text));

        static Vector2 MiddleOf(PMRTAStar star)
        {
            var area = star.Object.Get<Area>()!;
            return area.ToScreen(area.Rect.Centre);
        }
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(2, false)]
    public void OnlyFriendsGoOnToTheShop(int stars, bool isFriend)
    {
        PluginManager.ShowRateThisApp();
        Assert.True(game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PMRTA { IsEnabled: true }, limit: 5));
        var window = Core.UI.GetWindow<PMRTA>()!;
        window.Stars[stars - 1].Give();
        if (!isFriend)
        {
            Assert.Empty(answers);
            window.MailMessage.Text = "More lamps.";
            window.SendMailPressed();
            Assert.Contains("2/5\nMore lamps.", Files.ReadText("trial/feedback.txt"), StringComparison.Ordinal);
        }

        game.StepSeconds(1);
        Assert.Equal([isFriend], answers);
        Assert.Empty(game.Errors);
    }

    private void Win()
    {
        LoadLevel();
        HalveskCommands.EndGame();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.EndGameScreen, limit: 60));
    }

    private void LoadLevel()
    {
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing, limit: 60));
    }
}
