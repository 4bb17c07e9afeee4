using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;

namespace VirovovIror.UI;

/// <summary>
/// Keeps a widget over a point of the world, or at the edge of the screen on that side. One that is made outside of any sheet joins the
/// markers of the level, see <see cref="MarkerGround"/>.
/// </summary>
public class TranslatePosition : Element
{
    /// <summary>Share of its size at one metre; nearer ones stay as large.</summary>
    private const float largestScale = 1;

    private Vector3 targetOffset;

    /// <summary>Draws the marker; null: sheets need none.</summary>
    public Camera? guiCam;

    /// <summary>Sees the point; follows the player's choice of camera.</summary>
    public Camera? worldCam;
    public Transform? worldTarget;

    /// <summary>Metres, in world axes.</summary>
    public Vector3 targetOffsetOutsideCam;
    public Vector3 targetOffsetCabCam;

    /// <summary>False: outside of the picture it is not seen.</summary>
    public bool clampToScreen;

    /// <summary>Turns towards the edge at which it lies.</summary>
    public bool isPointer;
    public bool scaleWithDistance;

    public void SetWorldCamera(CameraType cameraType)
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameraType == CameraType.Outside)
            (worldCam, targetOffset) = (cameras.CarCamera.Alive()?.camera, targetOffsetOutsideCam);
        else if (cameraType == CameraType.Cabin)
            (worldCam, targetOffset) = (cameras.CabCamera.Alive(), targetOffsetCabCam);
    }

    /// <summary>Place of the marker in the world of its sheet; turns a pointer.</summary>
    public Vector3 CalculatePosition()
    {
        if (worldCam.Alive() is not { } eye || worldTarget.Alive() is not { } target)
            return Transform.Position;

        var size = new Vector2(Display.Width, Display.Height);
        var point = target.Position + targetOffset;
        var place = eye.PointToScreen(point);
        var way = Vector3.Normalize(point - eye.Transform.Position);
        bool isBehind = Vector3.Dot(eye.Transform.Forward, way) < 0;
        if (isBehind)
        {
            // Seen through the back of the head everything is upside down.
            bool isAbove = Vector3.Cross(eye.Transform.Forward, way).X > 0;
            place = clampToScreen ? new Vector3(size.X - place.X, isAbove ? size.Y : 0, 0) : new Vector3(-size, 0);
        }

        if (clampToScreen)
        {
            place = new Vector3(Math.Clamp(place.X, 0, size.X), Math.Clamp(place.Y, 0, size.Y), place.Z);
            if (isPointer)
                Transform.LocalAngles = new Vector3(0, 0, PointerAngle(place, size));
        }

        return guiCam.Alive() is { } camera ? camera.ScreenToPoint(place with { Z = 1 }) : place with { Z = 0 };
    }

    public void SetScale()
    {
        if (!scaleWithDistance || worldCam.Alive() is not { } eye || worldTarget.Alive() is not { } target)
            return;

        float distance = Vector3.Distance(eye.Transform.Position, target.Position + targetOffset);
        Transform.LocalScale = new Vector3(MathF.Min(1 / distance, largestScale));
    }

    protected override void Started()
    {
        if (Area.Sheet == null && World.Single<MarkerGround>() is { } ground)
            Transform.SetParent(ground.Transform, keepWorldPlace: false);

        SetWorldCamera(CameraSettingsManager.Instance.currentType);
        CameraSettingsManager.Instance.CameraPositionChanged += Follow;
    }

    protected override void Destroyed() => CameraSettingsManager.Instance.CameraPositionChanged -= Follow;

    /// <summary>After the cameras have moved.</summary>
    protected override void LateFrame()
    {
        if (worldTarget.Alive() == null)
            return;

        Transform.Position = CalculatePosition();
        SetScale();
    }

    /// <summary>Degrees to the left; 0 points down.</summary>
    private static float PointerAngle(Vector3 place, Vector2 size)
    {
        bool isLeft = place.X == 0, isRight = place.X == size.X;
        bool isLow = place.Y == 0, isHigh = place.Y == size.Y;
        return (isLeft, isRight, isLow, isHigh) switch
        {
            (true, _, true, _) => -45,
            (_, true, true, _) => 45,
            (true, _, _, true) => -135,
            (_, true, _, true) => 135,
            (true, _, _, _) => -90,
            (_, true, _, _) => 90,
            (_, _, _, true) => 180,
            _ => 0
        };
    }

    private void Follow(RelativeCameraPosition position, CameraType type) => SetWorldCamera(type);
}
