using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>A wheel that follows how far the finger has gone to the side. The car feels it at once, only the picture lags.</summary>
public class SteeringWheelGUI : ScreenWheel
{
    /// <summary>Of a wheel that goes back: below it the car goes straight on.</summary>
    private const float stillZone = 0.1f;

    /// <summary>For a sensitivity of 0.</summary>
    private const float leastGain = 0.5f;

    private float currentAngle;
    private float visualAngle;
    private float touchStartPosition;

    public SteeringWheelGUI() => (maximumAngle, returnTime) = (170, UsualReturnTime);

    /// <summary>From the share of the way to the share of the steering.</summary>
    public Curve curve = Curve.Straight(Vector2.Zero, Vector2.One);

    /// <summary>Units of the screen to the end of the curve.</summary>
    public float maxRange = 100;

    /// <summary>From the player's sensitivity to a factor.</summary>
    public Curve sensitivityCurve = InitializeSensitivityCurve();

    public static Curve InitializeSensitivityCurve() =>
        new(new CurveKey(0, 0.5f, 0, 0), new CurveKey(0.5f, 0.85f, 1, 1), new CurveKey(1, 1, 0, 0));

    public override void DragBegan(Pointer pointer)
    {
        touchStartPosition = pointer.PressPosition.X;
        base.DragBegan(pointer);
    }

    public override void Dragged(Pointer pointer)
    {
        float way = Math.Clamp((touchStartPosition - pointer.Position.X) * 1080 / Math.Max(Display.Height, 1), -maxRange, maxRange);
        float share = MathF.CopySign(curve.At(MathF.Abs(way) / maxRange), way);
        float sensitivity = PlayerInput.Instance.SteeringSensitivity.Value;
        float gain = MathF.Abs(sensitivity) > float.Epsilon ? sensitivityCurve.At(sensitivity) : leastGain;
        currentAngle = maximumAngle * Math.Clamp(share * gain, -1, 1);
    }

    protected override float UsualReturnTime => 0.1f;

    protected override bool IsUsable(float returnTime) => returnTime > 0;

    protected override void Straighten() => currentAngle = visualAngle = 0;

    protected override void Frame()
    {
        if (IsReleased)
        {
            visualAngle = Maths.Lerp(visualAngle, 0, Clock.Delta / returnTime);
            float value = -visualAngle / maximumAngle;
            Value = MathF.Abs(value) < stillZone ? 0 : value;
        }
        else
        {
            visualAngle = Maths.Lerp(visualAngle, currentAngle, Clock.Delta * rotationSpeed);
            Value = -currentAngle / maximumAngle;
        }

        Turn(visualAngle);
    }
}
