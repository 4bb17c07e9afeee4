namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A polygon on a body, in the coordinates of its <see cref="View"/>. Bends may go both ways.</summary>
internal sealed class Outline
{
    private readonly Vector2[] points;

    private Outline(Vector2[] points) => this.points = points;

    /// <param name="pairs">Corner points in order, either way round.</param>
    public static Outline Of(params ReadOnlySpan<double> pairs)
    {
        var points = new Vector2[pairs.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = new((float)pairs[2 * i], (float)pairs[2 * i + 1]);
        return new Outline(points);
    }

    /// <summary>A circle, or any part of one that is closed by its chord.</summary>
    public static Outline Circle(double x, double y, double radius, int sides)
    {
        var points = new Vector2[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / sides);
            points[i] = new((float)(x + radius * cos), (float)(y + radius * sin));
        }

        return new Outline(points);
    }

    /// <summary>A band of equal width along a line of points: one piece for each stretch.</summary>
    public static IEnumerable<Outline> Along(double width, params double[] pairs)
    {
        float half = (float)width / 2;
        for (int i = 0; i + 3 < pairs.Length; i += 2)
        {
            Vector2 from = new((float)pairs[i], (float)pairs[i + 1]), to = new((float)pairs[i + 2], (float)pairs[i + 3]);
            var along = Vector2.Normalize(to - from) * half;
            var side = new Vector2(-along.Y, along.X);
            yield return new Outline([from - along + side, to + along + side, to + along - side, from - along - side]);
        }
    }

    /// <summary>The same line of points with soft bends.</summary>
    public static double[] Soften(double radius, params double[] pairs)
    {
        const int Steps = 3;
        var soft = new List<double> { pairs[0], pairs[1] };
        for (int i = 2; i + 3 < pairs.Length; i += 2)
        {
            Vector2 corner = At(i), before = At(i - 2) - corner, after = At(i + 2) - corner;
            float cut = MathF.Min((float)radius, MathF.Min(before.Length(), after.Length()) * 0.45f);
            Vector2 from = corner + Vector2.Normalize(before) * cut, to = corner + Vector2.Normalize(after) * cut;
            for (int k = 0; k <= Steps; k++)
            {
                float s = (float)k / Steps;
                var point = from * (1 - s) * (1 - s) + corner * 2 * s * (1 - s) + to * s * s;
                soft.AddRange([point.X, point.Y]);
            }
        }

        soft.AddRange(pairs[^2..]);
        return [.. soft];

        Vector2 At(int i) => new((float)pairs[i], (float)pairs[i + 1]);
    }

    /// <summary>Round ones with half their corners, for distant levels.</summary>
    public Outline Simpler => points.Length < 12 ? this : new Outline([.. points.Where((_, i) => i % 2 == 0)]);

    /// <summary>With soft corners.</summary>
    /// <param name="keepCentre">Those on the centre line stay sharp: there the mirrored half goes on.</param>
    public Outline Rounded(double radius, bool keepCentre, int steps = 3)
    {
        if (radius <= 0) return this;
        var rounded = new List<Vector2>();
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 corner = points[i], before = points[(i + points.Length - 1) % points.Length] - corner,
                after = points[(i + 1) % points.Length] - corner;
            float cut = MathF.Min((float)radius, MathF.Min(before.Length(), after.Length()) * 0.45f);
            if (keepCentre && corner.X <= 0)
            {
                rounded.Add(corner);
                continue;
            }

            Vector2 from = corner + Vector2.Normalize(before) * cut, to = corner + Vector2.Normalize(after) * cut;
            for (int k = 0; k <= steps; k++)
            {
                float s = (float)k / steps;
                rounded.Add(from * (1 - s) * (1 - s) + corner * 2 * s * (1 - s) + to * s * s);
            }
        }

        return new Outline([.. rounded]);
    }

    public Vector2 Min => points.Aggregate(Vector2.Min);

    public Vector2 Max => points.Aggregate(Vector2.Max);

    /// <summary>Convex pieces that fill it, all the same way round.</summary>
    public IEnumerable<Vector2[]> Pieces()
    {
        var rest = points.ToList();
        if (Area(rest) < 0) rest.Reverse();
        if (IsConvex(rest)) return [[.. rest]];

        var pieces = new List<Vector2[]>();
        while (rest.Count > 3)
        {
            int ear = FindEar(rest);
            pieces.Add([rest[(ear + rest.Count - 1) % rest.Count], rest[ear], rest[(ear + 1) % rest.Count]]);
            rest.RemoveAt(ear);
        }

        pieces.Add([.. rest]);
        return pieces;
    }

    private static int FindEar(List<Vector2> rest)
    {
        for (int i = 0; i < rest.Count; i++)
        {
            Vector2 a = rest[(i + rest.Count - 1) % rest.Count], b = rest[i], c = rest[(i + 1) % rest.Count];
            if (Turn(a, b, c) <= 0) continue;
            if (!rest.Any(point => point != a && point != b && point != c &&
                Turn(a, b, point) >= 0 && Turn(b, c, point) >= 0 && Turn(c, a, point) >= 0)) return i;
        }

        return 0;
    }

    private static bool IsConvex(List<Vector2> points)
    {
        for (int i = 0; i < points.Count; i++)
        {
            if (Turn(points[i], points[(i + 1) % points.Count], points[(i + 2) % points.Count]) < -1e-7f) return false;
        }

        return true;
    }

    private static float Area(List<Vector2> points)
    {
        float sum = 0;
        for (int i = 0; i < points.Count; i++) sum += Cross(points[i], points[(i + 1) % points.Count]);
        return sum;
    }

    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => Cross(b - a, c - b);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
