using System.Collections.Frozen;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries;

/// <summary>
/// All that a scenery is before anything is drawn: streets, blocks, car parks, plots and places for things. The same plan gives
/// the same city on every machine. Nobody changes it.
/// </summary>
public sealed record City
{
    public required CityPlan Plan { get; init; }

    public Season Season => Plan.Season;

    public required StreetNet Streets { get; init; }

    public required IReadOnlyList<Block> Blocks { get; init; }

    public required IReadOnlyList<Lot> Lots { get; init; }

    /// <summary>Of lots and yards.</summary>
    public required IReadOnlyList<Entry> Entries { get; init; }

    /// <summary>Within an outline of water; frozen lakes are land.</summary>
    public bool IsWater(Vector2 at) => Plan.Waters.Any(outline => Polygon.Contains(outline, at));

    public bool IsIce(Vector2 at) => Plan.Ice.Any(outline => Polygon.Contains(outline, at));

    /// <summary>Roads and distances along them.</summary>
    public IEnumerable<(Road Road, float At)> Bridges =>
        Plan.Bridges.Select(bridge => Streets.Road(bridge.Road)!)
            .Zip(Plan.Bridges, (road, bridge) => (road, road.Begin + (road.End - road.Begin) * bridge.At));

    /// <summary>Of all lots, strips and yards.</summary>
    public required IReadOnlyList<Bay> Bays { get; init; }

    /// <summary>Where buildings stand.</summary>
    public required IReadOnlyList<Plot> Plots { get; init; }

    /// <summary>Where all else stands.</summary>
    public required IReadOnlyList<Thing> Things { get; init; }

    public required IReadOnlyList<TrafficLight> TrafficLights { get; init; }

    /// <summary>By name, for levels. Each lot also has one on the lane beside its entry: "Station.In".</summary>
    public required FrozenDictionary<string, Spot> Spots { get; init; }
}
