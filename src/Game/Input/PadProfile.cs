using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>Where an unusual pad has its sticks and triggers. What it does not name is where others have it.</summary>
public class PadProfile
{
    public PadProfileAxis[] axes = [];
}

public class PadProfileAxis
{
    /// <summary>Pushes that count as none: nothing rests exactly.</summary>
    private const float deadZone = 0.04f;

    public PadAxis axis;

    /// <summary>As the device counts, from 0. The developer panel "Pads" shows them in this order.</summary>
    public int number;

    // What the device says at rest, and all the way to the right, upwards or down to the floor.
    public float rest;
    public float full = 1;

    public float Read(Pad pad)
    {
        if ((uint)number >= (uint)pad.RawAxes.Length || full == rest)
            return 0;

        float push = (pad.RawAxes[number] - rest) / (full - rest);
        return MathF.Abs(push) < deadZone ? 0 : Math.Clamp(push, -1, 1);
    }
}
