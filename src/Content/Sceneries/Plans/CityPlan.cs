namespace Kerbline.Content.Sceneries.Plans;

/// <summary>What an author wants a scenery to be; see <see cref="PlanReader"/> for its notation.</summary>
public sealed record CityPlan
{
    public required string Name { get; init; }

    /// <summary>All chance follows from it.</summary>
    public required int Seed { get; init; }

    /// <summary>Metres that junctions are wider than their widest road: 7, or 10 where buses turn.</summary>
    public required float Corner { get; init; }

    public required IReadOnlyList<PlannedNode> Nodes { get; init; }

    public required IReadOnlyList<PlannedRoad> Roads { get; init; }

    public required IReadOnlyList<PlannedBlock> Blocks { get; init; }

    public required IReadOnlyList<PlannedLot> Lots { get; init; }

    public required IReadOnlyList<PlannedStrip> Strips { get; init; }

    public required IReadOnlyList<PlannedRow> Rows { get; init; }

    public required IReadOnlyList<PlannedGate> Gates { get; init; }

    public required IReadOnlyList<PlannedSpot> Spots { get; init; }

    public required IReadOnlyList<PlannedBridge> Bridges { get; init; }

    /// <summary>Outlines with upright banks.</summary>
    public IReadOnlyList<Vector2[]> Waters { get; init; } = [];

    /// <summary>Frozen lakes: one drives on them.</summary>
    public IReadOnlyList<Vector2[]> Ice { get; init; } = [];

    /// <summary>Outlines in which nothing is built.</summary>
    public IReadOnlyList<Vector2[]> Clear { get; init; } = [];

    public IReadOnlyList<PlannedThing> Things { get; init; } = [];

    /// <summary>Single ones, apart from the rows along the streets.</summary>
    public IReadOnlyList<PlannedHouse> Houses { get; init; } = [];

    /// <summary>Metres of paving along all water.</summary>
    public float Quay { get; init; }

    public Season Season { get; init; }

    /// <summary>Where containers are stacked only lorries come and go, and nobody plants trees.</summary>
    public bool IsHarbour => Blocks.Any(block => block.Zone == Zone.Containers);
}
