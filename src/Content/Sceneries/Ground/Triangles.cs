namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Cuts an outline without holes into triangles, by cutting off its ears.</summary>
internal static class Triangles
{
    /// <summary>Indexes of corners, anticlockwise like the outline.</summary>
    public static List<(int A, int B, int C)> Of(ReadOnlySpan<Vector2> outline)
    {
        var found = new List<(int, int, int)>(outline.Length);
        Span<int> left = outline.Length <= 256 ? stackalloc int[outline.Length] : new int[outline.Length];
        for (int i = 0; i < left.Length; i++)
            left[i] = i;

        int count = left.Length;
        for (int at = 0, tries = 0; count > 3 && tries < count; tries++, at++)
        {
            int a = left[at % count], b = left[(at + 1) % count], c = left[(at + 2) % count];
            if (!IsEar(outline, left[..count], a, b, c))
                continue;

            found.Add((a, b, c));
            int gone = (at + 1) % count;
            left[(gone + 1)..count].CopyTo(left[gone..]);
            count--;
            tries = -1;
        }

        if (count == 3)
            found.Add((left[0], left[1], left[2]));

        return found;
    }

    private static bool IsEar(ReadOnlySpan<Vector2> outline, ReadOnlySpan<int> left, int a, int b, int c)
    {
        Vector2 p = outline[a], q = outline[b], r = outline[c];
        if (Side(p, q, r) <= 0)
            return false;

        foreach (int other in left)
        {
            var at = outline[other];
            if (at != p && at != q && at != r && Side(p, q, at) >= 0 && Side(q, r, at) >= 0 && Side(r, p, at) >= 0)
                return false;
        }

        return true;
    }

    /// <summary>Above 0: the point lies on the left.</summary>
    private static double Side(Vector2 from, Vector2 to, Vector2 point) =>
        ((double)to.X - from.X) * ((double)point.Y - from.Y) - ((double)to.Y - from.Y) * ((double)point.X - from.X);
}
