using GameStateRecording;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// The outside view changes with the way the vehicle goes: backwards it rises and looks down on what lies behind, or turns round for whoever
/// likes that better. It comes down as soon as he drives off. Whoever goes to and fro, or corrects beside his parking place, keeps it.
/// </summary>
public class VehicleAutomaticCamera : Behaviour
{
    /// <summary>m/s around standstill in which nothing changes.</summary>
    public float switchBuffer = 1.1f;

    /// <summary>Metres forwards, with the throttle, after which he drives off; fewer for whoever has hardly backed.</summary>
    public float leavingWay;

    /// <summary>Metres round the parking place in which he still shunts, and forwards for whoever backs a second time.</summary>
    public float shuntingWay;

    /// <summary>m/s with which he drives off from there, too.</summary>
    public float leavingSpeed = 1.1f;

    private Vehicle? vehicle;
    private float way = float.PositiveInfinity;
    private float backed; // metres, since he began to shunt
    private bool goesToAndFro;

    /// <summary>He has driven backwards, and not driven off since.</summary>
    public bool IsShunting { get; private set; }

    protected override void Created()
    {
        vehicle = Object.Get<Vehicle>();
        var recorder = Object.Add<SettingsRecorder>();
        recorder.Remember(() => IsShunting, wasShunting => IsShunting = wasShunting);
        recorder.Remember(() => IsRaised, GoBack);
        if (Core.Data != null)
            Listen(() => PropertyKeys.ReverseView.Property.ValueChanged += Choose, () => PropertyKeys.ReverseView.Property.ValueChanged -= Choose);
    }

    protected override void Frame()
    {
        if (vehicle == null)
            return;

        float speed = vehicle.DrivingDirection;
        bool backs = speed < -switchBuffer && vehicle is not Car { Drivetrain.IsInReverse: false }; // no crash throws him back
        if (backs && !IsShunting)
            (IsShunting, goesToAndFro, backed) = (true, way < shuntingWay, 0);
        if (backs)
            backed -= speed * Clock.Delta;

        way = speed < -switchBuffer ? 0 : MathF.Max(way + speed * Clock.Delta, 0);
        bool drivesOff = (IsShunting || IsRaised) && DrivesOff(speed);
        IsShunting &= !drivesOff;

        var cameras = CameraSettingsManager.Instance;
        if (cameras.currentType != CameraType.Outside)
            return;

        if (drivesOff && IsRaised)
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
        else if (backs && cameras.currentPosition == RelativeCameraPosition.Back && IsWanted)
            cameras.SetCameraPosition(RelativeCameraPosition.Front);
    }

    private static bool IsRaised => CameraSettingsManager.Instance.currentPosition == RelativeCameraPosition.Front;

    private static bool IsWanted => Core.Data == null || PropertyKeys.ReverseView.Value != (int)ReverseView.FromBehind;

    /// <summary>In the pause, while he backs.</summary>
    private static void Choose(int view)
    {
        if (IsRaised)
            CameraSettingsManager.Instance.SetCameraPosition(IsWanted ? RelativeCameraPosition.Front : RelativeCameraPosition.Back);
    }

    /// <summary>A rewind: whoever drove along then sees the road again. A view that he has chosen himself stays.</summary>
    private static void GoBack(bool wasRaised)
    {
        var cameras = CameraSettingsManager.Instance;
        if (wasRaised != IsRaised && cameras.currentPosition is RelativeCameraPosition.Front or RelativeCameraPosition.Back)
            cameras.SetCameraPosition(wasRaised ? RelativeCameraPosition.Front : RelativeCameraPosition.Back);
    }

    private bool DrivesOff(float speed) =>
        way > MathF.Min(leavingWay, backed) && vehicle is not Car { CarController.accelKey: false } && (speed > leavingSpeed || !Corrects);

    private bool Corrects =>
        goesToAndFro && way < shuntingWay || TrafficGPS.Instance?.IsParkingPlaceWithin(shuntingWay) == true;
}
