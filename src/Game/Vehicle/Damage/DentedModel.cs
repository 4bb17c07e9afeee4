using Kerbline.Engine.Drawing;

namespace VirovovIror.Vehicles;

/// <summary>
/// The surface of a model, on all levels that one sees from near. It shares its meshes with all others of the kind until the first dent;
/// then it has copies, and gives them back when it is whole again.
/// </summary>
internal sealed class DentedModel(Model model)
{
    /// <summary>Metres from which on nobody sees a dent.</summary>
    private const float farthest = 20;

    /// <summary>Metres by which what casts the shadow gives way farther out: it is coarser, and would darken the dent where it lay before it.</summary>
    private const float shadowMargin = 0.1f;

    private readonly List<(Mesh Whole, Mesh Own)> skins = [];
    private readonly List<Bounds> lines = [];
    private IReadOnlyList<DetailLevel> wholeLevels = [];
    private Mesh? wholeShadow;

    public Transform Transform => model.Transform;

    public bool IsDented => skins.Count > 0;

    /// <summary>Some corner lies within reach of a point.</summary>
    public bool Touches(Vector3 place, float radius)
    {
        if (model.Mesh is not { } mesh || !mesh.Bounds.Expanded(2 * radius).Contains(place))
            return false;

        foreach (ref readonly var vertex in mesh.Vertices)
        {
            if (Vector3.DistanceSquared(vertex.Position, place) < radius * radius)
                return true;
        }

        return false;
    }

    public void Dent(in Press press)
    {
        TakeCopies();
        foreach (var (whole, own) in skins)
        {
            var corners = own.EditVertices()[..own.Vertices.Length];
            Dent(whole.Vertices, corners, own == model.ShadowMesh ? press with { Radius = press.Radius + shadowMargin } : press);
            own.Changed(0..corners.Length);
        }
    }

    /// <summary>Moves everything a share of the way to where it belongs.</summary>
    /// <param name="rest">Metres that nobody sees.</param>
    /// <returns>It is whole again.</returns>
    public bool SpringBack(float share, float rest)
    {
        float off = 0;
        foreach (var (whole, own) in skins)
        {
            var corners = own.EditVertices()[..own.Vertices.Length];
            for (int i = 0; i < corners.Length; i++)
            {
                ref readonly var target = ref whole.Vertices[i];
                ref var corner = ref corners[i];
                if (corner.Position == target.Position)
                    continue;

                corner.Position = Vector3.Lerp(corner.Position, target.Position, share);
                corner.Normal = Vector3.Lerp(corner.Normal, target.Normal, share);
                off = MathF.Max(off, Vector3.DistanceSquared(corner.Position, target.Position));
            }

            own.Changed(0..corners.Length);
        }

        if (off >= rest * rest)
            return false;

        Restore();
        return true;
    }

    /// <summary>At once as new.</summary>
    public void Restore()
    {
        if (!IsDented)
            return;

        (model.Mesh, model.Levels, model.ShadowMesh) = (skins[0].Whole, wholeLevels, wholeShadow);
        skins.Clear();
    }

    private void TakeCopies()
    {
        if (IsDented || model.Mesh is not { } finest)
            return;

        FindLines(finest);
        wholeLevels = model.Levels;
        float seenFrom = MathF.Min(farthest, model.DetailLimit);
        model.Mesh = Own(finest);
        model.Levels = [.. wholeLevels.Select(level => level is { Mesh: { } mesh } && level.From <= seenFrom ? level with { Mesh = Own(mesh) } : level)];
        wholeShadow = model.ShadowMesh;
        if (wholeShadow != null)
            model.ShadowMesh = Own(Divided(wholeShadow));
    }

    private Mesh Own(Mesh whole)
    {
        var own = whole.Copy();
        skins.Add((whole, own));
        return own;
    }

    /// <summary>The same shape with enough corners to give way: its triangles are as large as a door.</summary>
    private static Mesh Divided(Mesh mesh)
    {
        float longest = MathF.Max(0.2f, mesh.Bounds.Size.Z / 30); // metres; a bus would have so many that its first dent stops a picture
        var builder = new MeshBuilder();
        var open = new Stack<(Vertex, Vertex, Vertex)>();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
            open.Push((mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]));

