using GameStateRecording;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// The outside view changes with the way the vehicle goes: backwards it rises and looks down on what lies behind, or turns round for whoever
/// likes that better. There it stays while he goes to and fro, until he drives off; whoever comes to a stop may want to back again.
/// </summary>
public class VehicleAutomaticCamera : Behaviour
{
    /// <summary>m/s around standstill in which nothing changes.</summary>
    public float switchBuffer = 1.1f;

    /// <summary>Metres forwards, and round the parking place, in which he still shunts. Beyond them he drives off, at so many m/s.</summary>
    public float shuntingWay;
    public float leavingSpeed = 1.1f;

    /// <summary>Metres after which he drives off however slow he is.</summary>
    public float creepingWay = float.PositiveInfinity;

    private Vehicle? vehicle;
    private float way;

    protected override void Created()
    {
        vehicle = Object.Get<Vehicle>();
        Object.Add<SettingsRecorder>().Remember(() => IsRaised, GoBack);
    }

    protected override void Frame()
    {
        var cameras = CameraSettingsManager.Instance;
        if (vehicle == null || cameras.currentType != CameraType.Outside)
            return;

        float speed = vehicle.DrivingDirection;
        way = speed < -switchBuffer ? 0 : MathF.Max(way + speed * Clock.Delta, 0);
        if (IsRaised && (speed > leavingSpeed || way > creepingWay) && !IsShunting)
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
        else if (speed < -switchBuffer && cameras.currentPosition == RelativeCameraPosition.Back && IsWanted)
            cameras.SetCameraPosition(RelativeCameraPosition.Front);
    }

    private static bool IsRaised => CameraSettingsManager.Instance.currentPosition == RelativeCameraPosition.Front;

    /// <summary>A rewind: whoever drove along then sees the road again. A view that he has chosen himself stays.</summary>
    private static void GoBack(bool wasRaised)
    {
        var cameras = CameraSettingsManager.Instance;
        if (wasRaised != IsRaised && cameras.currentPosition is RelativeCameraPosition.Front or RelativeCameraPosition.Back)
            cameras.SetCameraPosition(wasRaised ? RelativeCameraPosition.Front : RelativeCameraPosition.Back);
    }

    private bool IsShunting =>
        way < shuntingWay || vehicle is Car { CarController.accelKey: false } || TrafficGPS.Instance?.IsParkingPlaceWithin(shuntingWay) == true;

    /// <summary>Not for whom a crash throws back.</summary>
    private bool IsWanted => vehicle is not Car { Drivetrain.IsInReverse: false }
        && (Core.Data == null || PropertyKeys.ReverseView.Value != (int)ReverseView.FromBehind);
}
