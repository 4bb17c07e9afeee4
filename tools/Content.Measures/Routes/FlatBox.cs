namespace Kerbline.Content.Measures.Routes;

/// <summary>A turned rectangle, seen from above.</summary>
internal readonly record struct FlatBox(Pose Middle, float Length, float Width)
{
    /// <summary>Radius of the circle round it.</summary>
    public float Reach { get; } = MathF.Sqrt(Length * Length + Width * Width) / 2;

    /// <summary>Touching counts.</summary>
    public bool Overlaps(in FlatBox other)
    {
        var way = other.Middle.At - Middle.At;
        float reach = Reach + other.Reach;
        return way.LengthSquared() <= reach * reach && !Parts(this, other, way) && !Parts(other, this, way);
    }

    /// <summary>One of the first box's axes shows a gap between them.</summary>
    private static bool Parts(in FlatBox first, in FlatBox second, Vector2 way)
    {
        Vector2 otherAhead = second.Middle.Ahead, otherRight = second.Middle.Right;
        return Parts(first.Middle.Ahead, first.Length / 2, second) || Parts(first.Middle.Right, first.Width / 2, second);

        bool Parts(Vector2 axis, float own, in FlatBox box) => MathF.Abs(Vector2.Dot(way, axis)) > own
            + MathF.Abs(Vector2.Dot(otherAhead, axis)) * box.Length / 2
            + MathF.Abs(Vector2.Dot(otherRight, axis)) * box.Width / 2;
    }
}
