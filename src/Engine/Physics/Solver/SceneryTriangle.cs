using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>
/// A triangle of scenery whose edges belong to it. The library's own test misses rays that meet an edge exactly, so that wheels
/// would drop through tidy road meshes.
/// </summary>
internal sealed class SceneryTriangle(PhysicsShape shape, TriangleMesh mesh, int index) : TriangleShape(mesh, index), IPiece
{
    /// <summary>Share of the triangle by which rounding may miss an edge, far from the middle of a large mesh.</summary>
    private const float edge = 2e-4f;

    public PhysicsShape Shape { get; } = shape;

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        ref readonly var triangle = ref Mesh.Indices[Index];
        normal = triangle.Normal;
        lambda = 0;
        float approach = JVector.Dot(direction, normal);
        if (approach < -1e-9f)
        {
            lambda = JVector.Dot(Mesh.Vertices[triangle.IndexA] - origin, normal) / approach;
            var (second, third) = SharesAt(origin + lambda * direction);
            if (lambda >= 0 && second >= -edge && third >= -edge && second + third <= 1 + edge)
                return true;
        }

        normal = default;
        return false;
    }

    /// <summary>How much the second and the third corner count at a point of the triangle; the first has the rest.</summary>
    public (float Second, float Third) SharesAt(JVector point)
    {
        ref readonly var triangle = ref Mesh.Indices[Index];
        var corner = Mesh.Vertices[triangle.IndexA];
        var toSecond = Mesh.Vertices[triangle.IndexB] - corner;
        var toThird = Mesh.Vertices[triangle.IndexC] - corner;
        var toPoint = point - corner;
        float secondSquare = toSecond.LengthSquared(), thirdSquare = toThird.LengthSquared();
        float across = JVector.Dot(toSecond, toThird);
        float alongSecond = JVector.Dot(toPoint, toSecond), alongThird = JVector.Dot(toPoint, toThird);
        float scale = 1 / (secondSquare * thirdSquare - across * across);
        return (
            (thirdSquare * alongSecond - across * alongThird) * scale,
            (secondSquare * alongThird - across * alongSecond) * scale);
    }
}
