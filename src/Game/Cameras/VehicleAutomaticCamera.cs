using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// The outside view changes with the way the vehicle goes: backwards it rises and looks down on what lies behind. There it stays for whoever
/// goes to and fro, until he drives off.
/// </summary>
public class VehicleAutomaticCamera : Behaviour
{
    /// <summary>m/s around standstill in which nothing changes.</summary>
    public float switchBuffer = 1.1f;

    /// <summary>He drives off when he is faster than this forwards, or goes on further. m/s and metres.</summary>
    public float leavingSpeed = 1.1f;
    public float leavingWay = float.PositiveInfinity;

    private Vehicle? vehicle;
    private float way;

    protected override void Created() => vehicle = Object.Get<Vehicle>();

    protected override void Frame()
    {
        var cameras = CameraSettingsManager.Instance;
        if (vehicle == null || cameras.currentType != CameraType.Outside)
            return;

        float speed = vehicle.DrivingDirection;
        way = speed < -switchBuffer ? 0 : way + speed * Clock.Delta;
        if ((speed > leavingSpeed || way > leavingWay) && cameras.currentPosition == RelativeCameraPosition.Front)
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
        else if (speed < -switchBuffer && cameras.currentPosition == RelativeCameraPosition.Back && IsWanted)
            cameras.SetCameraPosition(RelativeCameraPosition.Front);
    }

    private static bool IsWanted => Core.Data == null || PropertyKeys.ViewFromAbove.Value;
}
