using Kerbline.Engine.Animation;
using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>Steers by tilting the device.</summary>
public class SteeringAccelerometer : InputControll
{
    /// <summary>How strongly the sensitivity setting counts.</summary>
    public Curve sensitivityCurve = new([new(0, 0.5f, 0, 0), new(0.5f, 0.85f, 1, 1), new(1, 1, 0, 0)]);

    /// <summary>Device tilt, and the steering that it asks for.</summary>
    public float input;
    public float targetValue;

    public SteeringAccelerometer() => name = ControlNames.Steer;

    protected override void Frame()
    {
        if (!MotionSensor.Exists)
            return;

        input = MotionSensor.Acceleration.X;
        float sensitivity = PlayerInput.Instance.SteeringSensitivity.Value;
        targetValue = Math.Clamp(Strength(sensitivity) * MathF.CopySign(MathF.Pow(input, 4) * 36, input), -1, 1);
        Value = Math.Clamp(targetValue * sensitivityCurve.At(sensitivity), -1, 1);
    }

    private static float Strength(float sensitivity)
    {
        float range = PlayerInput.maxSteerSensitivity - PlayerInput.minSteerSensitivity;
        return sensitivity == 0 || range == 0 ? 1.075f : (sensitivity / range - 0.5f) * 0.15f + 1;
    }
}
