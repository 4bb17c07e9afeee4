using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>
/// The triangles of a mesh, solid from their front. Corners at the same place are joined, whatever drawing made of them, so that
/// wheels and boxes feel one surface.
/// </summary>
internal sealed class MeshForm : ShapeForm
{
    /// <summary>Cosine of the bend, about 25 degrees, up to which neighbours count as one smooth surface.</summary>
    private const float smoothBend = 0.9f;

    private readonly ushort[] partOf = [];
    private readonly int[] firstOfCorner;
    private readonly int[] trianglesOfCorners;

    public MeshForm(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices, ReadOnlySpan<int> parts)
    {
        var corners = new List<JVector>(points.Length);
        var joined = JoinEqual(points, corners);
        var triangles = new List<int>(indices.Length);
        var partOfTriangles = new List<ushort>();
        int part = 0, partEnd = parts.IsEmpty ? indices.Length : parts[0];
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            while (i >= partEnd && part + 1 < parts.Length)
                partEnd += parts[++part];

            int a = joined[indices[i]], b = joined[indices[i + 1]], c = joined[indices[i + 2]];
            if (!HasArea(corners[a], corners[b], corners[c]))
                continue;

            triangles.AddRange([a, b, c]);
            if (parts.Length > 1)
                partOfTriangles.Add((ushort)part);
        }

        partOf = [.. partOfTriangles];
        Triangles = new TriangleMesh([.. corners], triangles.ToArray().AsSpan(), false);
        (firstOfCorner, trianglesOfCorners) = ListTrianglesOfCorners(corners.Count, triangles);
    }

    public TriangleMesh Triangles { get; }

    public int PartOf(int triangle) => partOf.Length == 0 ? 0 : partOf[triangle];

    /// <summary>The normal at a point of a triangle, blended over neighbours that bend only a little: kerbs stay sharp.</summary>
    public JVector SmoothNormal(SceneryTriangle triangle, JVector point)
    {
        ref readonly var corners = ref Triangles.Indices[triangle.Index];
        var (second, third) = triangle.SharesAt(point);
        var normal = (1 - second - third) * CornerNormal(corners.IndexA, corners.Normal)
            + second * CornerNormal(corners.IndexB, corners.Normal)
            + third * CornerNormal(corners.IndexC, corners.Normal);
        return JVector.NormalizeSafe(normal);
    }

    /// <summary>Mean of the triangles round a corner, by their angles there: it does not matter how a square is cut.</summary>
    private JVector CornerNormal(int corner, JVector face)
    {
        var sum = JVector.Zero;
        for (int i = firstOfCorner[corner]; i < firstOfCorner[corner + 1]; i++)
        {
            ref readonly var triangle = ref Triangles.Indices[trianglesOfCorners[i]];
            if (JVector.Dot(triangle.Normal, face) >= smoothBend)
                sum += AngleAt(triangle, corner) * triangle.Normal;
        }

        return JVector.NormalizeSafe(sum);
    }

    private float AngleAt(in TriangleMesh.Triangle triangle, int corner)
    {
        int left = triangle.IndexA == corner ? triangle.IndexB : triangle.IndexA;
        int right = triangle.IndexC == corner ? triangle.IndexB : triangle.IndexC;
        var toLeft = JVector.Normalize(Triangles.Vertices[left] - Triangles.Vertices[corner]);
        var toRight = JVector.Normalize(Triangles.Vertices[right] - Triangles.Vertices[corner]);
        return MathF.Acos(Math.Clamp(JVector.Dot(toLeft, toRight), -1, 1));
    }

    private static int[] JoinEqual(ReadOnlySpan<Vector3> points, List<JVector> corners)
    {
        var joined = new int[points.Length];
        var known = new Dictionary<Vector3, int>(points.Length);
        for (int i = 0; i < points.Length; i++)
        {
            if (!known.TryGetValue(points[i], out joined[i]))
            {
                joined[i] = corners.Count;
                known[points[i]] = corners.Count;
                corners.Add(points[i].ToLibrary());
            }
        }

        return joined;
    }

    private static bool HasArea(JVector a, JVector b, JVector c) => JVector.Cross(b - a, c - a).LengthSquared() > 1e-10f;

    private static (int[] First, int[] Triangles) ListTrianglesOfCorners(int corners, List<int> triangles)
    {
        var first = new int[corners + 1];
        foreach (int corner in triangles)
            first[corner + 1]++;

        for (int i = 0; i < corners; i++)
            first[i + 1] += first[i];

        var next = first[..corners];
        var list = new int[triangles.Count];
        for (int i = 0; i < triangles.Count; i++)
            list[next[triangles[i]]++] = i / 3;

        return (first, list);
    }
}
