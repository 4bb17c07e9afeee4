namespace VirovovIror.Traffic;

/// <summary>The outline of a vehicle on the ground, seen from above: x east, y north.</summary>
/// <param name="Ahead">Length 1.</param>
internal readonly record struct VehicleOutline(Vector2 Middle, Vector2 Ahead, float Length, float Width)
{
    /// <summary>Metres that are surely between two of them; 0 or less when they touch.</summary>
    public float ApartFrom(in VehicleOutline other)
    {
        var way = other.Middle - Middle;
        return MathF.Max(Gap(this, other, way), Gap(other, this, way));
    }

    /// <summary>The widest gap that the first one's own axes show.</summary>
    private static float Gap(in VehicleOutline first, in VehicleOutline second, Vector2 way)
    {
        Vector2 ahead = first.Ahead, right = new(ahead.Y, -ahead.X);
        float along = MathF.Abs(Vector2.Dot(way, ahead)) - first.Length / 2 - second.ReachAlong(ahead);
        float aside = MathF.Abs(Vector2.Dot(way, right)) - first.Width / 2 - second.ReachAlong(right);
        return MathF.Max(along, aside);
    }

    /// <summary>Metres from its middle to its end in that direction.</summary>
    public float ReachAlong(Vector2 axis)
    {
        var right = new Vector2(Ahead.Y, -Ahead.X);
        return MathF.Abs(Vector2.Dot(Ahead, axis)) * Length / 2 + MathF.Abs(Vector2.Dot(right, axis)) * Width / 2;
    }
}
