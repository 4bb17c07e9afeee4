namespace Kerbline.Engine.Physics;

/// <summary>What a simple wheel did in the last step.</summary>
internal sealed class WheelState
{
    public bool IsGrounded { get; set; }

    public Hit Contact { get; set; }

    /// <summary>Steps until it looks where the ground is.</summary>
    public int UntilLook { get; set; }

    /// <summary>Metres from the hanging wheel.</summary>
    public float Pressed { get; set; }

    public float LastPressed { get; set; }

    /// <summary>Radians, forwards positive, less than one turn.</summary>
    public float Spin { get; set; }

    /// <summary>Before the last step; may lie outside of one turn, so that the way between the two is the true one.</summary>
    public float LastSpin { get; set; }

    /// <summary>Radians a second.</summary>
    public float Turning { get; set; }

    /// <summary>Newton on the ground.</summary>
    public float Load { get; set; }

    public void Reset()
    {
        IsGrounded = false;
        UntilLook = 0;
        Contact = default;
        Pressed = LastPressed = Spin = LastSpin = Turning = Load = 0;
    }
}
