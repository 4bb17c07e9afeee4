using GameStateRecording;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// Spares a driver who shunts the swinging view. A correction backwards, up to a car's length, leaves it alone; only whoever backs on sees
/// what lies behind. With a forward gear in he looks ahead, also before the vehicle moves; only who looks down over a trailer sees both ends
/// and keeps that view while he straightens up. A folded trailer does not turn the view across the street. Beside a
/// <see cref="VehicleAutomaticCamera"/>.
/// </summary>
public class ShuntingView : Behaviour
{
    /// <summary>Metres backwards that count as a correction.</summary>
    public float correction = 4.5f;

    /// <summary>The same with a trailer: nobody backs it without looking. And metres forwards that straighten it.</summary>
    public float correctionWithTrailer = 1, straightening = 14;

    // m/s. Below the first the view stays during a correction: nobody shunts so fast.
    private const float fastest = 8, shunts = 3.5f, creeps = 0.2f, rolls = 0.1f;

    private Vehicle? vehicle;
    private Drivetrain? drivetrain;
    private VehicleAutomaticCamera? view;
    private float metres;
    private bool isBackwards;
    private bool wasInReverse;

    protected override void Created() =>
        (vehicle, drivetrain, view) = (Object.Get<Vehicle>(), Object.Get<Drivetrain>(), Object.Get<VehicleAutomaticCamera>());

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
        var trailer = SeenTrailer(vehicle);
        if (isForwards && wasInReverse && trailer == null)
            LookAhead();

        float spared = vehicle.Trailers.Count > 0 ? correctionWithTrailer : correction;
        if (CameraSettingsManager.Instance.currentPosition != RelativeCameraPosition.Front)
            view.switchBuffer = isForwards ? float.PositiveInfinity : isBackwards && metres < spared ? fastest : creeps; // a crash throws him back
        else
            view.switchBuffer = trailer != null && !isBackwards && metres < straightening ? shunts : creeps;

        wasInReverse = drivetrain.nextGear < drivetrain.neutral || wasInReverse && !isForwards;
        if (trailer != null)
            LookAlong(vehicle, trailer);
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
