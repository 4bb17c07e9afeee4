namespace Kerbline.Content.Sceneries.Plans;

/// <summary>Cross-section and rules of a road. Metres; the limit is km/h as on the sign.</summary>
public sealed record RoadForm
{
    /// <summary>Lanes in the road's own direction, and against it.</summary>
    public int Forward { get; init; } = 1;

    public int Backward { get; init; } = 1;

    /// <summary>Between the two directions.</summary>
    public float Gap { get; init; } = 1;

    public float LaneWidth { get; init; } = 4;

    public float Limit { get; init; } = 50;

    /// <summary>Width on both sides; 0: none.</summary>
    public float Pavement { get; init; }

    public bool Gravel { get; init; }

    /// <summary>From the centre line to the kerb.</summary>
    public float HalfWidth => IsOneWay ? (Forward + Backward) * LaneWidth / 2 + 0.5f : Gap / 2 + Math.Max(Forward, Backward) * LaneWidth;

    public bool IsOneWay => Forward == 0 || Backward == 0;

    /// <summary>A way over a frozen lake.</summary>
    public bool Ice { get; init; }

    /// <summary>Metres to the right of the road's line; 0 is the lane at the kerb.</summary>
    public float OffsetOf(bool backward, int number)
    {
        int count = backward ? Backward : Forward;
        float offset = IsOneWay ? (count / 2f - number - 0.5f) * LaneWidth : Gap / 2 + (count - number - 0.5f) * LaneWidth;
        return backward ? -offset : offset;
    }
}
