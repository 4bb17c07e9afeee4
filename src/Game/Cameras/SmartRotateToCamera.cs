using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>Turns with the outside camera, but lazily: small turns leave it where it is, after a larger one it catches up.</summary>
public class SmartRotateToCamera : Behaviour
{
    /// <summary>Degrees at which it stands still again, and below which a frame's gain is no gain.</summary>
    private const float near = 3;

    /// <summary>Degrees that it puts up with.</summary>
    public float startRotationAngle = 20;

    /// <summary>Share of the way that it makes up in a second.</summary>
    public float rotationDampening = 5;

    private float lastAngle;
    private bool isRotating;

    public Vector3 CameraForward => Rig?.Forward ?? Transform.Forward;

    public Vector3 CameraEulerAngle => Rig?.Angles ?? Transform.Angles;

    protected override void Created()
    {
        CameraSettingsManager.Instance.CameraPositionChanged += HandleCameraPositionChanged;
        GameManager.Instance?.LevelLoaded += Snap;
    }

    protected override void Destroyed()
    {
        CameraSettingsManager.Instance.CameraPositionChanged -= HandleCameraPositionChanged;
        GameManager.Instance?.LevelLoaded -= Snap;
    }

    /// <summary>In real time: it also turns while the game is paused.</summary>
    protected override void LateFrame()
    {
        if (Rig is not { } rig)
            return;

        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(Transform.Forward, rig.Forward), -1, 1)) * 180 / MathF.PI;
        if (isRotating)
        {
            Transform.Rotation = Quaternion.Normalize(
                Quaternion.Lerp(Transform.Rotation, rig.Rotation, Math.Clamp(Clock.RealDelta * rotationDampening, 0, 1)));
            isRotating = angle >= near || lastAngle - angle >= near;
        }
        else
        {
            isRotating = angle > startRotationAngle;
        }

        lastAngle = angle;
    }

    private static Transform? Rig => CameraSettingsManager.Instance.CarCamera.Alive()?.Transform;

    private void HandleCameraPositionChanged(RelativeCameraPosition position, CameraType type) => Snap();

    private void Snap() => Transform.Rotation = Rig?.Rotation ?? Transform.Rotation;
}
