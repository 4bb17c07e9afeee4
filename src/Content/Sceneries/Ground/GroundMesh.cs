using Kerbline.Content.Sceneries.Scene;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Collects the triangles of the ground: what is seen in cells that cameras can leave out, what is solid in larger ones. Usable
/// on any thread until the objects are made.
/// </summary>
internal sealed class GroundMesh(Terrain terrain, bool isWinter)
{
    /// <summary>Metres. Haze is worked out at the corners, so triangles must not be long.</summary>
    private const float SeenCell = 100, FarCell = 150, SolidCell = 180, LongestEdge = 30;

    private readonly MeshCells near = new(SeenCell), far = new(FarCell), small = new(SeenCell);
    private readonly Dictionary<(int, int), MeshBuilder[]> solid = [];

    public Terrain Terrain => terrain;

    public bool IsWinter => isWinter;

    /// <summary>Corners anticlockwise from above.</summary>
    /// <param name="light">Brightness at each corner.</param>
    public void Show(Cover cover, Vector3 a, Vector3 b, Vector3 c, Vector3 light)
    {
        if (isWinter)
            cover = cover.InWinter;
        var builder = Cell((a + b + c) / 3, cover);
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        int first = Corner(a, light.X);
        Corner(b, light.Y);
        Corner(c, light.Z);
        builder.Triangle(first, first + 2, first + 1);

        int Corner(Vector3 at, float brightness) =>
            builder.Vertex(new Vertex(at, normal, cover.Finish) { Daylight = brightness });
    }

    /// <param name="isSoft">It takes the light of level ground, however it lies: as loose snow does.</param>
    public void Show(Cover cover, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4 light, bool isSoft = false)
    {
        if (isWinter)
            cover = cover.InWinter;
        var builder = Cell((a + c) / 2, cover);
        var normal = isSoft ? Vector3.UnitY : Vector3.Normalize(Vector3.Cross(d - b, c - a));
        var (overAb, overBc) = cover == Cover.Paint || cover == Cover.OldPaint ? (Across(a, b, c), Across(b, c, d)) : default;
        int first = Corner(a, light.X, -overAb - overBc);
        Corner(b, light.Y, overAb - overBc);
        Corner(c, light.Z, overAb + overBc);
        Corner(d, light.W, overBc - overAb);
        builder.Triangle(first, first + 2, first + 1);
        builder.Triangle(first, first + 3, first + 2);

        int Corner(Vector3 at, float brightness, Vector2 aside) =>
            builder.Vertex(new Vertex(at, normal, cover.Finish) { Daylight = brightness, Place = aside });
    }

    /// <summary>From the middle of a painted line to its edge, when it runs from the second corner to the third; the shader wants to know.</summary>
    private static Vector2 Across(Vector3 from, Vector3 to, Vector3 next)
    {
        const float widest = 0.4f, slimness = 2.5f;
        Vector2 way = new(to.X - from.X, to.Z - from.Z), line = new(next.X - to.X, next.Z - to.Z);
        return way.Length() < widest && line.Length() > slimness * way.Length() ? way / 2 : Vector2.Zero;
    }

    /// <summary>Corners anticlockwise from above.</summary>
    public void Solid(GroundKind kind, Vector3 a, Vector3 b, Vector3 c)
    {
        var builder = SolidCellAt((a + b + c) / 3)[(int)kind];
        int first = builder.Vertex(new Vertex(a, Vector3.UnitY, default));
        builder.Vertex(new Vertex(b, Vector3.UnitY, default));
        builder.Vertex(new Vertex(c, Vector3.UnitY, default));
        builder.Triangle(first, first + 2, first + 1);
    }

    public void Solid(GroundKind kind, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Solid(kind, a, b, c);
        Solid(kind, a, c, d);
    }

    /// <summary>Covers an area that may have holes, laid on the land.</summary>
    /// <param name="lift">Metres above it.</param>
    public void Fill(Cover cover, Region region, float lift, float cell = LongestEdge) => Fill(_ => cover, region, lift, cell);

    /// <param name="coverAt">Asked in the middle of each piece; under snow of each triangle, for rock shows through where it is steep.</param>
    public void Fill(Func<Vector2, Cover> coverAt, Region region, float lift, float cell)
    {
        var corners = new List<Vector3>();
        foreach (var piece in region.Pieces(cell))
        {
            corners.Clear();
            var middle = Vector2.Zero;
            foreach (var corner in piece)
            {
                corners.Add(new Vector3(corner.X, terrain.HeightAt(corner) + lift, corner.Y));
                middle += corner / piece.Length;
            }

            var cover = coverAt(middle);
            foreach (var (a, b, c) in Triangles.Of(piece))
            {
                if (isWinter)
                    cover = coverAt((piece[a] + piece[b] + piece[c]) / 3);
                Show(cover, corners[a], corners[b], corners[c], new(Light(corners[a]), Light(corners[b]), Light(corners[c])));
                Solid(cover.Kind, corners[a], corners[b], corners[c]);
            }
        }
    }

    /// <summary>Large surfaces are never quite even.</summary>
    private static float Light(Vector3 at) => 0.80f + 0.20f * Landscape.Noise(new Vector2(at.X, at.Z) / 31, 3);

    public IReadOnlyList<CellMeshes> SeenMeshes()
    {
        CellMeshes[] cells = [.. near.Build("Ground"), .. far.Build("Far ground"), .. small.Build("Small things on the ground")];
        System.Threading.Tasks.Parallel.For(0, cells.Length, i =>
        {
            var joined = JoinedGround.Make(cells[i].Near);
            cells[i] = cells[i] with { Near = joined, Far = cells[i].Near == cells[i].Far ? joined : cells[i].Far };
        });
        return cells;
    }

    /// <summary>With a part for each kind of ground.</summary>
    public IEnumerable<(Mesh Mesh, GroundKind[] Kinds)> SolidMeshes()
    {
        foreach (var parts in solid.Values)
        {
            var used = new List<GroundKind>();
            var joined = new MeshBuilder();
            for (int i = 0; i < parts.Length; i++)
            {
                if (parts[i].Indices.Length == 0)
                    continue;

                if (used.Count > 0)
                    joined.NextPart();
                joined.Add(parts[i].Vertices, parts[i].Indices);
                parts[i].Release();
                used.Add((GroundKind)i);
            }

            joined.Tidy();
            yield return (joined.BuildLast("Solid ground"), [.. used]);
        }
    }

    /// <summary>Open land goes into larger squares; manholes, stains and lines in the ice are only seen from near.</summary>
    private MeshBuilder Cell(Vector3 at, Cover cover)
    {
        var place = new Vector2(at.X, at.Z);
        if (cover == Cover.Iron || cover == Cover.Stain || cover == Cover.Frost)
            return small.At(place).Details;

        return (terrain.FromRoad(place) > 60 ? far : near).At(place).Plain;
    }

    private MeshBuilder[] SolidCellAt(Vector3 at)
    {
        var key = ((int)MathF.Floor(at.X / SolidCell), (int)MathF.Floor(at.Z / SolidCell));
        return solid.TryGetValue(key, out var parts) ? parts
            : solid[key] = [.. Enum.GetValues<GroundKind>().Select(_ => new MeshBuilder())];
    }
}
