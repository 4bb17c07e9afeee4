using Velmorin.States;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.States;

/// <summary>
/// A level is played. The level goes on loading after this state has become active. When the player leaves the program, a running
/// level opens its pause window.
/// </summary>
public class GameplayState : State
{
    public override void Loaded()
    {
        base.Loaded();
        Core.BehaviourHost.ApplicationPause += HandleApplicationPause;
        Core.BehaviourHost.ApplicationFocus += HandleApplicationFocus;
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

    private static void OpenPause()
    {
        if (GameManager.Instance is not { } level
            || level.GameState is not (GameState.WaitingForPlayer or GameState.Playing or GameState.CheckingContinue)
            || level.Pause.IsPausedForLong)
            return;

        Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause)?.ShowPause();
    }
}
