using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>A pedal on a mouse button, for those who steer with the mouse.</summary>
public sealed class MousePedal : InputControll
{
    // Seconds for the whole way, and back: who lets the brake go and presses it again at once wants to reverse.
    private const float Time = 0.25f;
    private const float BackTime = 0.1f;

    public MouseButton button;

    private MouseHold mouse = null!; // from Started on
    private bool isHeld;

    protected override void Started() => mouse = new MouseHold(Object);

    protected override void Frame()
    {
        bool isPressed = mouse.Presses(button);
        if (isPressed)
        {
            isHeld = true;
            Register();
            if (name == ControlNames.Throttle)
            {
                ThrottlePress.Tell();
                RewindKeys.DriveOn();
            }
        }

        isHeld &= mouse.IsOn && (isPressed || Mouse.IsDown(button)); // a click may be over before the next picture comes
        Value = Maths.MoveTowards(Value, isHeld ? 1 : 0, Clock.RealDelta / (isHeld ? Time : BackTime));
    }
}
