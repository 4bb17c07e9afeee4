using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// Spares a driver who shunts the swinging view. A correction backwards, up to a car's length, leaves it alone; only whoever backs on sees
/// what lies behind. With a forward gear in he looks ahead, also before the vehicle moves. A folded trailer does not turn the view across the
/// street. Beside a <see cref="VehicleAutomaticCamera"/>.
/// </summary>
public class ShuntingView : Behaviour
{
    /// <summary>Metres backwards that count as a correction.</summary>
    public float correction = 4.5f;

    // m/s. Below the first the view stays during a correction: nobody shunts so fast.
    private const float fastest = 8, creeps = 0.2f, rolls = 0.1f;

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

        metres += MathF.Abs(speed) * Clock.Delta;

        // The forward gear goes in while the last centimetres are still rolled backwards.
        bool isForwards = drivetrain.nextGear > drivetrain.neutral;
        view.switchBuffer = isBackwards && (isForwards || metres < correction) ? fastest : creeps;
        if (isForwards && wasInReverse)
            LookAhead();

        wasInReverse = drivetrain.nextGear < drivetrain.neutral || wasInReverse && !isForwards;
        LookAlong(vehicle);
    }

    /// <summary>Backwards one looks along the trailer. The more it is folded, the more along the vehicle that pulls it.</summary>
    private static void LookAlong(Vehicle vehicle)
    {
        const float behind = 180, folds = 25, folded = 75; // degrees
        var cameras = CameraSettingsManager.Instance;
        if (cameras is not { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Front } || cameras.CarCamera.Alive() is not { } eye
            || vehicle.Trailers is not [.., var trailer] || eye.target != trailer.Object)
            return;

        float fold = Maths.WrapAngle(trailer.Transform.Angles.Y - vehicle.Transform.Angles.Y);
        eye.yawAngle = behind - fold * Maths.Share(folds, folded, MathF.Abs(fold));
    }

    private static void LookAhead()
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameras is { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Front })
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
    }
}
