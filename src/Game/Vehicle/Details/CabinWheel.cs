using VirovovIror.Cameras;

namespace VirovovIror.Vehicles;

/// <summary>Turns the steering wheel before the driver as the wheels turn, while he sits there.</summary>
public class CabinWheel : Behaviour
{
    private CarController? controller;
    private Quaternion column = Quaternion.Identity;
    private float angle;
    private float speed;

    /// <summary>For wheels whose axis points the other way.</summary>
    public bool inverse;

    /// <summary>Degrees at full lock.</summary>
    public float maxAngle = 180;

    // Seconds in which it follows the hands, and comes back.
    public float smooth = 0.5f;
    public float backSmooth = 0.1f;

    protected override void Started()
    {
        controller = Object.GetInParents<CarController>();
        column = Transform.LocalRotation;
    }

    protected override void Frame()
    {
        if (controller.Alive() is not { } driver || CameraSettingsManager.Instance.CurrentCamType != CameraType.Cabin)
            return;

        float target = Maths.Lerp(-maxAngle, maxAngle, (driver.steering * (inverse ? 1 : -1) + 1) / 2);
        bool comesBack = angle > 0 && target < angle || angle < 0 && target > angle;
        angle = Maths.Follow(angle, target, ref speed, comesBack ? backSmooth : smooth, Clock.Delta);
        Transform.LocalRotation = Quaternion.Normalize(column * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle * MathF.PI / 180));
    }
}
