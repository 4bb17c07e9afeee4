using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Everything that one drives or walks on.</summary>
internal static class GroundMaker
{
    public static Terrain MakeTerrain(City city, Landscape land) =>
        new(city.Streets, LevelPlaces(city), Prepare(city, land), city.Plan.Seed);

    public static GroundMesh Make(City city, Terrain terrain)
    {
        var ground = new GroundMesh(terrain, city.Season.IsWinter);
        AddRoads(ground, city);
        var rims = new RimMaker(ground);
        var lands = new LandMaker(ground, city);
        var ditches = new Ditches(city);
        foreach (var block in city.Blocks)
        {
            // Banks of snow leave more room to turn in.
            var entries = city.Entries.Select(entry => city.Season.IsWinter && entry.Side.Depth <= 0 ? entry with { Width = entry.Width + 7 } : entry);
            var rim = new Rim(block, entries, city.Bridges, ditches, city.IsWater);
            rims.Make(rim, index => block.Zone == Zone.Downtown, block.Zone != Zone.Country && block.Sides.All(side => side.Depth > 0));
            lands.Add(block, rim);
            if (block.Zone is Zone.Yard or Zone.Containers || block.Zone == Zone.Industry && city.Plan.IsHarbour)
                new YardMarks(ground).Add(block, Streets.Kerb.Height, new Chance(city.Plan.Seed));
        }

        foreach (var lot in city.Lots)
            lands.Add(lot);
        Waterside.AddWalls(city, ground);
        FrozenLake.Add(city, ground);
        return ground;
    }

    private static void AddRoads(GroundMesh ground, City city)
    {
        var surface = new RoadSurface(ground, city.IsIce);
        var markings = new Markings(ground, city);
        var chance = new Chance(city.Plan.Seed);
        foreach (var road in city.Streets.Roads)
        {
            surface.Add(road);
            markings.Add(road);
            markings.AddWear(road, chance);
        }

        foreach (var node in city.Streets.Nodes)
        {
            surface.Add(node);
            markings.Add(node);
        }

        foreach (var crossing in city.Streets.Crossings)
            markings.Add(crossing);
        foreach (var lot in city.Lots)
            markings.Add(lot);
        markings.AddRows(city.Bays.Where(bay => city.Plan.Rows.Any(row => row.Name == bay.Place)));
        markings.AddStrip(city.Bays.Where(bay => city.Plan.Strips.Any(strip => strip.Name == bay.Place)));
    }

    /// <summary>Car parks and building land.</summary>
    private static IEnumerable<Vector3> LevelPlaces(City city)
    {
        const float step = 10;
        foreach (var lot in city.Lots)
        {
            // Slopes and ferries lead to the water: there the land may fall, too.
            float depth = lot.Plan is { Slope: 0, Ferry: 0 } ? lot.Depth : 0;
            for (float x = lot.Left; x <= lot.Right; x += step)
            {
                for (float y = 0; y <= depth; y += step)
                {
                    var at = lot.At(new Vector2(x, y));
                    yield return new Vector3(at.X, lot.Height - (lot.Side.Depth > 0 ? Streets.Kerb.Height : 0), at.Y);
                }
            }
        }

        foreach (var plot in city.Plots)
        {
            foreach (var corner in plot.Corners)
                yield return new Vector3(corner.X, plot.Height - Streets.Kerb.Height, corner.Y);
        }
    }

    private static Landscape Prepare(City city, Landscape land)
    {
        if (land.LakeFrom <= 0)
            return land with { Ice = city.Plan.Ice };

        var shores = city.Blocks.Where(block => !block.IsOutside)
            .Select(block => block.Sides.SelectMany(side => Enumerable.Range(0, 12)
                .Select(i => side.At(side.Length * i / 12, 0))).ToArray())
            .First(outline => Polygon.Contains(outline, land.Lake));
        var brooks = city.Bridges.Select(bridge => (At: bridge.Road.Line.At(bridge.At),
            Ahead: bridge.Road.Line.Direction(bridge.At)))
            .Select(bridge => new Brook(bridge.At, new Vector2(bridge.Ahead.Y, -bridge.Ahead.X)));
        return land with { IsInLake = at => Polygon.Contains(shores, at), Brooks = [.. brooks] };
    }
}
