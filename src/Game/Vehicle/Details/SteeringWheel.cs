using VirovovIror.Cameras;

namespace VirovovIror.Vehicles;

/// <summary>Turns the steering wheel while one looks from outside. For the driver a <see cref="CabinWheel"/> does it.</summary>
public class SteeringWheel : Behaviour
{
    private CarDynamics? dynamics;
    private Quaternion column = Quaternion.Identity;

    /// <summary>Degrees at full lock; below 0 for wheels whose axis points the other way.</summary>
    public float maxSteeringAngle = 270;

    /// <summary>About its own height instead of its depth.</summary>
    public bool rotateAroundY;

    protected override void Started() => (dynamics, column) = (Object.GetInParents<CarDynamics>(), Transform.LocalRotation);

    protected override void Frame()
    {
        if (dynamics?.carController.Alive() is not { } driver || CameraSettingsManager.Instance.CurrentCamType == CameraType.Cabin)
            return;

        var axis = rotateAroundY ? Vector3.UnitY : Vector3.UnitZ;
        float angle = driver.steering * maxSteeringAngle * MathF.PI / 180;
        Transform.LocalRotation = Quaternion.Normalize(column * Quaternion.CreateFromAxisAngle(axis, angle));
    }
}
