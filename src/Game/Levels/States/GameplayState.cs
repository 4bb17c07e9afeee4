using Kerbline.Engine.Input;
using Velmorin.States;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.States;

/// <summary>
/// A level is played. The level goes on loading after this state has become active. When the player leaves the program, or
/// his pad leaves him, a running level opens its pause window.
/// </summary>
public class GameplayState : State
{
    public override void Loaded()
    {
        base.Loaded();
        Core.BehaviourHost.ApplicationPause += HandleApplicationPause;
        Core.BehaviourHost.ApplicationFocus += HandleApplicationFocus;
        InputManager.DeviceDisconnected += PauseForLostPad;
        if (GameManager.Instance is not { } level)
            return;

        level.GameStarted += PauseForWhoIsAway;
        level.onPauseChanged += paused =>
        {
            if (!paused)
                PauseForWhoIsAway();
        };
        level.LoadLevel();
    }

    public override void BecameActive(State? previousActiveState)
    {
        base.BecameActive(previousActiveState);
        if (previousActiveState is not SubState)
            StateCommands.DropWindowsFromGroup(WindowGroups.Common);
    }

    public override IEnumerator<Wait> ProcessUnload()
    {
        Core.GetModule<DynamicAudioListener>()?.Reset();
        Core.BehaviourHost.ApplicationPause -= HandleApplicationPause;
        Core.BehaviourHost.ApplicationFocus -= HandleApplicationFocus;
        InputManager.DeviceDisconnected -= PauseForLostPad;
        AdShow.AdHome();
        if (GameManager.Instance is { } level)
            yield return Wait.For(level.Leave());

        yield return Wait.For(base.ProcessUnload());
    }

    public override void Unloaded()
    {
        base.Unloaded();
        StateCommands.DropWindowsFromGroup(WindowGroups.Common);
    }

    private static void HandleApplicationPause(bool paused)
    {
        if (paused)
            OpenPause();
    }

    /// <summary>The engine goes on without the keyboard; a match does so, too.</summary>
    private static void HandleApplicationFocus(bool focused)
    {
        if (!focused && GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer)
            OpenPause();
    }

    /// <summary>He may have left while it was loading, or as a page closed.</summary>
    private static void PauseForWhoIsAway() => HandleApplicationFocus(Application.IsFocused);

    /// <summary>Its battery may be empty in the middle of a turn. One that only lies beside the keyboard may go to sleep.</summary>
    private static void PauseForLostPad(IInputDevice pad)
    {
        if (InputManager.ActiveDevice == null && InputDevices.Last == InputDevice.Pad)
            HandleApplicationFocus(false);
    }

    private static void OpenPause()
    {
        if (GameManager.Instance is not { } level
            || level.GameState is not (GameState.WaitingForPlayer or GameState.Playing or GameState.CheckingContinue)
            || level.Pause.IsPausedForLong)
            return;

        Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause)?.ShowPause();
    }
}
