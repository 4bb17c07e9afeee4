namespace VirovovIror.Controls;

/// <summary>
/// A pedal, or the handbrake, on a key. It goes down quickly to the first part of its way and gently on from there, so that a short
/// press moves the car by a hand's width. Backwards it goes no further down than <see cref="BackwardsPace"/> allows.
/// </summary>
public sealed class KeyPedal : InputControll
{
    private const float QuickTime = 0.1f; // seconds for the whole way at that speed

    private readonly BackwardsPace backwards = new();
    private DriverKey? key;

    /// <summary>One of <see cref="DriverActions"/>; set it when adding.</summary>
    public string action = DriverActions.Accelerate;

    /// <summary>Share of the way that is quick, and seconds for the rest.</summary>
    public float quickShare = 1;
    public float gentleTime = 0.5f;

    protected override void Frame()
    {
        key ??= new DriverKey(action);
        if (key.WentDown && name == ControlNames.Throttle)
            ThrottlePress.Tell();

        // Keys on a pad may be pressed by half.
        float wanted = backwards.Ease(name, key.Value);
        if (key.WentDown || Value == 0 && wanted > 0) // it may have been held since before a window closed
            Register();

        bool isGentle = wanted > Value && Value >= quickShare;
        float step = isGentle ? (1 - quickShare) * Clock.RealDelta / gentleTime : Clock.RealDelta / QuickTime;
        Value = Maths.MoveTowards(Value, !isGentle && wanted > quickShare && Value < quickShare ? quickShare : wanted, step);
    }
}