        while (open.TryPop(out var triangle))
        {
            var (a, b, c) = triangle;
            float ab = Vector3.Distance(a.Position, b.Position), bc = Vector3.Distance(b.Position, c.Position), ca = Vector3.Distance(c.Position, a.Position);
            if (ab < bc || ab < ca)
            {
                open.Push((b, c, a)); // the longest side comes first
                continue;
            }

            if (ab <= longest)
            {
                builder.Triangle(builder.Vertex(a), builder.Vertex(b), builder.Vertex(c));
                continue;
            }

            var middle = a with { Position = (a.Position + b.Position) / 2 };
            open.Push((a, middle, c));
            open.Push((middle, b, c));
        }

        return builder.Build(mesh.Name);
    }

    private void Dent(ReadOnlySpan<Vertex> whole, Span<Vertex> corners, in Press press)
    {
        float reach = press.Radius * press.Radius;
        for (int i = 0; i < corners.Length; i++)
        {
            ref var corner = ref corners[i];
            var line = FindLine(whole[i].Position);
            var from = (line is { } stiff ? FarthestCorner(stiff, press.Place) : corner.Position) - press.Place;
            float distance = from.LengthSquared();
            if (distance >= reach)
                continue;

            distance = MathF.Sqrt(distance);
            float share = (press.Radius - distance) / press.Radius;
            if (line == null)
                corner.Normal = Turned(corner.Normal, from / (-MathF.Max(distance, 0.01f) * press.Radius), press.Way);

            corner.Position += press.Way * share + Crumple(line?.Centre ?? whole[i].Position) * press.Noise;
            var off = corner.Position - whole[i].Position;
            if (press.Most > 0 && off.LengthSquared() > press.Most * press.Most)
                corner.Position = whole[i].Position + Vector3.Normalize(off) * press.Most;
        }
    }

    /// <summary>The line of writing at a place. Null: none.</summary>
    private Bounds? FindLine(Vector3 place)
    {
        foreach (var line in lines)
        {
            if (line.Contains(place))
                return line;
        }

        return null;
    }

    /// <summary>
    /// Number plates and other lines of writing are stiff, or letters would sink into what they stand on. They give way only as far as their
    /// farthest corner does, or the surface beside them would cover them.
    /// </summary>
    private static Vector3 FarthestCorner(Bounds line, Vector3 from)
    {
        Vector3 off = line.Centre - from, half = line.Extents;
        return line.Centre + new Vector3(MathF.CopySign(half.X, off.X), MathF.CopySign(half.Y, off.Y), MathF.CopySign(half.Z, off.Z));
    }

    private void FindLines(Mesh mesh)
    {
        var gap = new Vector3(0.3f, 0, 0.3f); // metres; wider than between two words
        var rim = new Vector3(0.2f, 0.06f, 0.2f); // short texts leave much of a plate free at its end
        lines.Clear();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            ref readonly var corner = ref mesh.Vertices[mesh.Indices[i]];
            if (!corner.Finish.Writing)
                continue;

            var line = new Bounds(corner.Position, Vector3.Zero)
                .Including(mesh.Vertices[mesh.Indices[i + 1]].Position).Including(mesh.Vertices[mesh.Indices[i + 2]].Position);
            for (int known = lines.Count - 1; known >= 0; known--)
            {
                if (!lines[known].Overlaps(line with { Size = line.Size + gap }))
                    continue;

                line = line.Including(lines[known]);
                lines.RemoveAt(known);
            }

            lines.Add(line);
        }

        for (int i = 0; i < lines.Count; i++)
            lines[i] = lines[i] with { Size = lines[i].Size + rim };
    }

    /// <summary>How the surface looks after a dent whose depth changes like this.</summary>
    private static Vector3 Turned(Vector3 normal, Vector3 slope, Vector3 way)
    {
        float stretch = MathF.Max(0.2f, 1 + Vector3.Dot(slope, way));
        return Vector3.Normalize(normal - slope * (Vector3.Dot(way, normal) / stretch));
    }

    /// <summary>Up to 1 long, and as if by chance; the same for all corners that lie at one place, for the surface must not tear.</summary>
    private static Vector3 Crumple(Vector3 place)
    {
        const float waves = 31; // radians in a metre
        return new Vector3(
            MathF.Sin(waves * (place.Y + 0.7f * place.Z)), MathF.Sin(waves * (place.Z + 0.6f * place.X)), MathF.Sin(waves * (place.X + 0.8f * place.Y)));
    }
}
