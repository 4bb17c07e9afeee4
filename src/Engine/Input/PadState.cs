namespace Kerbline.Engine.Input;

/// <summary>What a pad told last. A pad without a device behind it, such as a robot's, has no motors.</summary>
internal class PadState(int id, string name) : Pad
{
    private const float StickRest = 0.12f;
    private const float TriggerRest = 0.04f;

    private bool isConnected;
    private readonly float[] axes = new float[(int)PadAxis.RightTrigger + 1];
    private readonly bool[] silent = new bool[(int)PadAxis.RightTrigger + 1];
    private readonly bool[] rawButtons = new bool[(int)PadButton.Extra + 1];

    public override int Id => id;

    public override string Name => name;

    public override bool IsConnected => isConnected;

    public ButtonStates Buttons { get; } = new((int)PadButton.Extra + 1);

    public override float Axis(PadAxis axis)
    {
        if ((uint)axis >= (uint)axes.Length || silent[(int)axis])
            return 0;

        return axis switch
        {
            PadAxis.LeftX => Stick(PadAxis.LeftX, PadAxis.LeftY).X,
            PadAxis.LeftY => Stick(PadAxis.LeftX, PadAxis.LeftY).Y,
            PadAxis.RightX => Stick(PadAxis.RightX, PadAxis.RightY).X,
            PadAxis.RightY => Stick(PadAxis.RightX, PadAxis.RightY).Y,
            _ => Math.Max(0, axes[(int)axis] - TriggerRest) / (1 - TriggerRest)
        };
    }

    public override bool IsDown(PadButton button) => Buttons.IsDown((int)button);

    public override bool WentDown(PadButton button) => Buttons.WentDown((int)button);

    public override bool WentUp(PadButton button) => Buttons.WentUp((int)button);

    public override string Label(PadButton button) => PadLabels.Of(button);

    public override void Rumble(float slow, float fast, float seconds) { }

    public override ReadOnlySpan<float> RawAxes => axes;

    public override ReadOnlySpan<bool> RawButtons
    {
        get
        {
            for (int button = 0; button < rawButtons.Length; button++)
                rawButtons[button] = Buttons.IsDown(button);

            return rawButtons;
        }
    }

    public void Connect() => isConnected = true;

    public virtual void Disconnect()
    {
        Rest();
        isConnected = false;
    }

    public void Rest()
    {
        Buttons.ReleaseAll();
        Array.Clear(axes);
    }

    public void Push(PadAxis axis, float strength)
    {
        axes[(int)axis] = Math.Clamp(strength, -1, 1);
        if (Math.Abs(strength) < 0.3f)
            silent[(int)axis] = false;
    }

    /// <summary>The axis reads as at rest until it has really been there.</summary>
    public void Silence(PadAxis axis) => silent[(int)axis] = true;

    /// <summary>
    /// The dead zone is a circle, so that a stick goes round evenly; outside of it the way begins at 0.
    /// </summary>
    private Vector2 Stick(PadAxis x, PadAxis y)
    {
        var push = new Vector2(axes[(int)x], axes[(int)y]);
        float length = push.Length();
        return length <= StickRest ? Vector2.Zero : push / length * Math.Min(1, (length - StickRest) / (1 - StickRest));
    }
}
