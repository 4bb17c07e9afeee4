using System.Runtime.CompilerServices;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Levels;

public sealed class LeftLevels
{
    /// <summary>A window that nobody has opened holds its whole level, if it still listens to something.</summary>
    [Fact]
    public void LeaveMemory()
    {
        using var game = Open();
        WaitForMenu(game);
        var levels = Enumerable.Range(0, 4).Select(_ => Visit(game)).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.InRange(levels.Count(level => level.IsAlive), 0, 1); // something may still know the last one
        Assert.Empty(game.Errors);
    }

    /// <summary>He looks at another window until the level is there.</summary>
    [Fact]
    public void WaitForWhoHasLeftWhileTheyLoaded()
    {
        using var game = Open("DrivingLicense/level02");
        LeaveWhileItLoads(game);
        game.WaitForWindow(WindowKeys.Pause);
        Assert.Equal((GameState.Playing, 0), (GameManager.Instance!.GameState, GameManager.Instance.ElapsedTime));
        Assert.Empty(game.Errors);
    }

    /// <summary>With the mouse and Enter, before the picture of the loading covers the button, or from elsewhere while the game is on its way there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BeginHoweverOftenTheyAreWished(bool isUnderWay)
    {
        using var game = Open();
        WaitForMenu(game);
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        game.Step(2);
        Assert.True(game.StepUntil(() => !isUnderWay || GameManager.Instance != null && Core.States.IsSwitchingState, limit: 40));
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 40));
        Assert.Empty(game.Errors);
    }

    /// <summary>The press was lost while the sub-state of the advert was on its way: one stayed in a drive that one had left.</summary>
    [Fact]
    public void AreLeftAlsoWhileAnAdvertComesUp()
    {
        using var game = Open("Halvesk_Car/level01");
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 40));
        Core.Activity.Enter();
        Assert.True(Core.States.IsSwitchingState);
        CommonCommands.SwitchState(StateKeys.Menu);
        game.StepSeconds(1);
        Core.Activity.Exit();
        WaitForMenu(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>The page of a lesson lies over the pause that he finds. Closing it let the lesson run behind that.</summary>
    [Fact]
    public void RestUntilHeDrivesAlsoWhenAPageIsReadFirst()
    {
        using var game = Open("DrivingLicense/level03");
        LeaveWhileItLoads(game);
        game.WaitForWindow("Tutorial_3");
        game.Input.Focus(true);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Assert.Equal(0, Clock.Scale);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(5);
        Assert.Equal(1, Clock.Scale);
        Assert.Empty(game.Errors);
    }

    /// <summary>His key came before the page of the lesson, which then lay above the map.</summary>
    [Fact]
    public void RestBehindAMapThatWasOpenedFirst()
    {
        using var game = Open("DrivingLicense/level03");
        Assert.True(game.StepUntil(
            () => GameManager.Instance is { GameState: GameState.WaitingForPlayer } && Core.UI.GetTopHistoryWindow() == null, limit: 30));
        DriverSwitches.Map();
        game.WaitForWindow("Tutorial_3");
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Map);
        game.StepSeconds(1);
        Assert.Equal(0, Clock.Scale);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(5);
        Assert.Equal(1, Clock.Scale);
        Assert.Empty(game.Errors);
    }

    /// <summary>The window was still fading out, and then nobody asked.</summary>
    [Fact]
    public void WaitForWhoLeavesAsThePauseCloses()
    {
        using var game = Open("DrivingLicense/level02");
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: > 1 }, limit: 30));
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        game.Input.Tap(Keys.Escape);
        game.Step(3);
        game.Input.Focus(false);
        game.StepSeconds(5);
        Assert.Equal((WindowKeys.Pause, 0), (Core.UI.GetCurrentFocusedWindow()?.Key, Clock.Scale));
        game.Input.Focus(true);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(5);
        Assert.Equal((null, 1), (Core.UI.GetCurrentFocusedWindow()?.Key, Clock.Scale));
        Assert.Empty(game.Errors);
    }

    /// <summary>Where nobody has to sign in again, the window keeps the keyboard all the while.</summary>
    [Fact]
    public void WaitForWhoLetsHisComputerSleep()
    {
        using var game = Open("Halvesk_Car/level05");
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: > 1 }, limit: 30));
        game.Step(frameTime: 3600);
        game.StepSeconds(2);
        Assert.Equal((WindowKeys.Pause, 0), (Core.UI.GetCurrentFocusedWindow()?.Key, Clock.Scale));
        Assert.Empty(game.Errors);
    }

    /// <summary>A pad whose battery is empty left the car to itself in the middle of a turn. One that only lies beside the keyboard may go to sleep.</summary>
    [Theory]
    [InlineData(false, WindowKeys.Pause)]
    [InlineData(true, null)]
    public void WaitForWhoHasLostHisPad(bool drivesWithKeys, string? window)
    {
        using var game = Open("Halvesk_Car/level01");
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, PadAxis.RightTrigger, 1);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: > 1 }, limit: 30));
        Assert.False(ComfortPoints.Instance!.EnginePenalityGranted); // as with a key, he has pressed nothing yet
        if (drivesWithKeys)
            game.Input.Tap(Keys.W);

        game.Step(3);
        game.Input.Unplug(pad);
        game.StepSeconds(1);
        Assert.Equal(window, Core.UI.GetCurrentFocusedWindow()?.Key);
        Assert.Empty(game.Errors);
    }

    private static HeadlessHost Open(string? mission = null) =>
        new(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = mission }) });

    private static void LeaveWhileItLoads(HeadlessHost game)
    {
        Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == GameState.LoadingLevel, limit: 30));
        game.Input.Focus(false);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // else its values would keep the level
    private static WeakReference Visit(HeadlessHost game)
    {
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(
            () => GameManager.Instance is { GameState: GameState.Playing } && Core.UI.DefinedWindows.LoadingWindow.IsHidden, limit: 40));
        var level = new WeakReference(GameManager.Instance);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        CommonCommands.SwitchState(StateKeys.Menu);
        WaitForMenu(game);
        return level;
    }

    private static void WaitForMenu(HeadlessHost game)
    {
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 40));
        game.StepSeconds(1);
    }
}
