using System.Runtime.InteropServices;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// The surface of a body while it is made: triangles that can be cut along projected outlines. The cut edges stay crisp at any
/// distance, and the shading runs on smoothly, because normals are taken over.
/// </summary>
internal sealed class Bodywork
{
    /// <summary>m²; smaller pieces are rounding errors.</summary>
    private const float Speck = 2e-8f;

    private List<Facet> facets = [];

    public IReadOnlyList<Facet> Facets => facets;

    /// <summary>Turns the triangle so that its front looks the way its normals do.</summary>
    public void Add(in Corner a, in Corner b, in Corner c, in Finish finish, Zone zone)
    {
        var facet = new Facet(a, b, c, finish, zone);
        var cross = facet.Cross;
        if (cross.LengthSquared() < Speck * Speck) return;
        if (Vector3.Dot(cross, facet.Facing) < 0) (facet.B, facet.C) = (facet.C, facet.B);
        facets.Add(facet);
    }

    /// <param name="reaches">Which triangles the cut may touch.</param>
    /// <param name="finish">Of the inner part. Null: it is taken out.</param>
    /// <param name="zone">Of the inner part. Null: as before.</param>
    /// <param name="depth">Metres that the inner part is set back, with a wall all round; only for outlines without hollows.</param>
    public void Cut(View view, Outline outline, Predicate<Facet> reaches, Finish? finish, Zone? zone = null, float depth = 0)
    {
        foreach (var piece in outline.Pieces())
        {
            var inside = Cut(view, piece, reaches);
            if (finish is not { } look) continue;
            foreach (ref var facet in CollectionsMarshal.AsSpan(inside))
            {
                facet.Finish = look;
                facet.Zone = zone ?? facet.Zone;
            }

            if (depth != 0)
            {
                // Older cuts may have left points on one side of an edge only; walls must stand nowhere but at the rim.
                inside = Welder.Weld(inside);
                Sink(view, inside, depth);
            }

            facets.AddRange(inside);
        }
    }

    /// <summary>Closes gaps between triangles that were cut differently, and takes out points that carry no shape or colour.</summary>
    public void Tidy()
    {
        facets = Welder.Weld(facets);
        facets = Thinner.Thin(facets);
    }

    /// <summary>Adds the left half. Lamps of the right side become lamps of the left one.</summary>
    /// <param name="keepOriginal">False: the left half takes the place of the right one.</param>
    public void Mirror(bool keepOriginal = true)
    {
        int count = facets.Count;
        if (keepOriginal) facets.EnsureCapacity(2 * count);
        for (int i = 0; i < count; i++)
        {
            var facet = facets[i];
            var finish = facet.Finish.Channel == VehicleLamps.Right ? facet.Finish with { Channel = VehicleLamps.Left } : facet.Finish;
            var mirrored = new Facet(facet.A.Mirrored, facet.C.Mirrored, facet.B.Mirrored, finish, facet.Zone);
            if (keepOriginal) facets.Add(mirrored);
            else facets[i] = mirrored;
        }
    }

    public void Append(Bodywork other) => facets.AddRange(other.facets);

    public void Repaint(Predicate<Facet> match, Finish finish)
    {
        foreach (ref var facet in CollectionsMarshal.AsSpan(facets))
        {
            if (match(facet)) facet.Finish = finish;
        }
    }

    /// <summary>Corners of all glass that looks ahead, three for each triangle.</summary>
    public Vector3[] FindWindscreen() => [.. facets.Where(facet => facet.Zone == Zone.Glass && Vector3.Normalize(facet.Facing).Z > 0.35f)
        .SelectMany(facet => new[] { facet.A.Position, facet.B.Position, facet.C.Position })];

    /// <summary>Writes either the glass or all the rest.</summary>
    public void WriteTo(MeshBuilder builder, bool glass)
    {
        foreach (var facet in facets)
        {
            if (facet.Zone == Zone.Glass != glass) continue;
            builder.Triangle(Write(facet.A), Write(facet.B), Write(facet.C));

            int Write(in Corner corner) => builder.Vertex(new Vertex(corner.Position, corner.Normal, facet.Finish));
        }
    }

    /// <summary>Takes the part inside a convex outline out and returns it.</summary>
    private List<Facet> Cut(View view, Vector2[] outline, Predicate<Facet> reaches)
    {
        Vector2 min = outline.Aggregate(Vector2.Min), max = outline.Aggregate(Vector2.Max);
        var inside = new List<Facet>();
        List<Facet> outside = [];
        List<int> touched = [];
        List<Corner> rest = [], next = [], off = [];
        for (int i = 0; i < facets.Count; i++)
        {
            ref var facet = ref CollectionsMarshal.AsSpan(facets)[i];
            Vector2 a = Project(facet.A.Position, view), b = Project(facet.B.Position, view), c = Project(facet.C.Position, view);
            Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
            if (low.X >= max.X || low.Y >= max.Y || high.X <= min.X || high.Y <= min.Y || facet.Zone == Zone.Trim || !reaches(facet))
                continue;

            int mark = outside.Count, before = inside.Count;
            rest.Clear();
            rest.AddRange([facet.A, facet.B, facet.C]);
            for (int k = 0; k < outline.Length && rest.Count > 2; k++)
            {
                Split(view, rest, outline[k], outline[(k + 1) % outline.Length], next, off);
                Emit(outside, off, facet);
                (rest, next) = (next, rest);
            }

            Emit(inside, rest, facet);
            if (inside.Count > before) touched.Add(i);
            // Else nothing lies inside: the pieces together are the old triangle.
            else outside.RemoveRange(mark, outside.Count - mark);
        }

        Replace(touched, outside);
        return inside;
    }

