namespace VirovovIror.States;

/// <summary>
/// The one way between menu and level. The state module drops what is asked for during another switch, as while an advert comes up;
/// here it happens as soon as that one has ended.
/// </summary>
public static class StateSwitch
{
    /// <param name="state">One of <see cref="StateKeys"/>. Entered anew where it stands, but not by a second press on the way there.</param>
    /// <param name="arrived">Told when it is active.</param>
    public static void To(string state, Action? arrived = null)
    {
        bool isSecond = Core.States.IsSwitchingState;
        WhenSettled(() =>
        {
            if (isSecond && Core.States.CurrentState.Key == state)
                arrived?.Invoke();
            else
                Core.States.SwitchState(state, _ => arrived?.Invoke());
        });
    }

    /// <summary>At once, or as soon as no state is on its way: for whoever has to look first where the game is.</summary>
    public static void WhenSettled(Action act) => Core.BehaviourHost.StartTask(Settle(act));

    private static IEnumerator<Wait> Settle(Action act)
    {
        while (Core.States.IsSwitchingState)
            yield return Wait.Frame;

        if (!Core.IsDeinitializing)
            act();
    }
}
