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

    /// <summary>Where the thing has to be; nothing is moved.</summary>
    /// <param name="edge">None: it stays where it is.</param>
    /// <param name="transform">Of the thing.</param>
    /// <param name="origin">Counts along the edge.</param>
    /// <param name="bounds">How much room it takes.</param>
    /// <param name="margin">To the edge.</param>
    /// <param name="localPosition">The answer is meant for its parent, which lies where the camera is.</param>
    /// <param name="insideScreen">False: right beyond the edge.</param>
    public static Vector3 GetScreenEdgePosition(
        ScreenEdgePosition edge, Transform transform, Vector3 origin, Bounds bounds, Vector2 margin, bool localPosition, bool insideScreen)
    {
        var direction = GetRelativeDirection(edge);
        var middle = localPosition ? Vector3.Zero : Cam.Transform.Position;
        var offset = transform.Position - bounds.Centre; // the middle of the thing counts, not its pivot
        var half = ScreenWorldSize / 2;
        for (int axis = 0; axis < 2; axis++)
        {
            if (direction[axis] == 0)
                continue;

            float room = margin[axis] + bounds.Size[axis] / 2;
            origin[axis] = middle[axis] + (half[axis] + (insideScreen ? -room : room)) * direction[axis] + offset[axis];
        }

        return origin;
    }
}
