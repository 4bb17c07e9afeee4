namespace Kerbline.Content.Sceneries.Blocks;

/// <summary>Sums over the corners of a flat outline, seen from above.</summary>
public static class Polygon
{
    /// <summary>Above 0 when the corners run anticlockwise.</summary>
    public static float Area(ReadOnlySpan<Vector2> corners)
    {
        double sum = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            sum += (double)a.X * b.Y - (double)b.X * a.Y;
        }

        return (float)(sum / 2);
    }

    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                isInside = !isInside;
        }

        return isInside;
    }

    public static float Distance(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < corners.Length; i++)
            nearest = MathF.Min(nearest, Vector2.Distance(point, Nearest(corners[i], corners[(i + 1) % corners.Length], point)));

        return nearest;
    }

    /// <summary>On the line between two points.</summary>
    public static Vector2 Nearest(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        float length = way.LengthSquared();
        return length == 0 ? from : from + way * Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
    }

    /// <summary>Whether two convex outlines share more than an edge.</summary>
    public static bool Overlap(ReadOnlySpan<Vector2> a, ReadOnlySpan<Vector2> b) => !IsParted(a, b) && !IsParted(b, a);

    private static bool IsParted(ReadOnlySpan<Vector2> a, ReadOnlySpan<Vector2> b)
    {
        const float touch = 0.05f;
        for (int i = 0; i < a.Length; i++)
        {
            var edge = Vector2.Normalize(a[(i + 1) % a.Length] - a[i]);
            float nearest = float.MaxValue;
            foreach (var corner in b)
                nearest = MathF.Min(nearest, Vector2.Dot(corner - a[i], new Vector2(edge.Y, -edge.X)));
            if (nearest > -touch)
                return true;
        }

        return false;
    }
}
