using Kerbline.Engine.Developer;
using Kerbline.Engine.Hosting;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Developer;

public sealed class EveryPanel
{
    [Fact]
    public void CanStandOpenInTheMenuAndOnTheRoad()
    {
        var options = new HostOptions { Width = 640, Height = 360, Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) };
        using var game = new HeadlessHost(options, pictures: true);
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        Assert.True(DeveloperPanels.AreAvailable);
        foreach (var panel in DeveloperPanels.All)
            panel.IsOpen = true;

        DeveloperPanels.Visible = true;
        game.Step(3);
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing, limit: 60));
        game.Step(3);
        Assert.Empty(game.Errors);
    }
}
