using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>A wheel that is taken at its rim and turned like a real one, as far as the vehicle's settings say.</summary>
public class SteeringWheelRotateGUI : ScreenWheel
{
    private float currentAngle;
    private float shownAngle;

    /// <summary>While it is held: where the finger was, from the top. While it goes back: where it was let go.</summary>
    private float tempAngle;
    private double returnStart;
    private float returnPercentage;

    public SteeringWheelRotateGUI() => (maximumAngle, returnTime) = (540, 1);

    /// <summary>Squared units round the middle in which a finger turns nothing.</summary>
    public float minTouchSqrDistance = 30;

    public override void DragBegan(Pointer pointer)
    {
        if (VehicleSettingsManager.Instance.CurrentVehicleSettings is { SteeringSettings.MaxSteeringWheelRotation: > 0 and var most })
            maximumAngle = most;

        tempAngle = FingerAngle(ArmTo(pointer.PressPosition));
        base.DragBegan(pointer);
    }

    public override void Dragged(Pointer pointer)
    {
        var arm = ArmTo(pointer.Position);
        float angle = FingerAngle(arm);
        if (arm.LengthSquared() > minTouchSqrDistance)
            currentAngle = Math.Clamp(currentAngle - Maths.WrapAngle(angle - tempAngle), -maximumAngle, maximumAngle);

        tempAngle = angle;
    }

    public override void DragEnded(Pointer pointer)
    {
        base.DragEnded(pointer);
        returnStart = Clock.Now + Clock.Delta;
        returnPercentage = MathF.Abs(currentAngle / maximumAngle);
        tempAngle = currentAngle;
    }

    protected override float UsualReturnTime => 0.2f;

    protected override bool IsUsable(float returnTime) => returnTime != 0;

    protected override void Straighten() => currentAngle = tempAngle = 0;

    protected override void Frame()
    {
        if (IsReleased)
            GoBack();
        else
            shownAngle = Maths.Lerp(shownAngle, currentAngle, Clock.Delta * rotationSpeed);

        Turn(shownAngle);
        Value = -currentAngle / maximumAngle;
    }

    private void GoBack()
    {
        float passed = (float)(Clock.Now - returnStart), duration = returnTime * returnPercentage;
        IsReleased = passed < duration;
        currentAngle = IsReleased ? Maths.Lerp(tempAngle, 0, passed / duration) : 0;
        shownAngle = currentAngle;
        if (!IsReleased)
            tempAngle = 0;
    }

    /// <summary>From the wheel's middle to the finger, in units.</summary>
    private Vector2 ArmTo(Vector2 finger) =>
        (finger - model.ToScreen(model.Rect.Centre)) * 1080 / Math.Max(Display.Height, 1);

    /// <summary>From the top, clockwise.</summary>
    private static float FingerAngle(Vector2 arm) => MathF.Atan2(arm.X, arm.Y) * 180 / MathF.PI;
}
