namespace Kerbline.Engine.Drawing;

/// <summary>Takes a piece out of a mesh, such as a part that can fall off. Works on any thread.</summary>
/// <param name="box">Holds the piece; triangles on its sides are cut through.</param>
/// <param name="belongs">Which surfaces come along.</param>
/// <param name="origin">Of the piece: its corners count from there.</param>
public sealed class MeshCutter(Bounds box, Predicate<Finish> belongs, Vector3 origin)
{
    /// <summary>Metres by which <see cref="Under"/> is set back.</summary>
    private const float underDepth = 0.08f;

    private readonly List<Vertex> inner = [], outer = [], next = [];
    private Bounds whole;

    /// <summary>What shows where the piece has been, set back a little, and nowhere beyond the mesh. Null: nothing.</summary>
    public Finish? Under { get; init; }

    /// <summary>Surfaces that something lies below. What is thin, such as a pipe, would come out on its other side.</summary>
    public Predicate<Finish> Covers { get; init; } = _ => true;

    /// <returns>The piece, and the mesh without it. Both have the parts of the mesh.</returns>
    public (Mesh Piece, Mesh Left) Cut(Mesh mesh)
    {
        var made = mesh.Made;
        whole = mesh.Bounds;
        MeshBuilder piece = new(), rest = new();
        foreach (ref readonly var vertex in made.Vertices)
            rest.Vertex(vertex);

        for (int part = 0; part <= made.PartCount; part++)
        {
            if (part > 0 && part < made.PartCount)
            {
                piece.NextPart();
                rest.NextPart();
            }

            var (start, count) = part < made.PartCount ? made.Part(part) : made.Letters;
            for (int i = start; i + 2 < start + count; i += 3)
            {
                var (a, b, c) = (made.Indices[i], made.Indices[i + 1], made.Indices[i + 2]);
                if (Reaches(made.Vertices[a], made.Vertices[b], made.Vertices[c]))
                    Share([made.Vertices[a], made.Vertices[b], made.Vertices[c]], piece, rest);
                else
                    rest.Triangle(a, b, c);
            }
        }

        piece.Tidy();
        return (piece.Build($"{mesh.Name}, piece"), rest.Build(mesh.Name));
    }

    private bool Reaches(in Vertex a, in Vertex b, in Vertex c)
    {
        Vector3 low = Vector3.Min(a.Position, Vector3.Min(b.Position, c.Position)), high = Vector3.Max(a.Position, Vector3.Max(b.Position, c.Position));
        bool isApart = low.X >= box.Max.X || low.Y >= box.Max.Y || low.Z >= box.Max.Z
            || high.X <= box.Min.X || high.Y <= box.Min.Y || high.Z <= box.Min.Z;
        return !isApart && belongs(c.Finish);
    }

    private void Share(ReadOnlySpan<Vertex> triangle, MeshBuilder piece, MeshBuilder rest)
    {
        inner.Clear();
        inner.AddRange(triangle);
        for (int axis = 0; axis < 3 && inner.Count > 0; axis++)
        {
            Split(rest, axis, box.Min[axis], 1);
            Split(rest, axis, box.Max[axis], -1);
        }

        if (inner.Count == 0)
            return;

        if (Under is { } under && Covers(triangle[2].Finish))
        {
            Write(rest, [.. inner.Select(corner => corner with
            {
                Position = Vector3.Clamp(corner.Position - underDepth * corner.Normal, whole.Min, whole.Max), Finish = under
            })]);
        }

        Write(piece, [.. inner.Select(corner => corner with { Position = corner.Position - origin })]);
    }

    /// <summary>What lies beyond the plane goes to the rest.</summary>
    private void Split(MeshBuilder rest, int axis, float place, int side)
    {
        outer.Clear();
        next.Clear();
        for (int i = 0; i < inner.Count; i++)
        {
            Vertex here = inner[i], there = inner[(i + 1) % inner.Count];
            float from = side * (here.Position[axis] - place), to = side * (there.Position[axis] - place);
            if (from >= 0) next.Add(here);
            if (from <= 0) outer.Add(here);
            if (from * to >= 0) continue;

            float share = from / (from - to);
            var cut = here with
            {
                Position = Vector3.Lerp(here.Position, there.Position, share),
                Normal = Vector3.Lerp(here.Normal, there.Normal, share),
                Place = Vector2.Lerp(here.Place, there.Place, share),
                Daylight = here.Daylight + (there.Daylight - here.Daylight) * share
            };
            next.Add(cut);
            outer.Add(cut);
        }

        Write(rest, [.. outer]);
        inner.Clear();
        inner.AddRange(next);
    }

    private static void Write(MeshBuilder builder, ReadOnlySpan<Vertex> corners)
    {
        if (corners.Length < 3)
            return;

        int first = builder.Vertex(corners[0]);
        for (int i = 1; i < corners.Length; i++)
            builder.Vertex(corners[i]);
        for (int i = 1; i + 1 < corners.Length; i++)
            builder.Triangle(first, first + i, first + i + 1);
    }
}
