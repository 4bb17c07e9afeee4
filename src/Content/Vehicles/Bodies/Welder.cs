namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// Splits triangles at corners of others that lie on their edges. Without it single dark pixels sparkle along cuts, where two
/// sides of an edge are rounded differently.
/// </summary>
internal sealed class Welder
{
    private const float Reach = 3e-4f, Cell = 0.1f;

    private readonly PointIndex index = new();
    private readonly Dictionary<(int, int, int), List<int>> near = [];
    private readonly Dictionary<(int, int), int> onEdge = [];
    private readonly HashSet<(int, int)> edges = [];
    private readonly List<Facet> welded = [];

    public static List<Facet> Weld(IReadOnlyList<Facet> facets)
    {
        var welder = new Welder();
        var corners = new (int A, int B, int C)[facets.Count];
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b, c) = corners[i] = (welder.Enter(facets[i].A), welder.Enter(facets[i].B), welder.Enter(facets[i].C));
            welder.edges.Add((a, b));
            welder.edges.Add((b, c));
            welder.edges.Add((c, a));
        }

        for (int i = 0; i < corners.Length; i++) welder.Split(facets[i], corners[i].A, corners[i].B, corners[i].C);
        return welder.welded;
    }

    private int Enter(in Corner corner)
    {
        int known = index.Points.Count, id = index.Of(corner.Position);
        if (id < known) return id;
        var cell = CellOf(corner.Position);
        if (!near.TryGetValue(cell, out var list)) near[cell] = list = [];
        list.Add(id);
        return id;
    }

    /// <param name="open">Bits for the edges AB, BC and CA that neighbours may touch; the others lie inside the old triangle.</param>
    private void Split(Facet facet, int a, int b, int c, int open = 7)
    {
        if (a == b || b == c || c == a) return;
        for (int edge = 0; edge < 3; edge++)
        {
            int point = (open & 1) != 0 ? PointOn(a, b) : -1;
            if (point >= 0 && point != c)
            {
                var middle = At(facet.A, facet.B, point);
                Split(facet with { B = middle }, a, point, c, open & ~2);
                Split(facet with { A = middle }, point, b, c, open & ~4);
                return;
            }

            // The next edge takes the first place.
            (facet.A, facet.B, facet.C) = (facet.B, facet.C, facet.A);
            (a, b, c) = (b, c, a);
            open = open >> 1 | (open & 1) << 2;
        }

        facet.A.Position = index.Points[a];
        facet.B.Position = index.Points[b];
        facet.C.Position = index.Points[c];
        welded.Add(facet);
    }

    private Corner At(in Corner from, in Corner to, int point)
    {
        var place = index.Points[point];
        float share = Vector3.Distance(from.Position, place) / Vector3.Distance(from.Position, to.Position);
        return Corner.Between(from, to, Math.Clamp(share, 0, 1)) with { Position = place };
    }

    /// <summary>The point nearest to the middle of an edge; -1 when it has none.</summary>
    private int PointOn(int a, int b)
    {
        // Where a neighbour has the same edge nothing lies between them.
        if (edges.Contains((b, a))) return -1;
        var key = a < b ? (a, b) : (b, a);
        if (onEdge.TryGetValue(key, out int found)) return found;
        return onEdge[key] = Search(index.Points[key.Item1], index.Points[key.Item2]);
    }

    private int Search(Vector3 from, Vector3 to)
    {
        var along = to - from;
        float length = along.Length();
        if (length < 4 * Reach) return -1;
        along /= length;
        var (lowX, lowY, lowZ) = CellOf(Vector3.Min(from, to) - new Vector3(Reach));
        var (highX, highY, highZ) = CellOf(Vector3.Max(from, to) + new Vector3(Reach));
        int best = -1;
        float inset = 0;
        for (int x = lowX; x <= highX; x++)
        {
            for (int y = lowY; y <= highY; y++)
            {
                for (int z = lowZ; z <= highZ; z++)
                {
                    if (!near.TryGetValue((x, y, z), out var points)) continue;
                    foreach (int point in points)
                    {
                        var way = index.Points[point] - from;
                        float place = Vector3.Dot(way, along), fromEnd = MathF.Min(place, length - place);
                        if (fromEnd < 2 * Reach || fromEnd <= inset) continue;
                        if ((way - along * place).LengthSquared() > Reach * Reach) continue;
                        (best, inset) = (point, fromEnd);
                    }
                }
            }
        }

        return best;
    }

    private static (int, int, int) CellOf(Vector3 point) =>
        ((int)MathF.Floor(point.X / Cell), (int)MathF.Floor(point.Y / Cell), (int)MathF.Floor(point.Z / Cell));
}
