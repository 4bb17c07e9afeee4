namespace VirovovIror.Controls;

/// <summary>A driving value from the pad that was used last. It feeds the car from the moment its stick or trigger is really pushed.</summary>
public abstract class PadControll : InputControll
{
    /// <summary>A worn stick trembles by less, also beside somebody who drives with his keys.</summary>
    internal const float nudge = 0.1f;

    private IInputDevice? hand;
    private float push;
    private bool drives;

    protected abstract float Read(IInputDevice pad);

    /// <summary>What the car feels of a push.</summary>
    protected virtual float Measure(float pushed) => pushed;

    /// <summary>The player has just begun to use it, while he drives: what he has held since before a window closed is no press.</summary>
    protected virtual void Taken() { }

    protected override void Frame()
    {
        bool wasPushed = MathF.Abs(push) > nudge, drove = drives;
        drives = InputManager.ProfileState == ProfileState.Gameplay;
        var last = InputManager.ActiveDevice;
        if (last == null || hand == null || IsPushed(last) || !IsPushed(hand)) // a button of a second pad takes no wheel from who holds it
            hand = last;

        push = hand == null ? 0 : Read(hand);
        Value = Measure(push);
        if (wasPushed || MathF.Abs(push) <= nudge)
            return;

        Register();
        if (drove)
            Taken();
    }

    private bool IsPushed(IInputDevice pad) => MathF.Abs(Read(pad)) > nudge;
}