    /// <summary>Puts others in the place of the triangles with these numbers, which rise.</summary>
    private void Replace(List<int> old, List<Facet> others)
    {
        int used = Math.Min(old.Count, others.Count);
        for (int i = 0; i < used; i++) facets[old[i]] = others[i];
        for (int i = old.Count - 1; i >= used; i--)
        {
            facets[old[i]] = facets[^1];
            facets.RemoveAt(facets.Count - 1);
        }

        facets.AddRange(CollectionsMarshal.AsSpan(others)[used..]);
    }

    /// <summary>Parts a polygon along a line; its left side is the inner one.</summary>
    private static void Split(View view, List<Corner> polygon, Vector2 from, Vector2 to, List<Corner> inner, List<Corner> outer)
    {
        inner.Clear();
        outer.Clear();
        var along = Vector2.Normalize(to - from);
        for (int i = 0; i < polygon.Count; i++)
        {
            Corner here = polygon[i], there = polygon[(i + 1) % polygon.Count];
            float a = Side(here), b = Side(there);
            if (a >= 0) inner.Add(here);
            if (a <= 0) outer.Add(here);
            if (a * b >= 0) continue;

            // Always from the same end, so that both neighbours of an edge get exactly the same point.
            bool swap = Before(there.Position, here.Position);
            var cut = swap ? Corner.Between(there, here, b / (b - a)) : Corner.Between(here, there, a / (a - b));
            inner.Add(cut);
            outer.Add(cut);
        }

        float Side(in Corner corner)
        {
            var way = Project(corner.Position, view) - from;
            float side = along.X * way.Y - along.Y * way.X;
            return MathF.Abs(side) < 3e-5f ? 0 : side;
        }
    }

    private static bool Before(Vector3 a, Vector3 b) => a.X != b.X ? a.X < b.X : a.Y != b.Y ? a.Y < b.Y : a.Z < b.Z;

    private static void Emit(List<Facet> list, List<Corner> polygon, in Facet source)
    {
        for (int i = 1; i + 1 < polygon.Count; i++)
        {
            var facet = new Facet(polygon[0], polygon[i], polygon[i + 1], source.Finish, source.Zone);
            if (facet.Cross.LengthSquared() > Speck * Speck) list.Add(facet);
        }
    }

    private void Sink(View view, List<Facet> inside, float depth)
    {
        var edges = new Dictionary<(Vector3, Vector3), Facet>();
        foreach (var facet in inside)
        {
            Count(facet.A, facet.B);
            Count(facet.B, facet.C);
            Count(facet.C, facet.A);

            void Count(in Corner from, in Corner to)
            {
                if (!edges.Remove((to.Position, from.Position))) edges[(from.Position, to.Position)] = facet;
            }
        }

        foreach (var ((from, to), facet) in edges)
        {
            // At the centre line the other half goes on.
            if (from.X < 1e-4f && to.X < 1e-4f) continue;
            var way = Inwards(view, facet) * depth;
            var normal = Vector3.Cross(way, to - from);
            if (normal.LengthSquared() < 1e-14f) continue;
            normal = Vector3.Normalize(normal);
            if (Vector3.Dot(normal, facet.Middle - from) < 0 == depth > 0) normal = -normal;
            Add(new(from, normal), new(to, normal), new(to + way, normal), facet.Finish, Zone.Trim);
            Add(new(from, normal), new(to + way, normal), new(from + way, normal), facet.Finish, Zone.Trim);
        }

        foreach (ref var facet in CollectionsMarshal.AsSpan(inside))
        {
            var way = Inwards(view, facet) * depth;
            facet.A.Position += way;
            facet.B.Position += way;
            facet.C.Position += way;
        }
    }

    private static Vector3 Inwards(View view, in Facet facet) => view switch
    {
        View.Side => new(-1, 0, 0),
        View.Front => new(0, 0, facet.Facing.Z > 0 ? -1 : 1),
        _ => new(0, -1, 0)
    };

    private static Vector2 Project(Vector3 place, View view) => view switch
    {
        View.Side => new(place.Z, place.Y),
        View.Front => new(place.X, place.Y),
        _ => new(place.X, place.Z)
    };
}
