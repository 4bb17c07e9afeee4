namespace VirovovIror.UI;

/// <summary>Shows one object while a gear stick stands in reverse, and another one else.</summary>
public class GearIndicator : Behaviour
{
    public GearStick gearStick = null!;

    /// <summary>Reverse, forward.</summary>
    public SceneObject[] states = [];

    protected override void Created() => gearStick.StateChange += HandleChange;

    protected override void Switched(bool on)
    {
        if (on)
            Refresh();
    }

    protected override void Destroyed() => gearStick.Alive()?.StateChange -= HandleChange;

    private void HandleChange(int state, int last) => Refresh();

    private void Refresh()
    {
        if (states.Length < 2)
            return;

        states[0].Active = gearStick.State == 0;
        states[1].Active = gearStick.State != 0;
    }
}
