using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>The outside view changes between behind and in front with the way the vehicle goes.</summary>
public class VehicleAutomaticCamera : Behaviour
{
    /// <summary>m/s around standstill in which nothing changes.</summary>
    public float switchBuffer = 1.1f;

    private Vehicle? vehicle;

    protected override void Created() => vehicle = Object.Get<Vehicle>();

    protected override void Frame()
    {
        var cameras = CameraSettingsManager.Instance;
        if (vehicle == null || cameras.currentType != CameraType.Outside)
            return;

        float speed = vehicle.DrivingDirection;
        if (speed > switchBuffer && cameras.currentPosition == RelativeCameraPosition.Front)
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
        else if (speed < -switchBuffer && cameras.currentPosition == RelativeCameraPosition.Back)
            cameras.SetCameraPosition(RelativeCameraPosition.Front);
    }
}
