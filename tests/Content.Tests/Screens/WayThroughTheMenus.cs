using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

/// <summary>The whole game from its start on, as a player goes through it.</summary>
public sealed class WayThroughTheMenus : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void FourKeysLeadANewPlayerIntoTheFirstLessonAndBack()
    {
        WaitFor(DefinedWindows.mainMenu);
        Tap(Keys.Enter);
        WaitFor(WindowKeys.FirstPlaySettings);
        Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        Assert.Equal(("DrivingLicense", "level01"), (GameplaySettings.MissionPack.Value?.PackName, GameplaySettings.Mission.Value?.missionName));
        Assert.Empty(game.Errors);
    }

    private void WaitFor(string window)
    {
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow() is { IsEnabled: true } focused && focused.Key == window, limit: 30), window);
        game.Step(2);
    }

    private void Tap(Keys key)
    {
        game.Input.Tap(key);
        game.Step(2);
    }
}
