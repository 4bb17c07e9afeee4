using GameStateRecording;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// Spares a driver who shunts the swinging view. A correction, up to a car's length, leaves it alone; only whoever backs on sees what lies
/// behind. Close to the next place the view stays on that: who backs into a space sees it while he straightens up, too. Else he looks ahead as
/// soon as a forward gear is in, before the vehicle moves; only who looks down over a trailer sees both ends and keeps that view while he
/// straightens up. A folded trailer does not turn the view across the street. Beside a <see cref="VehicleAutomaticCamera"/>, and created
/// before it: what counts is the speed of the same frame.
/// </summary>
public class ShuntingView : Behaviour
{
    /// <summary>Metres that count as a correction.</summary>
    public float correction = 4.5f;

    /// <summary>The same with a trailer: nobody backs it without looking. And metres forwards that straighten it.</summary>
    public float correctionWithTrailer = 1, straightening = 14;

    // m/s. Below the first the view stays during a correction: nobody shunts so fast, and with a trailer more slowly still.
    private const float fastest = 8, fastestWithTrailer = 3.5f, creeps = 0.2f, rolls = 0.1f;

    /// <summary>Metres from the next place; who is nearer than that is busy with it.</summary>
    private const float near = 14;

    /// <summary>Metres before or behind its middle that one still stands in it.</summary>
    private const float inside = 3;

    /// <summary>Metres backwards, away from a place that lies close ahead: one may take a run-up.</summary>
    private const float runUp = 10;

    private Vehicle? vehicle;
    private Drivetrain? drivetrain;
    private VehicleAutomaticCamera? view;
    private float metres;
    private bool isBackwards;
    private bool wasInReverse;

    protected override void Created() => (vehicle, drivetrain) = (Object.Get<Vehicle>(), Object.Get<Drivetrain>());

    protected override void Started() => view = Object.Get<VehicleAutomaticCamera>();

    protected override void Frame()
    {
        if (vehicle == null || drivetrain == null || view == null)
            return;

        view.Enabled = Core.Data == null || PropertyKeys.ViewLooksBack.Value;
        float speed = vehicle.DrivingDirection;
        if (MathF.Abs(speed) > rolls && speed < 0 != isBackwards)
            (isBackwards, metres) = (speed < 0, 0);

        // Whoever winds time back has to see at once which way he goes on.
        metres += GameStateRecorder.Instance is { IsRewinding: true } ? straightening : MathF.Abs(speed) * Clock.Delta;

        // The forward gear goes in while the last centimetres are still rolled backwards.
        bool isForwards = drivetrain.nextGear > drivetrain.neutral;
        float? ahead = MetresToNearPlace(vehicle);
        var trailer = SeenTrailer(vehicle);
        bool staysOnPlace = ahead < inside && (isBackwards ? isForwards : metres < correction);
        bool straightens = trailer != null && (isBackwards ? isForwards : metres < straightening);
        view.switchBuffer = isBackwards && isForwards ? float.PositiveInfinity // a crash throws him back as fast as he came
            : staysOnPlace || isBackwards && metres < Spared(vehicle, ahead) ? fastest
            : straightens ? fastestWithTrailer : creeps;

        bool stays = staysOnPlace || straightens;
        if (isForwards && wasInReverse && !stays)
            LookAhead();

        wasInReverse = drivetrain.nextGear < drivetrain.neutral || wasInReverse && (!isForwards || stays);
        if (trailer != null)
            LookAlong(vehicle, trailer);
    }

    /// <summary>Metres backwards that leave the view alone.</summary>
    /// <param name="vehicle">The driver's.</param>
    /// <param name="ahead">Metres to the place that he is busy with.</param>
    private float Spared(Vehicle vehicle, float? ahead) =>
        ahead < -inside ? 0 : vehicle.Trailers.Count > 0 ? correctionWithTrailer : ahead == null ? correction : runUp;

    /// <summary>Ahead, less than 0 behind. Null: the next gate or parking place is not close.</summary>
    private static float? MetresToNearPlace(Vehicle vehicle)
    {
        if (TrafficGPS.Instance?.NextPlace is not { } place || Vector3.Distance(place, vehicle.Transform.Position) > near)
            return null;

        return Vector3.Dot(place - vehicle.Transform.Position, vehicle.Transform.Forward);
    }

    /// <summary>The one that he looks down over.</summary>
    private static Trailer? SeenTrailer(Vehicle vehicle) =>
        CameraSettingsManager.Instance is { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Front } cameras
        && cameras.CarCamera.Alive() is { } eye && vehicle.Trailers is [.., var trailer] && eye.target == trailer.Object ? trailer : null;

    /// <summary>Backwards one looks along the trailer. The more it is folded, the more along the vehicle that pulls it.</summary>
    private static void LookAlong(Vehicle vehicle, Trailer trailer)
    {
        const float behind = 180, folds = 25, folded = 75; // degrees
        float fold = Maths.WrapAngle(trailer.Transform.Angles.Y - vehicle.Transform.Angles.Y);
        CameraSettingsManager.Instance.CarCamera!.yawAngle = behind - fold * Maths.Share(folds, folded, MathF.Abs(fold));
    }

    private static void LookAhead()
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameras is { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Front })
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
    }
}
