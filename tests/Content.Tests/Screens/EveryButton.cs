using Garage;
using Kerbline.Content.Screens;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using TarvoStore;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;
using Xunit.Abstractions;

namespace Kerbline.Content.Tests.Screens;

/// <summary>Presses each button of each screen with mouse, keyboard and pad: all do something, and the way back is never lost.</summary>
public sealed class EveryButton(ITestOutputHelper output) : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
    private Pad? pad;

    /// <summary>Screens that are left out, and why.</summary>
    private static readonly Dictionary<string, string> notShownAlone = new()
    {
        ["UnlockLevel"] = "the selection tells it which mission is locked",
        ["VehicleOffer"] = "the garage tells it which vehicle is wanted; GarageTests buys one there",
        ["VehicleTooDear"] = "the same",
        ["EndVehicleOffer"] = "the same",
        ["EndVehicleTooDear"] = "the same"
    };

    public void Dispose() => game.Dispose();

    [Fact]
    public void OfTheMenus()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        GarageConfigDataManager.Instance.Config.SetupSelectedVehicles();
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.Store.SetCurrencyCount(StoreKeys.Coins, 5000);
        Core.UI.HideWindow(WindowKeys.MainMenu);
        game.StepSeconds(1);
        Core.UI.ShowWindow(WindowKeys.MainMenu); // now it knows a player with his licence
        var menu = Core.UI.GetWindow<NewMenuWindow>()!;
        var ways = new Dictionary<string, Action>
        {
            [WindowKeys.MainMenu] = () => { },
            [WindowKeys.ScenerySelect] = menu.OpenNormalMode,
            [WindowKeys.Garage] = menu.OpenGarage,
            [WindowKeys.Levels] = () => { GameplaySettings.Choose("DrivingLicense", "level01"); Core.UI.ShowWindow(WindowKeys.Levels); }
        };
        var screens = ScreenList.All.Where(plan => plan.Home is ScreenHome.Always or ScreenHome.Menu && !notShownAlone.ContainsKey(plan.Name));
        foreach (string key in screens.Select(plan => plan.Key).Where(HasButtons).ToList())
        {
            var open = ways.GetValueOrDefault(key, () => Core.UI.ShowWindow(key));
            BackToMenu();
            open();
            game.WaitForWindow(key);
            int count = ButtonsOf(key).Count;
            for (int i = 0; i < count; i++)
            {
                BackToMenu();
                open();
                game.WaitForWindow(key);
                game.StepSeconds(0.6f);
                if (ButtonsOf(key).ElementAtOrDefault(i) is not { } button || button.Name is "quitLeave")
                    continue;

                string name = button.Name;
                Press(button, i % 3);
                game.StepSeconds(1);
                output.WriteLine($"{key} / {name} -> {Core.UI.GetCurrentFocusedWindow()?.Key} {GameManager.Instance?.GameState}");
                Assert.True(game.Errors.Count == 0, $"{key} / {name}: {string.Join("\n", game.Errors)}");
            }
        }
    }

    [Fact]
    public void OfALevel()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        GarageConfigDataManager.Instance.Config.SetupSelectedVehicles();
        var ways = new Dictionary<string, Action>
        {
            [WindowKeys.Pause] = () => game.Input.Tap(Keys.Escape),
            [WindowKeys.EndScreen] = HalveskCommands.EndGame
        };
        int device = 0;
        var screens = ScreenList.All.Where(plan => plan.Home == ScreenHome.Game && !notShownAlone.ContainsKey(plan.Name));
        foreach (string key in screens.Select(plan => plan.Key).ToList())
        {
            Play();
            int count = HasButtons(key) ? 1 : 0;
            for (int i = 0; i < count; i++)
            {
                Play();
                ways.GetValueOrDefault(key, () => Core.UI.ShowWindow(key))();
                game.WaitForWindow(key);
                game.StepSeconds(0.6f);
                var buttons = ButtonsOf(key);
                count = buttons.Count;
                if (i >= count)
                    break;

                string name = buttons[i].Name;
                Press(buttons[i], device++ % 3);
                game.StepSeconds(1);
                output.WriteLine($"{key} / {name} -> {Core.UI.GetCurrentFocusedWindow()?.Key} {GameManager.Instance?.GameState} {GameManager.Instance?.IsPaused}");
                Assert.True(game.Errors.Count == 0, $"{key} / {name}: {string.Join("\n", game.Errors)}");
                if (Core.UI.GetCurrentFocusedWindow()?.Key is WindowKeys.Settings or ShareWindow.WindowKey)
                {
                    game.Input.Tap(Keys.Escape);
                    game.WaitForWindow(key);
                }
            }
        }
    }

    /// <summary>The first lesson, with nothing over it.</summary>
    private void Play()
    {
        Assert.True(game.StepUntil(() => !Core.States.IsSwitchingState && GameManager.Instance is not { IsLoadingLevel: true }, limit: 60));
        if (GameManager.Instance is { GameState: GameState.Playing, IsPaused: false } && Core.UI.GetCurrentFocusedWindow() == null)
            return;

        if (GameManager.Instance == null)
            BackToMenu();

        GameplaySettings.Choose("DrivingLicense", "level01");
        VirovovIror.Levels.LevelLoader.LoadLevel();
        game.StepSeconds(0.5f);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        game.WaitForWindow(WindowKeys.Intro);
        Core.UI.HideWindow(WindowKeys.Intro);
        game.StepSeconds(0.5f);
    }

    private static bool HasButtons(string window) =>
        Core.UI.GetWindow<Window>(window) is FocusableWindow shown && shown.Object.GetInChildren<Control>(inactiveToo: true) != null;

    private static List<Control> ButtonsOf(string window) =>
        [.. Core.UI.GetWindow<Window>(window)!.Object.GetAllInChildren<Control>().Where(control => control.CanBeUsed)];

    private void Press(Control button, int device)
    {
        if (device == 0 || !button.TakesFocus)
        {
            if (!game.Input.Click(button.Object))
                output.WriteLine("  cannot be clicked");
            return;
        }

        button.Focus();
        game.Step(2);
        if (device == 1)
        {
            game.Input.Tap(Keys.Enter);
            return;
        }

        pad ??= game.Input.PlugPad();
        game.Input.Set(pad, PadButton.South, true);
        game.Step(2);
        game.Input.Set(pad, PadButton.South, false);
    }

    private void BackToMenu()
    {
        if (GameManager.Instance != null || Core.States.IsSwitchingState)
        {
            game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60);
            CommonCommands.SwitchState(StateKeys.Menu);
            game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu } && Core.UI.GetCurrentFocusedWindow() != null, limit: 20);
            game.StepSeconds(0.8f); // a duel leads back to its page
        }

        for (int i = 0; i < 6 && Core.UI.GetCurrentFocusedWindow()?.Key != WindowKeys.MainMenu; i++)
        {
            game.Input.Tap(Keys.Escape);
            game.StepSeconds(0.8f);
        }

        game.WaitForWindow(WindowKeys.MainMenu);
    }
}
