using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// Spares a driver who shunts the swinging view. A short correction backwards leaves it alone, and it looks ahead again as soon as
/// the car goes forwards. Beside a <see cref="VehicleAutomaticCamera"/>.
/// </summary>
public class ShuntingView : Behaviour
{
    /// <summary>Metres after a change of direction that count as a correction.</summary>
    public float correction = 1.5f;

    /// <summary>m/s below which the view stays during a correction: nobody shunts so fast.</summary>
    public float correctionBuffer = 8;

    /// <summary>Metres after which he means to go on that way, however slowly.</summary>
    public float onPurpose = 3;

    private const float rolls = 0.1f, creeps = 0.2f; // m/s

    private Vehicle? vehicle;
    private Drivetrain? drivetrain;
    private VehicleAutomaticCamera? view;
    private float usualBuffer;
    private float metres;
    private bool isBackwards;
    private bool wasInReverse;

    protected override void Created()
    {
        (vehicle, drivetrain, view) = (Object.Get<Vehicle>(), Object.Get<Drivetrain>(), Object.Get<VehicleAutomaticCamera>());
        usualBuffer = view?.switchBuffer ?? 0;
    }

    protected override void Frame()
    {
        if (vehicle == null || drivetrain == null || view == null)
            return;

        view.Enabled = Core.Data == null || PropertyKeys.ViewLooksBack.Value;
        float speed = vehicle.DrivingDirection;
        if (MathF.Abs(speed) > rolls && speed < 0 != isBackwards)
            (isBackwards, metres) = (speed < 0, 0);

        metres += MathF.Abs(speed) * Clock.Delta;
        // Slow computers see the car start the other way when it is faster than the least buffer already.
        bool isRight = CameraSettingsManager.Instance?.currentPosition == (isBackwards ? RelativeCameraPosition.Front : RelativeCameraPosition.Back);
        view.switchBuffer = isRight || metres < correction ? correctionBuffer : metres < onPurpose ? usualBuffer : MathF.Min(usualBuffer, creeps);

        // The key that stops him on his way back puts the forward gear in, too. He means it when the car goes that way.
        if (drivetrain.nextGear < drivetrain.neutral)
            wasInReverse = true;
        else if (wasInReverse && drivetrain.nextGear > drivetrain.neutral && speed > rolls)
        {
            wasInReverse = false;
            LookAhead();
        }
    }

    private static void LookAhead()
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameras is { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Front })
            cameras.SetCameraPosition(RelativeCameraPosition.Back);
    }
}
