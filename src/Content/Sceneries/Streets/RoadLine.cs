using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>The middle line of a road, seen from above. Distances are metres from its start.</summary>
public sealed class RoadLine
{
    /// <summary>Samples for each piece of a curve.</summary>
    private const int Samples = 64;

    private readonly Vector2[] points;
    private readonly Vector2[] directions;
    private readonly float[] distances;

    private RoadLine(Vector2[] points)
    {
        this.points = points;
        distances = new float[points.Length];
        for (int i = 1; i < points.Length; i++)
            distances[i] = distances[i - 1] + Vector2.Distance(points[i - 1], points[i]);

        directions = new Vector2[points.Length];
        for (int i = 0; i < points.Length; i++)
            directions[i] = Vector2.Normalize(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
    }

    public float Length => distances[^1];

    public bool IsCurved => points.Length > 2;

    public static RoadLine Make(Vector2 from, IReadOnlyList<Vector2> via, Vector2 to)
    {
        if (via.Count == 0)
            return new RoadLine([from, to]);

        var spline = new RoadSpline([Level(from), .. via.Select(Level), Level(to)]);
        int count = (int)(spline.End * Samples);
        var points = new Vector2[count + 1];
        for (int i = 0; i <= count; i++)
        {
            var point = spline.At(spline.End * i / count);
            points[i] = new Vector2(point.X, point.Z);
        }

        return new RoadLine(points);

        static Vector3 Level(Vector2 point) => new(point.X, 0, point.Y);
    }

    public Vector2 At(float distance)
    {
        var (index, share) = Find(distance);
        return Mix(points[index], points[index + 1], share);
    }

    /// <summary>Length 1.</summary>
    public Vector2 Direction(float distance)
    {
        var (index, share) = Find(distance);
        return Vector2.Normalize(Mix(directions[index], directions[index + 1], share));
    }

    /// <param name="side">Metres to the right of the line.</param>
    public Vector2 At(float distance, float side)
    {
        var direction = Direction(distance);
        return At(distance) + new Vector2(direction.Y, -direction.X) * side;
    }

    /// <summary>The library's own may round differently from machine to machine.</summary>
    private static Vector2 Mix(Vector2 from, Vector2 to, float share) => from + (to - from) * share;

    private (int Index, float Share) Find(float distance)
    {
        int index = Array.BinarySearch(distances, distance);
        index = Math.Clamp(index >= 0 ? index : ~index - 1, 0, points.Length - 2);
        return (index, (distance - distances[index]) / (distances[index + 1] - distances[index]));
    }
}
