using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>Two buttons that steer fully to their side. A finger may slide from one to the other.</summary>
public class ButtonSteer : InputControll
{
    private float targetValue;

    /// <summary>A press that began on one of them has not ended.</summary>
    private bool isPressed;

    public SimpleButton? leftButton;
    public SimpleButton? rightButton;

    public void SetValue(float value) => targetValue = value;

    protected override void Created()
    {
        base.Created();
        Wire(leftButton, -1);
        Wire(rightButton, 1);
    }

    protected override void Frame() => Value = targetValue;

    private void Wire(SimpleButton? button, float side)
    {
        button?.pointerDown += isPress => Down(isPress, side);
        button?.pointerUp += Up;
    }

    private void Down(bool isPress, float side)
    {
        isPressed |= isPress;
        if (!isPressed)
            return;

        Register();
        Show(leftButton, side < 0);
        Show(rightButton, side > 0);
        targetValue = side;
    }

    private void Up(bool isRelease)
    {
        Show(leftButton, false);
        Show(rightButton, false);
        targetValue = 0;
        isPressed &= !isRelease;
    }

    private static void Show(SimpleButton? button, bool isDown)
    {
        if (isDown)
            button?.SetButtonDownImage();
        else
            button?.SetButtonUpImage();
    }
}
