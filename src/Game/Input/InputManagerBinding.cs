using GameStateRecording;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.States;

namespace VirovovIror.Controls;

/// <summary>Gives pads and keys to the driver while a level is played, and to the screens as soon as a window lies over it.</summary>
internal static class InputManagerBinding
{
    private static readonly PerRun<GameManager?> level = new();
    private static readonly PerRun<bool> isBound = new();

    public static void Bind()
    {
        GameManager.InstanceInit += BindLevel;
        BindLevel();
    }

    private static void BindLevel()
    {
        if (!isBound.Value && Core.States != null && Core.UI != null)
        {
            isBound.Value = true;
            Core.States.ActiveStateChanged += (_, current) => FollowState(current);
            Core.UI.WindowWillShow += TakeFromDriver;
            Core.UI.WindowHidden += _ => GiveToDriver();
        }

        if (GameManager.Instance is not { } present || present == level.Value)
            return;

        level.Value = present;
        present.GameStateChanged += _ => GiveToDriver();
    }

    private static bool IsInLevel => Core.States?.Active.Key == StateKeys.Gameplay;

    /// <summary>A clip over the drive ends after the last window below it.</summary>
    private static void FollowState(IState? state)
    {
        if (state?.Key == StateKeys.Menu)
            InputManager.SetProfileState(ProfileState.Menu);
        else
            GiveToDriver();
    }

    /// <summary>Instruments and short messages want no keys.</summary>
    private static void TakeFromDriver(IWindow window)
    {
        if (IsInLevel && window is not HudWindow)
            InputManager.SetProfileState(ProfileState.Menu);
    }

    private static void GiveToDriver()
    {
        bool isPlayed = GameManager.Instance is { GameState: GameState.Playing or GameState.WaitingForPlayer }
            || GameStateRecorder.Instance is { IsRewinding: true };
        if (IsInLevel && isPlayed && Core.UI.GetTopHistoryWindow() == null)
            InputManager.SetProfileState(ProfileState.Gameplay);
    }
}
