using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace PM;

/// <summary>What the widgets of the outside layer share: objects and the room that they take.</summary>
public static partial class UtilPMGUI
{
    public static T GetOrAddComponent<T>(SceneObject target) where T : Component, new() => target.GetOrAdd<T>();

    public static bool HasComponentInChildren<T>(SceneObject target) where T : class => target.GetInChildren<T>() != null;

    /// <summary>Its own first.</summary>
    public static T[] GetComponentsInChildrenAndParent<T>(Transform transform) where T : class => [.. transform.Object.GetAllInChildren<T>().Distinct()];

    /// <summary>Asks each object below it anew, so one that lies deeper comes more often: once for each object above it.</summary>
    public static List<T> GetComponentsInChildrenRecursively<T>(Transform transform) where T : class
    {
        List<T> found = [.. transform.Object.GetAllInChildren<T>()];
        for (int i = 0; i < transform.ChildCount; i++)
            found.AddRange(GetComponentsInChildrenRecursively<T>(transform.Child(i)));

        return found;
    }

    /// <summary>As its parent stands.</summary>
    public static void ResetTransform(Transform transform) =>
        (transform.LocalPosition, transform.LocalScale, transform.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);

    /// <summary>With all that hangs below it.</summary>
    public static void MoveToLayer(Transform root, int layer)
    {
        root.Object.Layer = layer;
        for (int i = 0; i < root.ChildCount; i++)
            MoveToLayer(root.Child(i), layer);
    }

    public static Camera? GetCameraWithTag(string tag) => Camera.All.FirstOrDefault(camera => camera.Object.Tag == tag);

    /// <summary>Its form and size; a form that is not known here changes nothing.</summary>
    public static void CopyColliderToObject(Collider? source, SceneObject destination)
    {
        switch (source)
        {
            case BoxShape box:
                var newBox = destination.GetOrAdd<BoxShape>();
                (newBox.Centre, newBox.Size) = (box.Centre, box.Size);
                break;
            case BallShape ball:
                var newBall = destination.GetOrAdd<BallShape>();
                (newBall.Centre, newBall.Radius) = (ball.Centre, ball.Radius);
                break;
            case CapsuleShape rod:
                var newRod = destination.GetOrAdd<CapsuleShape>();
                (newRod.Centre, newRod.Radius, newRod.Length, newRod.Axis) = (rod.Centre, rod.Radius, rod.Length, rod.Axis);
                break;
            default:
                Log.Error("Unsupported collider type");
                break;
        }
    }

    /// <summary>Edges count as inside. Along an axis on which the area is smaller than nothing every point is.</summary>
    public static bool Contains(Rect rect, Vector2 point) =>
        (rect.Width < 0 || point.X >= rect.X && point.X <= rect.X + rect.Width) && (rect.Height < 0 || point.Y >= rect.Y && point.Y <= rect.Y + rect.Height);

    /// <summary>0 counts as positive.</summary>
    public static float Sign(float value) => Sign(value, defaultWhenZero: 1);

    public static float Sign(float value, float defaultWhenZero) => value > 0 ? 1 : value < 0 ? -1 : defaultWhenZero;

    /// <summary>In the world, right before the camera.</summary>
    public static Vector3 TranslatePointerPosition(Camera camera, Vector3 screenPosition) =>
        camera.ScreenToPoint(screenPosition) with { Z = camera.Transform.Position.Z + 1 };

    /// <summary>How much of the world a flat camera sees from left to right; -1 for others.</summary>
    public static float ScreenWorldWidth(Camera? camera)
    {
        if (camera == null)
            Log.Warning("Camera is null");

        return camera is { Flat: true } ? 2 * camera.HalfHeight * Display.Width / Display.Height : -1;
    }

    /// <summary>The longer side has more than 1000 pixels, the shorter one more than 700.</summary>
    public static bool IsScreenHD => Math.Max(Display.Width, Display.Height) > 1000 && Math.Min(Display.Width, Display.Height) > 700;

    /// <summary>Around all models of the object and below it; empty without any.</summary>
    public static Bounds CalculateObjectBounds(SceneObject target) => CalculateObjectBounds(target.GetAllInChildren<Model>());

    public static Bounds CalculateObjectBounds(IReadOnlyList<Model> renderers)
    {
        Bounds? all = null;
        foreach (var model in renderers)
        {
            if (model.Alive()?.Bounds is { } bounds && bounds != default)
                all = all?.Including(bounds) ?? bounds;
        }

        return all ?? default;
    }

    /// <summary>Seen by whoever has switched on marks in the world.</summary>
    public static void DrawRect(Rect rect, Color color, float depth)
    {
        Vector3 low = new(rect.X, rect.Y, depth), high = new(rect.X + rect.Width, rect.Y + rect.Height, depth);
        DebugLines.Line(high, high with { X = low.X }, color);
        DebugLines.Line(high, high with { Y = low.Y }, color);
        DebugLines.Line(low, low with { Y = high.Y }, color);
        DebugLines.Line(low, low with { X = high.X }, color);
    }

    /// <summary>The same for its middle, with a line through it.</summary>
    public static void DrawBounds(Bounds bounds, Color color)
    {
        DrawRect(new Rect(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y), color, bounds.Centre.Z);
        DebugLines.Line(bounds.Min, bounds.Max, color);
    }

    /// <summary>Milliseconds since 1970.</summary>
    public static long TimeStamp() => Clock.Wall.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Two within one moment differ, most likely.</summary>
    public static long CreateUniqueId() => TimeStamp() + System.Random.Shared.Next(1000000);

    public static IEnumerator<Wait> WaitForFrames(int waitFrames) => PMUtils.WaitForFrames(waitFrames);

    /// <summary>Goes on while the game stands.</summary>
    public static IEnumerator<Wait> WaitForSecondsRealTime(float waitSeconds)
    {
        double end = Clock.RealNow + waitSeconds;
        while (Clock.RealNow < end)
            yield return Wait.Frame;
    }
}
