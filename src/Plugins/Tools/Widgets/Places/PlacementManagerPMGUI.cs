using Kerbline.Engine.Drawing;

namespace PM;

/// <summary>Puts things against the edges and corners of the picture, right inside or right outside of it.</summary>
public static class PlacementManagerPMGUI
{
    public enum ScreenEdgePosition
    {
        TopLeft = 0,
        TopRight = 1,
        BottomLeft = 2,
        BottomRight = 3,
        Top = 4,
        Bottom = 5,
        Left = 6,
        Right = 7,
        None = 999,
    }

    public static Camera Cam => DragObserverPMGUI.Instance?.Cam ?? Camera.Main!;

    /// <summary>As the window is now.</summary>
    public static Vector2 ScreenWorldSize => new Vector2(Cam.Aspect, 1) * 2 * Cam.HalfHeight;

    public static Vector2 GetRelativeDirection(ScreenEdgePosition edge) => edge switch
    {
        ScreenEdgePosition.TopLeft => new(-1, 1),
        ScreenEdgePosition.TopRight => new(1, 1),
        ScreenEdgePosition.BottomLeft => new(-1, -1),
        ScreenEdgePosition.BottomRight => new(1, -1),
        ScreenEdgePosition.Top => new(0, 1),
        ScreenEdgePosition.Bottom => new(0, -1),
        ScreenEdgePosition.Left => new(-1, 0),
        ScreenEdgePosition.Right => new(1, 0),
        _ => Vector2.Zero
    };

    public static ScreenEdgePosition GetOppositeEdge(ScreenEdgePosition edge) =>
        Enum.GetValues<ScreenEdgePosition>().First(other => GetRelativeDirection(other) == -GetRelativeDirection(edge));

    /// <summary>What edges are counted from: the camera, or the parent of the thing, which lies where the camera is.</summary>
    public static Vector3 CalculateBasePosition(bool localPosition) => localPosition ? Vector3.Zero : Cam.Transform.Position;

    /// <summary>From the camera's own space into the world.</summary>
    public static Vector3 TransformPoint(Vector3 localPosition) => Cam.Transform.PointToWorld(localPosition);

    /// <summary>The same along one axis, for the middle of the thing.</summary>
    /// <param name="originPosition">Counts where the direction has no say.</param>
    /// <param name="margin">To the edge.</param>
    /// <param name="size">Of the thing.</param>
    /// <param name="screenWorldSize">Half of the picture, in units of the world.</param>
    /// <param name="axis">0: x; 1: y.</param>
    /// <param name="direction">Towards the edge.</param>
    /// <param name="localPosition">See <see cref="CalculateBasePosition"/>.</param>
    /// <param name="insideScreen">False: right beyond the edge.</param>
    public static float SetupAxisPlacement(
        Vector3 originPosition, Vector2 margin, Vector3 size, float screenWorldSize, int axis, Vector2 direction, bool localPosition, bool insideScreen)
    {
        if (direction[axis] == 0)
            return originPosition[axis];

        float room = margin[axis] + size[axis] / 2;
        return CalculateBasePosition(localPosition)[axis] + (screenWorldSize + (insideScreen ? -room : room)) * direction[axis];
    }

    /// <summary>Where the thing has to be; nothing is moved.</summary>
    /// <param name="screenEdgePosition">None: it stays where it is.</param>
    /// <param name="transform">Of the thing.</param>
    /// <param name="originPosition">Counts along the edge.</param>
    /// <param name="bounds">How much room it takes.</param>
    /// <param name="margin">To the edge.</param>
    /// <param name="localPosition">The answer is meant for its parent, which lies where the camera is.</param>
    /// <param name="insideScreen">False: right beyond the edge.</param>
    public static Vector3 GetScreenEdgePosition(
        ScreenEdgePosition screenEdgePosition, Transform transform, Vector3 originPosition, Bounds bounds, Vector2 margin, bool localPosition, bool insideScreen)
    {
        var direction = GetRelativeDirection(screenEdgePosition);
        var offset = transform.Position - bounds.Centre; // the middle of the thing counts, not its pivot
        var half = ScreenWorldSize / 2;
        float Place(int axis) =>
            SetupAxisPlacement(originPosition, margin, bounds.Size, half[axis], axis, direction, localPosition, insideScreen)
            + (direction[axis] == 0 ? 0 : offset[axis]);
        return new Vector3(Place(0), Place(1), originPosition.Z);
    }

    /// <summary>Moves it there, inside the picture.</summary>
    public static Vector3 SetScreenEdgePosition(ScreenEdgePosition screenEdgePosition, Transform transform, Bounds bounds, Vector2 margin, bool localPosition)
    {
        var origin = localPosition ? transform.LocalPosition : transform.Position;
        var place = GetScreenEdgePosition(screenEdgePosition, transform, origin, bounds, margin, localPosition, insideScreen: true);
        if (localPosition)
            transform.LocalPosition = place;
        else
            transform.Position = place;

        return place;
    }
}
