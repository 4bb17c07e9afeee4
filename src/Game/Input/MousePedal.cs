using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>A pedal on a mouse button, for those who steer with the mouse.</summary>
public sealed class MousePedal : InputControll
{
    private const float Time = 0.25f; // seconds for the whole way

    public MouseButton button;

    private MouseHold mouse = null!; // from Started on
    private bool isHeld;

    protected override void Started() => mouse = new MouseHold(Object);

    protected override void Frame()
    {
        if (mouse.Presses(button))
        {
            isHeld = true;
            Register();
            if (name == ControlNames.Throttle)
                ThrottlePress.Tell();
        }

        isHeld &= mouse.IsOn && Mouse.IsDown(button);
        Value = Maths.MoveTowards(Value, isHeld ? 1 : 0, Clock.RealDelta / Time);
    }
}
