namespace VirovovIror.Traffic;

/// <summary>The way from one point of a lane or route to the next: straight, or a curve. Shares run from 0 to 1.</summary>
internal readonly struct WayPiece
{
    private readonly Vector3 start, first, second, end;
    private readonly TransitionType shape;

    public WayPiece(TrafficPointData from, TrafficPointData to)
    {
        (start, end, shape) = (from.cachedGlobalPosition, to.cachedGlobalPosition, to.transitionType);
        (first, second) = (to.curvePoint1, to.curvePoint2);
        Length = LengthFrom(0);
    }

    /// <summary>Metres.</summary>
    public float Length { get; }

    public bool IsStraight => shape == TransitionType.Line;

    /// <summary>Below 0 straight back from its start.</summary>
    public Vector3 At(float share) => share < 0 ? start + share * Slope(0) : shape switch
    {
        TransitionType.CurveBezier2 => TrafficUtils.Bezier2(start, end, first, share),
        TransitionType.CurveBezier3 => TrafficUtils.Bezier3(start, end, first, second, share),
        _ => Vector3.Lerp(start, end, share)
    };

    /// <summary>Where it leads to there; as long as the whole piece would be at that pace.</summary>
    public Vector3 Slope(float share)
    {
        share = MathF.Max(share, 0);
        float left = 1 - share;
        return shape switch
        {
            TransitionType.CurveBezier2 => 2 * left * (first - start) + 2 * share * (end - first),
            TransitionType.CurveBezier3 => 3 * left * left * (first - start) + 6 * left * share * (second - first) +
                3 * share * share * (end - second),
            _ => end - start
        };
    }

    /// <summary>Metres from there to its end.</summary>
    public float LengthFrom(float share)
    {
        if (IsStraight)
            return (1 - share) * Vector3.Distance(start, end);

        return (1 - share) / 6 * (Slope(share).Length() + 4 * Slope((1 + share) / 2).Length() + Slope(1).Length());
    }

    /// <summary>The share that lies so many metres further; at most 1.</summary>
    public float Further(float share, float metres)
    {
        float near = MathF.Min(share + metres / Pace(share), 1);
        return MathF.Min(share + metres / Pace((share + near) / 2), 1);
    }

    /// <summary>The share next to a place, looked for around the last one; below 0 or above 1 when the place lies beyond.</summary>
    public float Nearest(Vector3 place, float last)
    {
        float share = last;
        for (int i = 0; i < (IsStraight ? 1 : 2); i++)
        {
            float at = Math.Clamp(share, 0, 1);
            var slope = Slope(at);
            share = at + Vector3.Dot(place - At(at), slope) / MathF.Max(slope.LengthSquared(), 1e-4f);
        }

        return share;
    }

    private float Pace(float share) => MathF.Max(Slope(share).Length(), 0.01f);
}
