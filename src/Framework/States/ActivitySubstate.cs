namespace Velmorin.States;

/// <summary>Runs while something outside the game has the player: keeps the back key from all below.</summary>
public sealed class ActivitySubstate : SubState
{
    public static void Enter(bool withTransition = true, Action? successCallback = null, Action? cancelCallback = null) =>
        Core.Activity?.Enter(withTransition, result => (result ? successCallback : cancelCallback)?.Invoke());

    public static void Exit(bool withTransition = true, Action? successCallback = null, Action? cancelCallback = null) =>
        Core.Activity?.Exit(withTransition, result => (result ? successCallback : cancelCallback)?.Invoke());

    public override void BecameActive(State? previousActiveState) =>
        Log.InfoFormat("ActivitySubstate became active over '{0}'", previousActiveState?.Key);

    public override void ProcessBackRequest() => Log.Info("ActivitySubstate blocking back requests during activity");
}
