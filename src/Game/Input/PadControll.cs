namespace VirovovIror.Controls;

/// <summary>A driving value from the pad that was used last. It feeds the car from the moment its stick or trigger is really pushed.</summary>
public abstract class PadControll : InputControll
{
    /// <summary>A worn stick trembles by less, also beside somebody who drives with his keys.</summary>
    private const float nudge = 0.1f;

    private float push;

    protected abstract float Read(IInputDevice pad);

    /// <summary>What the car feels of a push.</summary>
    protected virtual float Measure(float pushed) => pushed;

    /// <summary>The player has just begun to use it.</summary>
    protected virtual void Taken() { }

    protected override void Frame()
    {
        bool wasPushed = MathF.Abs(push) > nudge;
        push = InputManager.ActiveDevice is { } pad ? Read(pad) : 0;
        Value = Measure(push);
        if (wasPushed || MathF.Abs(push) <= nudge)
            return;

        Register();
        Taken();
    }
}
