namespace Kerbline.Content.Measures.Routes;

/// <summary>The shortest way forwards between two poses: a circle, a line, a circle.</summary>
internal static class SmoothCurve
{
    private const float Step = 0.4f;

    /// <param name="from">Place of the rear axle.</param>
    /// <param name="to">The same at the end.</param>
    /// <param name="radius">Of both circles.</param>
    /// <returns>Its points from the start on, without it.</returns>
    public static List<PathPoint> Make(Pose from, Pose to, float radius)
    {
        List<PathPoint>? best = null;
        foreach (float first in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float last in (ReadOnlySpan<float>)[-1, 1])
            {
                if (Try(from, to, radius, first, last) is { } found && (best == null || found.Count < best.Count))
                    best = found;
            }
        }

        return best!;
    }

    /// <param name="first">-1: to the left, 1: to the right.</param>
    /// <param name="last">The same for the second circle.</param>
    private static List<PathPoint>? Try(Pose from, Pose to, float radius, float first, float last)
    {
        Vector2 start = from.At + from.Right * (first * radius), end = to.At + to.Right * (last * radius);
        var between = end - start;
        float distance = between.Length();
        float heading = MathF.Atan2(between.X, between.Y);
        if (first != last)
        {
            if (distance < 2 * radius)
                return null;

            heading += first * MathF.Asin(2 * radius / distance);
        }

        float firstTurn = Positive(first * (heading - from.Heading)), lastTurn = Positive(last * (to.Heading - heading));
        float straight = first == last ? distance : MathF.Sqrt(MathF.Max(0, distance * distance - 4 * radius * radius));
        var way = new List<PathPoint>();
        var at = Add(way, from, firstTurn * radius, first / radius);
        at = Add(way, at, straight, 0);
        Add(way, at, lastTurn * radius, last / radius);
        return way;
    }

    private static float Positive(float angle)
    {
        angle %= MathF.Tau;
        if (angle < 0)
            angle += MathF.Tau;

        return angle > MathF.Tau - 1e-3f ? 0 : angle;
    }

    private static Pose Add(List<PathPoint> way, Pose from, float length, float bend)
    {
        int steps = (int)MathF.Ceiling(length / Step);
        for (int i = 1; i <= steps; i++)
            way.Add(new PathPoint(from.Along(length * i / steps, bend), bend, false));

        return steps > 0 ? way[^1].Axle : from;
    }
}
