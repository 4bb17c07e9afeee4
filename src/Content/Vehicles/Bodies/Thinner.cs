using System.Runtime.InteropServices;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// Takes out points that cuts have left in flat places or in the middle of straight edges: the picture stays the same with
/// a third fewer triangles.
/// </summary>
internal sealed class Thinner
{
    /// <summary>Cosine of the largest bend that counts as flat.</summary>
    private const float Flat = 0.9996f;

    /// <summary>Cosine between normals that shade alike.</summary>
    private const float Alike = 0.985f;

    private readonly Facet[] facets;
    private readonly (int A, int B, int C)[] corners;
    private readonly Vector3[] normals;
    private readonly int[] looks;
    private readonly bool[] gone;
    private readonly bool[] isWaiting;
    private readonly List<Vector3> points;
    private readonly List<int>[] around;
    private readonly List<(int Point, int First, int Second)> neighbours = [];

    private Thinner(List<Facet> source)
    {
        facets = [.. source];
        corners = new (int, int, int)[facets.Length];
        gone = new bool[facets.Length];
        var index = new PointIndex();
        points = index.Points;
        for (int i = 0; i < facets.Length; i++)
            corners[i] = (index.Of(facets[i].A.Position), index.Of(facets[i].B.Position), index.Of(facets[i].C.Position));

        normals = new Vector3[facets.Length];
        looks = new int[facets.Length];
        var known = new Dictionary<(Finish, Zone), int>();
        for (int i = 0; i < facets.Length; i++)
        {
            normals[i] = Normal(i);
            var look = (facets[i].Finish, facets[i].Zone);
            if (!known.TryGetValue(look, out looks[i])) known[look] = looks[i] = known.Count;
        }

        isWaiting = new bool[points.Count];
        Array.Fill(isWaiting, true);
        around = new List<int>[points.Count];
        for (int i = 0; i < around.Length; i++) around[i] = new List<int>(8);
        for (int i = 0; i < facets.Length; i++)
        {
            around[corners[i].A].Add(i);
            around[corners[i].B].Add(i);
            around[corners[i].C].Add(i);
        }
    }

    public static List<Facet> Thin(List<Facet> facets)
    {
        var thinner = new Thinner(facets);
        for (int pass = 0; pass < 6; pass++)
        {
            int removed = 0;
            for (int point = 0; point < thinner.points.Count; point++)
            {
                if (!thinner.isWaiting[point]) continue;
                thinner.isWaiting[point] = false;
                if (thinner.TryRemove(point)) removed++;
            }

            if (removed < 15) break;
        }

        return [.. thinner.facets.Where((_, i) => !thinner.gone[i])];
    }

    private bool TryRemove(int point)
    {
        var own = around[point];
        if (own.Count < 2 || !FindNeighbours(point)) return false;

        // Edges that carry a shape, a colour or the rim of the surface.
        int first = -1, second = -1, edges = 0;
        foreach (var neighbour in neighbours)
        {
            if (!IsEdge(point, neighbour.First, neighbour.Second)) continue;
            // Rims stay: what they touch could gape. At the centre line the other half changes alike.
            if (neighbour.Second < 0 && points[point].X > 1e-5f) return false;
            if (++edges > 2) return false;
            if (first < 0) first = neighbour.Point;
            else second = neighbour.Point;
        }

        if (edges == 1) return false;
        if (edges == 0)
        {
            neighbours.Sort((a, b) => Vector3.DistanceSquared(points[a.Point], points[point])
                .CompareTo(Vector3.DistanceSquared(points[b.Point], points[point])));
            foreach (var neighbour in neighbours)
            {
                if (TryMerge(point, neighbour.Point)) return true;
            }

            return false;
        }

        Vector3 a = Vector3.Normalize(points[first] - points[point]), b = Vector3.Normalize(points[second] - points[point]);
        return Vector3.Dot(a, b) < -0.99999f && (TryMerge(point, first) || TryMerge(point, second));
    }

    /// <summary>False when more than two triangles meet at an edge.</summary>
    private bool FindNeighbours(int point)
    {
        neighbours.Clear();
        foreach (int facet in around[point])
        {
            var (a, b, c) = corners[facet];
            if (a != point && !Enter(a, facet) || b != point && !Enter(b, facet) || c != point && !Enter(c, facet)) return false;
        }

        return true;

        bool Enter(int other, int facet)
        {
            foreach (ref var known in CollectionsMarshal.AsSpan(neighbours))
            {
                if (known.Point != other) continue;
                if (known.Second >= 0) return false;
                known.Second = facet;
                return true;
            }

            neighbours.Add((other, facet, -1));
            return true;
        }
    }

    private bool IsEdge(int point, int first, int second)
    {
        if (second < 0) return true;
        return looks[first] != looks[second] || Vector3.Dot(normals[first], normals[second]) < Flat ||
            Vector3.Dot(At(first, point).Normal, At(second, point).Normal) < Alike;
    }

    /// <summary>Moves a point onto a neighbour when no triangle turns over or becomes a sliver.</summary>
    private bool TryMerge(int point, int target)
    {
        foreach (int facet in around[point])
        {
            var (a, b, c) = corners[facet];
            if (a == target || b == target || c == target) continue;
            Vector3 from = points[a == point ? target : a], to = points[b == point ? target : b], third = points[c == point ? target : c];
            var cross = Vector3.Cross(to - from, third - from);
            float area = cross.Length();
            float longest = MathF.Max(Vector3.DistanceSquared(from, to),
                MathF.Max(Vector3.DistanceSquared(to, third), Vector3.DistanceSquared(third, from)));
            if (area < longest * 0.004f || Vector3.Dot(cross / area, normals[facet]) < Flat) return false;
        }

        foreach (int facet in around[point])
        {
            var (a, b, c) = corners[facet];
            if (a == target || b == target || c == target)
            {
                gone[facet] = true;
                if (a != point) around[a].Remove(facet);
                if (b != point) around[b].Remove(facet);
                if (c != point) around[c].Remove(facet);
                continue;
            }

            At(facet, point) = new Corner(points[target], NormalFor(facet, point, target));
            corners[facet] = (a == point ? target : a, b == point ? target : b, c == point ? target : c);
            normals[facet] = Normal(facet);
            around[target].Add(facet);
        }

        foreach (var neighbour in neighbours) isWaiting[neighbour.Point] = true;
        around[point].Clear();
        return true;
    }

    /// <summary>Among the normals at the target, the one that continues the old shading best.</summary>
    private Vector3 NormalFor(int facet, int point, int target)
    {
        var old = At(facet, point).Normal;
        Vector3 best = old;
        float nearest = -2;
        foreach (int list in (ReadOnlySpan<int>)[point, target])
        {
            foreach (int other in around[list])
            {
                var (a, b, c) = corners[other];
                if (a != target && b != target && c != target) continue;
                var normal = At(other, target).Normal;
                float alike = Vector3.Dot(normal, old);
                if (alike > nearest) (best, nearest) = (normal, alike);
            }
        }

        return best;
    }

    private ref Corner At(int facet, int point)
    {
        ref var found = ref facets[facet];
        var (a, b, _) = corners[facet];
        if (a == point) return ref found.A;
        return ref b == point ? ref found.B : ref found.C;
    }

    private Vector3 Normal(int facet)
    {
        var (a, b, c) = corners[facet];
        return Vector3.Normalize(Vector3.Cross(points[b] - points[a], points[c] - points[a]));
    }
}
