using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Keeps a traffic car upright in bends: what one wheel of an axle is pressed, the other one gives.</summary>
public class TrafficCarAntiRollBar : Behaviour
{
    public SimpleWheel? frontLeft;
    public SimpleWheel? frontRight;
    public SimpleWheel? backLeft;
    public SimpleWheel? backRight;

    /// <summary>Newton when one wheel is fully pressed and the other one hangs.</summary>
    public float antiRoll = 5000;

    private Body? body;

    protected override void Created() => body = Object.Get<Body>();

    protected override void PhysicsStep()
    {
        if (body is not { IsAsleep: false })
            return;

        UpdateAxis(frontLeft, frontRight);
        UpdateAxis(backLeft, backRight);
    }

    private void UpdateAxis(SimpleWheel? left, SimpleWheel? right)
    {
        if (left == null || right == null)
            return;

        float force = (right.Pressed - left.Pressed) * antiRoll;
        Push(left, -force);
        Push(right, force);
    }

    private void Push(SimpleWheel wheel, float force)
    {
        if (wheel.IsGrounded)
            body!.AddForceAt(wheel.Transform.Up * force, wheel.Transform.Position, wake: false);
    }
}
