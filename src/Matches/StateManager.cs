using Velmorin.States;

namespace OBRIN;

/// <summary>Enters and leaves the sub-state in which windows of this mode have the back key.</summary>
public static class StateManager
{
    public const string BettingKey = "betting";

    /// <summary>Does nothing while one is entered, or any state is on its way: only one can be.</summary>
    public static void EnterSubstate(StateType type)
    {
        if (type != StateType.Betting || isEntered.Value || Core.States.IsSwitchingState)
            return;

        isEntered.Value = true;
        Core.States.EnterSubstate(BettingKey, _ => isEntered.Value = false);
    }

    /// <summary>At once when it is active, else as soon as it is.</summary>
    public static void LeaveSubstate(StateType type)
    {
        if (type != StateType.Betting || !isEntered.Value)
            return;

        if (Core.States.Active is ISubState { Key: BettingKey } active)
            active.Leave();
        else
            Core.States.ActiveStateChanged += LeaveWhenActive;
    }

    private static void LeaveWhenActive(IState? previous, IState? current)
    {
        if (current is not ISubState { Key: BettingKey })
            return;

        Core.States.ActiveStateChanged -= LeaveWhenActive;
        MainThread.Post(((ISubState)current).Leave); // no switch may begin inside another
    }

    private static readonly PerRun<bool> isEntered = new();
}

public enum StateType
{
    None = 0,
    Betting = 1,
}
