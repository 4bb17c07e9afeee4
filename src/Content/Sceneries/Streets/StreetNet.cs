namespace Kerbline.Content.Sceneries.Streets;

/// <summary>All roads of a scenery and what moves along them.</summary>
public sealed record StreetNet
{
    public required IReadOnlyList<Node> Nodes { get; init; }

    public required IReadOnlyList<Road> Roads { get; init; }

    public required IReadOnlyList<Crossing> Crossings { get; init; }

    public required LaneNet Lanes { get; init; }

    /// <summary>For people.</summary>
    public required LaneNet Walks { get; init; }

    /// <summary>Null when the road was left out.</summary>
    public Road? Road(int number) => Roads.FirstOrDefault(road => road.Number == number);
}
