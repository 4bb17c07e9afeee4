using SkiaSharp;

namespace Kerbline.Engine.Drawing;

/// <summary>A flat shape cut into triangles, so that it can become part of a mesh.</summary>
/// <param name="Corners">y upwards.</param>
/// <param name="Triangles">Three numbers of corners each, clockwise.</param>
internal sealed record FlatShape(Vector2[] Corners, int[] Triangles)
{
    /// <param name="path">y downwards, as the drawing library keeps it.</param>
    /// <param name="scale">From its units to the shape's.</param>
    /// <param name="leeway">How far straight pieces may lie beside a curve, in the path's units.</param>
    public static FlatShape Cut(SKPath path, float scale, float leeway)
    {
        // Strokes of a letter may lie over each other; now every line divides inside from outside.
        using var plain = path.Simplify();
        var rings = Rings(plain ?? path, leeway);
        var depths = rings.ConvertAll(ring => rings.Count(other => other != ring && Holds(other, ring[0])));
        var corners = new List<Vector2>();
        var triangles = new List<int>();
        for (int i = 0; i < rings.Count; i++)
        {
            if (depths[i] % 2 != 0)
                continue;

            var holes = new List<List<Vector2>>();
            for (int j = 0; j < rings.Count; j++)
            {
                if (depths[j] == depths[i] + 1 && Holds(rings[i], rings[j][0]))
                    holes.Add(Turned(rings[j], clockwise: false));
            }

            var outline = Turned(rings[i], clockwise: true);
            Open(outline, holes);
            Clip(outline, corners.Count, triangles);
            corners.AddRange(outline);
        }

        return new FlatShape([.. corners.Select(corner => corner * scale)], [.. triangles]);
    }

    private static List<List<Vector2>> Rings(SKPath path, float leeway)
    {
        var rings = new List<List<Vector2>>();
        var points = new SKPoint[4];
        using var steps = path.CreateRawIterator();
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            if (verb == SKPathVerb.Move)
                rings.Add([At(points[0])]);
            else if (verb != SKPathVerb.Close)
                AddCurve(rings[^1], verb, points, leeway);
        }

        foreach (var ring in rings)
        {
            // Never two neighbours, so that a bend stays one.
            for (int i = ring.Count - 1; i >= 0 && ring.Count > 3; i--)
            {
                Vector2 before = ring[(i + ring.Count - 1) % ring.Count], after = ring[(i + 1) % ring.Count];
                if (MathF.Abs(Side(before, after, ring[i])) <= leeway * Vector2.Distance(before, after))
                    ring.RemoveAt(i--);
            }
        }

        rings.RemoveAll(ring => ring.Count < 3);
        return rings;
    }

    private static void AddCurve(List<Vector2> ring, SKPathVerb verb, SKPoint[] points, float leeway)
    {
        Vector2 a = At(points[0]), b = At(points[1]), c = At(points[2]), d = At(points[3]);
        if (verb == SKPathVerb.Line)
        {
            ring.Add(b);
            return;
        }

        if (verb != SKPathVerb.Cubic)
            (b, c, d) = (Vector2.Lerp(a, b, 2 / 3f), Vector2.Lerp(c, b, 2 / 3f), c);

        float bend = MathF.Max((a - 2 * b + c).Length(), (b - 2 * c + d).Length());
        int count = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(0.75f * bend / leeway)));
        for (int i = 1; i <= count; i++)
        {
            float t = (float)i / count, rest = 1 - t;
            ring.Add(rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d);
        }
    }

    private static Vector2 At(SKPoint point) => new(point.X, -point.Y);

    private static bool Holds(List<Vector2> ring, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0, j = ring.Count - 1; i < ring.Count; j = i++)
        {
            if (ring[i].Y > point.Y != ring[j].Y > point.Y &&
                point.X < ring[i].X + (point.Y - ring[i].Y) / (ring[j].Y - ring[i].Y) * (ring[j].X - ring[i].X))
                isInside = !isInside;
        }

        return isInside;
    }

    private static List<Vector2> Turned(List<Vector2> ring, bool clockwise)
    {
        float area = 0;
        for (int i = 0, j = ring.Count - 1; i < ring.Count; j = i++)
            area += Cross(ring[j], ring[i]);

        return area < 0 == clockwise ? [.. ring] : [.. Enumerable.Reverse(ring)];
    }

    /// <summary>Joins each hole to the outline by a cut, so that one line goes round all of it.</summary>
    private static void Open(List<Vector2> outline, List<List<Vector2>> holes)
    {
        foreach (var hole in holes.OrderByDescending(hole => hole.Max(corner => corner.X)))
        {
            int start = hole.IndexOf(hole.MaxBy(corner => corner.X));
            var from = hole[start];
            int end = Enumerable.Range(0, outline.Count)
                .OrderBy(i => Vector2.DistanceSquared(outline[i], from))
                .First(i => holes.Append(outline).All(ring => !Meets(ring, from, outline[i])));
            outline.InsertRange(end + 1, [.. hole[start..], .. hole[..start], from, outline[end]]);
        }
    }

    private static bool Meets(List<Vector2> ring, Vector2 from, Vector2 to)
    {
        for (int i = 0, j = ring.Count - 1; i < ring.Count; j = i++)
        {
            Vector2 a = ring[j], b = ring[i];
            if (a != from && b != from && a != to && b != to &&
                Side(a, b, from) > 0 != Side(a, b, to) > 0 && Side(from, to, a) > 0 != Side(from, to, b) > 0)
                return true;
        }

        return false;
    }

    /// <summary>Takes one ear after another off the outline.</summary>
    private static void Clip(List<Vector2> outline, int first, List<int> triangles)
    {
        var left = Enumerable.Range(0, outline.Count).ToList();
        while (left.Count > 2)
        {
            int ear = 0;
            while (ear < left.Count - 1 && !IsEar(ear)) ear++; // flat rests have none, and any will do
            triangles.AddRange([first + left[Before(ear)], first + left[ear], first + left[After(ear)]]);
            left.RemoveAt(ear);
        }

        int Before(int i) => (i + left.Count - 1) % left.Count;

        int After(int i) => (i + 1) % left.Count;

        bool IsEar(int i)
        {
            Vector2 a = outline[left[Before(i)]], b = outline[left[i]], c = outline[left[After(i)]];
            return Side(a, b, c) < 0 && !left.Exists(other =>
            {
                var point = outline[other];
                return point != a && point != b && point != c && Side(a, b, point) <= 0 && Side(b, c, point) <= 0 && Side(c, a, point) <= 0;
            });
        }
    }

    /// <summary>Above 0: the point lies to the left of the line.</summary>
    private static float Side(Vector2 from, Vector2 to, Vector2 point) => Cross(to - from, point - from);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
