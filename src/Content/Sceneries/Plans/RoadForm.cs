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
    public float HalfWidth => Gap / 2 + Math.Max(Forward, Backward) * LaneWidth;
}
