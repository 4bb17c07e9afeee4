using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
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
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing, limit: 60));
        HalveskCommands.EndGame();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.EndGameScreen, limit: 60));
    }
}
