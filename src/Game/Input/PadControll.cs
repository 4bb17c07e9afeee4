namespace VirovovIror.Controls;

/// <summary>A driving value from the pad that was used last. It feeds the car from the moment its stick or trigger leaves the rest.</summary>
public abstract class PadControll : InputControll
{
    protected abstract float Read(IInputDevice pad);

    /// <summary>The player has just begun to use it.</summary>
    protected virtual void Taken() { }

    protected override void Frame()
    {
        float input = InputManager.ActiveDevice is { } pad ? Read(pad) : 0;
        if (input == Value)
            return;

        bool rested = Value == 0;
        Value = input;
        if (!rested)
            return;

        Register();
        Taken();
    }
}
