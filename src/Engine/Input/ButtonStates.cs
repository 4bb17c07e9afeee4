namespace Kerbline.Engine.Input;

/// <summary>Which buttons of one device are held, and which went down or up in this frame.</summary>
internal sealed class ButtonStates(int count)
{
    [Flags]
    private enum State : byte { Up = 0, Down = 1, WentDown = 2, WentUp = 4, Taken = 8, Silent = 16 }

    private readonly State[] states = new State[count];

    public int HeldCount { get; private set; }

    /// <summary>-1 when none did.</summary>
    public int LastDown { get; private set; } = -1;

    public bool IsDown(int button) => Has(button, State.Down);

    public bool WentDown(int button) => Has(button, State.WentDown) && !Has(button, State.Taken);

    public bool WentUp(int button) => Has(button, State.WentUp);

    /// <summary>Like the three above, but without presses that were taken or belong to a text.</summary>
    public bool IsFreelyDown(int button) => Has(button, State.Down) && !Has(button, State.Taken | State.Silent);

    public bool WentFreelyDown(int button) => Has(button, State.WentDown) && !Has(button, State.Taken | State.Silent);

    /// <summary>True for the first who asks after a press; it is gone for all others until the button is let go.</summary>
    public bool Take(int button)
    {
        if (!WentDown(button))
            return false;

        states[button] |= State.Taken;
        return true;
    }

    public void BeginFrame()
    {
        LastDown = -1;
        foreach (ref var state in states.AsSpan())
            state &= ~(State.WentDown | State.WentUp);
    }

    /// <param name="silent">Bindings do not hear of this press.</param>
    public void Press(int button, bool silent = false)
    {
        if (!Knows(button) || IsDown(button))
            return;

        states[button] = (states[button] & State.WentUp) | State.Down | State.WentDown | (silent ? State.Silent : State.Up);
        LastDown = button;
        HeldCount++;
    }

    public void Release(int button)
    {
        if (!IsDown(button))
            return;

        states[button] = (states[button] & ~State.Down) | State.WentUp;
        HeldCount--;
    }

    public void ReleaseAll()
    {
        for (int button = 0; button < states.Length && HeldCount > 0; button++)
            Release(button);
    }

    private bool Has(int button, State state) => Knows(button) && (states[button] & state) != 0;

    private bool Knows(int button) => (uint)button < (uint)states.Length;
}
