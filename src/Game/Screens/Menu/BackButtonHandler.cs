using GameStateRecording;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PluginAgents;
using Velmorin;
using Velmorin.States;
using Velmorin.UI.DefinedWindows;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.Tutorial;

namespace VirovovIror.UI;

/// <summary>One step back, whatever the player is doing: closes what lies on top, pauses a level, or asks before the program ends.</summary>
public class BackButtonHandler : Behaviour
{
    private static bool IsRewinding => GameStateRecorder.Instance is { IsRewinding: true };

    private static string? FocusedKey => Core.UI.GetCurrentFocusedWindow()?.Key;

    public virtual void HandleBackButton()
    {
        if (Core.Activity.IsEntered || Core.States.Active is ActivitySubstate) // its cover may still be on its way
            GoBackOverCover();
        else if (GameManager.Instance is { } level)
            GoBackInLevel(level);
        else
            GoBackInMenus();
    }

    protected override void Frame()
    {
        if (IsPressed())
            HandleBackButton();
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (paused)
            RemotePrefsAgent.Save();
    }

    /// <summary>While the player drives, the pad's back button belongs to the car, and his own pause keys count.</summary>
    private static bool IsPressed()
    {
        if (InputManager.ProfileState == ProfileState.Gameplay)
            return Bindings.Get(DriverActions.Pause) is { WentDown: true } || Keyboard.WentDown(Keys.Escape);

        if (FocusedKey == WindowKeys.Pause && Bindings.Get(DriverActions.Pause) is { WentDown: true } && InterfaceInput.Current is not { HasMovedFocus: true })
            return true; // the key that opens it closes it

        return !Keyboard.Typing && (Keyboard.WentDown(Keys.Escape) || Keyboard.WentDown(Keys.Menu))
            || Pads.Current is { } pad && (pad.WentDown(PadButton.East) || pad.WentDown(PadButton.Start));
    }

    /// <summary>While the game waits for something outside, only what has been opened over its cover can be closed.</summary>
    private static void GoBackOverCover()
    {
        if (Core.UI.GetCurrentFocusedWindow() is { RenderLayer: > ActivityWindow.RenderingLayer })
            Core.UI.HideCurrentFocusedWindow();
        else
            Log.Info("GO BACK is IGNORED - IntersitialAdDisplayed");
    }

    private static void GoBackInMenus()
    {
        switch (FocusedKey)
        {
            case null when Core.UI.GetTopHistoryWindow() is { Key: not WindowKeys.MainMenu }:
                break; // one screen is making room for the next
            case null or WindowKeys.MainMenu:
                World.Find<quitViewEvent>(inactiveToo: true)?.showQuit();
                break;
            case WindowKeys.PlayGarage:
                Core.UI.GetWindow<GarageWindow>()?.BackToMainMenu();
                break;
            case WindowKeys.ScenerySelect when Core.UI.GetWindowsHistory() is not [.., { Key: WindowKeys.MainMenu }, _]: // else the menu knows its row
                Core.UI.ShowWindow(WindowKeys.MainMenu);
                Core.UI.HideWindow(WindowKeys.ScenerySelect);
                break;
            default:
                Core.RequestBack();
                break;
        }
    }

    private static void GoBackInLevel(GameManager level)
    {
        string? window = FocusedKey;
        switch (level.GameState)
        {
            case GameState.LoadingOrvelScene or GameState.LoadingLevel or GameState.RestartingLevel or GameState.EndGameAnimation:
            case var _ when window == WindowKeys.BlockInputModal: // the press hurries the count of the points
                break;
            case var _ when MultiplayerModule.useMultiplayer && !MultiplayerModule.gameStarted && !Core.UI.DefinedWindows.LoadingWindow.IsHidden:
                StateSwitch.To(StateKeys.Menu); // he does not want to wait for the others any longer
                break;
            case GameState.EndGameScreen or GameState.EndGameStory when window is WindowKeys.EndScreen or null:
                StateSwitch.To(StateKeys.Menu);
                break;
            case var _ when window == null && IsRewinding && CrashHandling.Instance is { IsHandlingCrash: false }:
                HUDCommands.CancelTimeRewind();
                break;
            case var _ when window == null:
                if (IsRewinding || !level.Pause.IsPausedForLong)
                    Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause)?.ShowPause();

                break;
            case var _ when window == WindowKeys.Pause && IsRewinding:
                Core.RequestBack(); // time is still his to wind
                break;
            case GameState.CheckingContinue when CrashHandling.Instance?.IsAskedIn(window) == true:
                Core.RequestBack();
                HUDCommands.FinishCrashHandling(true);
                break;
            case GameState.WaitingForPlayer or GameState.Playing when window == WindowKeys.Intro:
                Core.UI.HideWindow(window);
                HUDCommands.SentTriggerToTutorial(TutorialTriggers.StartTutorial);
                break;
            case GameState.WaitingForPlayer or GameState.Playing when window == WindowKeys.Pause:
                Core.UI.GetWindow<PauseWindow>(window)?.PlayCountdownSwitch();
                Core.RequestBack();
                break;
            default:
                Core.RequestBack();
                break;
        }
    }
}
