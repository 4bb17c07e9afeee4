using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using LibraryBox = Jitter2.Collision.Shapes.BoxShape;
using LibraryCapsule = Jitter2.Collision.Shapes.CapsuleShape;

namespace Kerbline.Engine.Physics;

/// <summary>
/// The pure form of a collider, at its place in the collider's own axes but in true metres. Forms never change; a collider that
/// grows gets a new one.
/// </summary>
internal abstract class ShapeForm
{
    /// <summary>Thinner things are no solids for the library.</summary>
    private const float thinnest = 0.001f;

    /// <summary>Nothing that anybody could touch, such as a mesh that is not there yet.</summary>
    public static ShapeForm None { get; } = new NoForm();

    /// <summary>In the collider's own axes.</summary>
    public Vector3 Centre { get; private init; }

    public Quaternion Turn { get; private init; } = Quaternion.Identity;

    public static ShapeForm Box(Vector3 centre, Vector3 size) =>
        new ConvexForm(() => new LibraryBox(Thick(size).ToLibrary())) { Centre = centre };

    public static ShapeForm Ball(Vector3 centre, float radius) =>
        new ConvexForm(() => new SphereShape(Thick(radius))) { Centre = centre };

    /// <param name="length">Over all, round ends included.</param>
    public static ShapeForm Capsule(Vector3 centre, Vector3 axis, float radius, float length)
    {
        radius = Thick(radius);
        float straight = MathF.Max(length - 2 * radius, 0);
        var up = axis.LengthSquared() > 0 ? Vector3.Normalize(axis) : Vector3.UnitY;
        if (up.Y < 0)
            up = -up; // the same rod, and half a turn has no single axis
        return new ConvexForm(() => straight > 0 ? new LibraryCapsule(radius, straight) : new SphereShape(radius))
        {
            Centre = centre,
            Turn = JQuaternion.CreateFromToRotation(JVector.UnitY, up.ToLibrary()).ToEngine()
        };
    }

    /// <summary>The tight skin round the points; round flat ones a thin box.</summary>
    public static ShapeForm Hull(ReadOnlySpan<Vector3> points)
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        var corners = new JVector[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            corners[i] = points[i].ToLibrary();
            min = Vector3.Min(min, points[i]);
            max = Vector3.Max(max, points[i]);
        }

        if (points.Length == 0 || !(max - min).IsFinite())
            return None;

        var size = max - min;
        if (MathF.Min(size.X, MathF.Min(size.Y, size.Z)) < 10 * thinnest)
            return Box((min + max) / 2, size);

        // Only the outermost points count for the library; the fewer there are, the faster it is.
        var cloud = new PointCloudShape(ShapeHelper.SampleHull(corners.AsSpan(), 3));
        return new ConvexForm(cloud.Clone);
    }

    /// <param name="parts">Number of indices of each part; empty: one part.</param>
    public static ShapeForm Mesh(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices, ReadOnlySpan<int> parts = default)
    {
        var mesh = new MeshForm(points, indices, parts);
        return mesh.Triangles.Indices.Length == 0 ? None : mesh;
    }

    private static float Thick(float size) => MathF.Max(MathF.Abs(size), thinnest);

    private static Vector3 Thick(Vector3 size) => Vector3.Max(Vector3.Abs(size), new Vector3(thinnest));

    private sealed class NoForm : ShapeForm;
}
