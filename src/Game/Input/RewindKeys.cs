using GameStateRecording;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace VirovovIror.Controls;

/// <summary>
/// Opens the rewind, and winds time with the driver's own keys: the rewind key and steering to the left go back, steering to the right
/// goes forwards, the throttle drives on.
/// </summary>
public sealed class RewindKeys : Behaviour
{
    /// <summary>Share of its way from which a trigger counts as pressed.</summary>
    private const float pressed = 0.5f;

    private readonly DriverKey rewind = new(DriverActions.Rewind);
    private readonly DriverKey back = new(DriverActions.SteerLeft);
    private readonly DriverKey forwards = new(DriverActions.SteerRight);
    private readonly DriverKey driveOn = new(DriverActions.Accelerate);
    private readonly RewindPace pace = new();
    private bool wasPressed;

    /// <summary>The throttle was pressed: time goes on from where it was wound to, unless the run is lost there, too.</summary>
    internal static void DriveOn()
    {
        if (MayDriveOn && GameStateRecorder.Instance is { State: GameStateRecorder.RecorderState.Rewinding })
            HUDCommands.StopTimeRewindBullet();
    }

    protected override void Frame()
    {
        bool isPressed = Pad is { } pad && pad.RightTrigger > pressed;
        bool wantsOn = driveOn.WentDown || isPressed && !wasPressed;
        wasPressed = isPressed;
        switch (GameStateRecorder.Instance?.State)
        {
            case GameStateRecorder.RecorderState.Recording when rewind.WentDown:
                DriverSwitches.Rewind();
                break;
            case GameStateRecorder.RecorderState.Rewinding when wantsOn && MayDriveOn:
                DriveOn();
                break;
            default:
                pace.Wind(Direction);
                break;
        }
    }

    private static bool MayDriveOn => CrashHandling.Instance is not { MayDriveOn: false };

    private static IInputDevice? Pad => InputManager.ProfileState == ProfileState.Gameplay ? InputManager.ActiveDevice : null;

    private float Direction => Math.Clamp(forwards.Value - MathF.Max(rewind.Value, back.Value) + (Pad?.LeftStickX ?? 0), -1, 1);
}
