namespace Kerbline.Content.Sceneries.Streets;

/// <summary>
/// A lane for cars, or a walking line. Its points and links lie one after the other in its <see cref="LaneNet"/>.
/// </summary>
public readonly record struct Lane
{
    /// <summary>Such as "r12.F0": road 12, forward, lane 0 at the kerb. Levels name lanes by it.</summary>
    public required string Name { get; init; }

    public required LaneKind Kind { get; init; }

    /// <summary>Index in the city's list; -1 on corners.</summary>
    public int Road { get; init; }

    /// <summary>It runs against the road's direction.</summary>
    public bool Backward { get; init; }

    /// <summary>0 at the kerb.</summary>
    public int Number { get; init; }

    /// <summary>Index of the crossing at its end; -1: none.</summary>
    public int Crossing { get; init; }

    /// <summary>On which side it comes to that crossing, and left the one before.</summary>
    public int InSide { get; init; }

    public int OutSide { get; init; }

    public bool StopSign { get; init; }

    /// <summary>km/h as on the sign.</summary>
    public float Limit { get; init; }

    public float Width { get; init; }

    public float Length { get; init; }

    public int FirstPoint { get; init; }

    public int Points { get; init; }

    public int FirstLink { get; init; }

    public int Links { get; init; }
}

public enum LaneKind
{
    Traffic,
    Pavement,
    /// <summary>From one crosswalk round the corner to the next.</summary>
    Corner
}
