using Kerbline.Engine.Interface;

namespace VirovovIror.Controls;

/// <summary>
/// A pedal on the screen: pressed while a finger or the mouse button is on it, also when the finger slides onto it. It gets lower
/// while it is pressed.
/// </summary>
public class Pedal : InputControll, IPressTarget, IHoverTarget
{
    /// <summary>Share of its height when fully pressed.</summary>
    private const float animationScale = 0.7f;
    private const float increaseSpeed = 2;

    /// <summary>What gets lower; null: the object itself.</summary>
    public Transform? objectToScale;
    public bool touchPressed;

    private Vector3 startScale;
    private float animationValue;
    private bool isHeld;

    public void Pressed(Pointer pointer)
    {
        touchPressed = true;
        Press();
    }

    public void Released(Pointer pointer)
    {
        touchPressed = false;
        LetGo();
    }

    /// <summary>A mouse that only passes over it presses nothing, and one that turned the view may stay there.</summary>
    public void PointerEntered(Pointer pointer)
    {
        if (pointer.Id > 0)
            Press();
    }

    public void PointerLeft(Pointer pointer) => LetGo();

    protected override void Created()
    {
        base.Created();
        objectToScale ??= Transform;
        startScale = objectToScale.LocalScale;
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        touchPressed = isHeld = false;
    }

    protected override void Frame()
    {
        float target = isHeld ? 1 : 0;
        if (MathF.Abs(animationValue - target) <= 0.02f)
            return;

        animationValue = Maths.Lerp(animationValue, target, Clock.RealDelta * increaseSpeed);
        objectToScale!.LocalScale = startScale with { Y = startScale.Y * Maths.Lerp(1, animationScale, animationValue) };
    }

    private void Press()
    {
        Register();
        if (isHeld)
            return;

        isHeld = true;
        Value = 1;
        if (name == ControlNames.Throttle)
            ThrottlePress.Tell();
    }

    private void LetGo()
    {
        isHeld = false;
        Value = 0;
    }
}
