using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>What makes a drive through the country worth a look aside: a church, bales and sheep on meadows, boats on the lake.</summary>
internal sealed class SightMaker(City city, Terrain terrain)
{
    private readonly Chance chance = new(city.Plan.Seed + 91);

    public static IEnumerable<Thing> Make(City city, Terrain terrain)
    {
        if (city.Plan.Waters.Count > 0 || !city.Blocks.Any(block => block.Zone == Zone.Country && !block.IsOutside))
            return [];

        var maker = new SightMaker(city, terrain);
        return [.. maker.Church(), .. maker.Meadows(), .. maker.Lake(), .. maker.Reeds(), .. maker.TownSigns(), .. maker.Sawmill(), .. maker.Quarry(), .. maker.Camp()];
    }

    /// <summary>On the nearest free land to the spot of that name; it looks there.</summary>
    private IEnumerable<Thing> Church()
    {
        const float room = 15;
        if (!city.Spots.TryGetValue("Church", out var spot))
            yield break;

        var street = new Vector2(spot.At.X, spot.At.Z);
        for (float radius = 20; radius < 120; radius += 4)
        {
            for (int i = 0; i < 24; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 24);
                var at = street + new Vector2(sin, cos) * radius;
                if (terrain.FromRoad(at) < room + 4 || !IsFree(at, room))
                    continue;

                yield return Stand(ThingKind.Church, at, Bearings.Of(street - at));
                yield break;
            }
        }
    }

    /// <summary>Wood on both sides of its yard, on the grass: lorries need the rest.</summary>
    private IEnumerable<Thing> Sawmill()
    {
        const float aside = 1.9f, step = 6.4f;
        foreach (var lot in city.Lots.Where(lot => lot.Name == "Sawmill"))
        {
            float yaw = Bearings.Of(lot.Inwards);
            for (float y = 7; y < lot.Depth - 2; y += step)
            {
                yield return Stand(ThingKind.Logs, lot.At(new(lot.Left - aside, y)), yaw, y < 15 ? 0 : 1);
                yield return Stand(ThingKind.Logs, lot.At(new(lot.Right + aside, y)), yaw, y < 15 ? 2 : 0);
            }

            // Beside the yard or behind it, wherever there is room.
            Vector2[] places = [new(lot.Left - 9, lot.Depth / 2 + 2), new(lot.Right + 9, lot.Depth / 2 + 2), new(8, lot.Depth + 6)];
            foreach (var shed in places.Select(lot.At))
            {
                if (terrain.FromRoad(shed) < 9 || city.IsIce(shed) || !city.Plots.All(plot => Polygon.Distance([.. plot.Corners], shed) > 7))
                    continue;

                yield return Stand(ThingKind.SawShed, shed, yaw + 180);
                break;
            }

            yield return Stand(ThingKind.ForkLift, lot.At(new(lot.Right + aside, lot.Depth + 2)), yaw + 200);
        }
    }

    /// <summary>Behind the last bay, so that a lorry that has backed into it stands below the chute.</summary>
    private IEnumerable<Thing> Quarry()
    {
        foreach (var lot in city.Lots.Where(lot => lot.Name == "Chute"))
        {
            var bay = lot.Bays[^1];
            var (middle, back) = (new Vector2(bay.At.X, bay.At.Z), new Vector2(-lot.Inwards.Y, lot.Inwards.X));
            float yaw = Bearings.Of(-back);
            yield return Stand(ThingKind.GravelChute, middle + back * QuarryThings.ToBay, yaw);
            yield return Stand(ThingKind.GravelHeaps, middle + back * 18 + lot.Inwards * 12, yaw);
        }
    }

    /// <summary>Tents behind the car park, round the hut where one pays.</summary>
    private IEnumerable<Thing> Camp()
    {
        const float step = 6.5f;
        foreach (var lot in city.Lots.Where(lot => lot.Name == "Camp"))
        {
            float yaw = Bearings.Of(-lot.Inwards);
            yield return Stand(ThingKind.CampOffice, lot.At(new(0, lot.Depth + 4)), yaw);
            for (float y = lot.Depth + 5; y < lot.Depth + 26; y += step)
            {
                for (float x = lot.Left; x <= lot.Right; x += step)
                {
                    var at = lot.At(new(x + chance.Range(-1.2f, 1.2f), y + chance.Range(-1.2f, 1.2f)));
                    if ((MathF.Abs(x) > 9 || y > lot.Depth + 10) && terrain.FromRoad(at) > 8 && IsFree(at, 2) && chance.Happens(0.7f))
                        yield return Stand(ThingKind.Tent, at, yaw + chance.Range(-50f, 50f), chance.Range(0, CampThings.Kinds));
                }
            }
        }
    }

    /// <summary>Sheep where it is green, bales where corn was cut.</summary>
    private IEnumerable<Thing> Meadows()
    {
        const float step = 48, from = 15, to = 75;
        var (min, max) = terrain.Bounds;
        for (float x = min.X; x < max.X; x += step)
        {
            for (float y = min.Y; y < max.Y; y += step)
            {
                var middle = new Vector2(x + chance.Range(0, step), y + chance.Range(0, step));
                var cover = CountryCover.At(middle, terrain, city.Plan);
                bool isCut = cover == Cover.Stubble || cover == Cover.Field, isGreen = cover == Cover.Meadow || cover == Cover.Clover;
                bool isWanted = chance.Happens(isCut ? 0.8f : 0.35f) && (isCut || isGreen);
                if (!isWanted || terrain.FromRoad(middle) is < from + 5 or > to || !IsFree(middle, 12))
                    continue;

                for (int i = chance.Range(4, 9); i > 0; i--)
                {
                    var at = middle + new Vector2(chance.Range(-11f, 11f), chance.Range(-11f, 11f));
                    bool isSame = isGreen || CountryCover.At(at, terrain, city.Plan) == cover;
                    if (isSame && terrain.FromRoad(at) > from && IsFree(at, 3))
                        yield return Stand(isCut ? ThingKind.Bale : ThingKind.Sheep, at, chance.Range(0, 360f), isCut ? 0 : chance.Range(0, 5));
                }
            }
        }
    }

    private IEnumerable<Thing> Lake()
    {
        if (!terrain.HasLake)
            yield break;

        const float step = 12, deep = Landscape.WaterLevel - 0.7f;
        const int jetties = 6, boats = 12;
        var (min, max) = terrain.Bounds;
        var water = new List<Vector2>();
        for (float x = min.X; x < max.X; x += step)
        {
            for (float y = min.Y; y < max.Y; y += step)
            {
                if (terrain.HeightAt(new(x, y)) < deep)
                    water.Add(new(x, y));
            }
        }

        if (water.Count == 0)
            yield break;

        var middle = water.Aggregate((sum, at) => sum + at) / water.Count;
        for (int i = 0; i < boats; i++)
        {
            var at = water[chance.Range(0, water.Count)];
            bool isOpen = Enumerable.Range(0, 8).All(turn => terrain.HeightAt(at + Ahead(turn * 45) * 30) < deep);
            if (isOpen)
                yield return Afloat(ThingKind.SailingBoat, at, chance.Range(20, 70f), i % 3);
        }

        for (int i = 0; i < jetties; i++)
        {
            var outwards = Ahead(360f * (i + 0.3f) / jetties);
            var shore = middle;
            while (terrain.HeightAt(shore) < Landscape.WaterLevel + 0.35f && Vector2.Distance(shore, middle) < 600)
                shore += outwards;

            if (!IsFree(shore, 25))
                continue;

            float yaw = Bearings.Of(-outwards);
            yield return Afloat(ThingKind.Jetty, shore, yaw);
            var aside = new Vector2(outwards.Y, -outwards.X);
            yield return Afloat(ThingKind.RowingBoat, shore - outwards * 11 + aside * 2.2f, yaw + 5);
            yield return Afloat(ThingKind.RowingBoat, shore - outwards * 14 - aside * 2.3f, yaw + 172);
        }
    }

    /// <summary>In long patches along the shore, with beaches between them.</summary>
    private IEnumerable<Thing> Reeds()
    {
        if (!terrain.HasLake)
            yield break;

        const float step = 2.6f, deepest = 0.75f, fromRoad = 8; // bridges have no ground below
        var (min, max) = terrain.Bounds;
        for (float x = min.X; x < max.X; x += step)
        {
            for (float y = min.Y; y < max.Y; y += step)
            {
                float depth = Landscape.WaterLevel - terrain.HeightAt(new(x, y));
                if (depth is < 0.15f or > deepest || Landscape.Noise(new Vector2(x, y) / 34, city.Plan.Seed + 12) < 0.56f)
                    continue;

                var at = new Vector2(x + chance.Range(-1f, 1f), y + chance.Range(-1f, 1f));
                if (!city.Lots.All(lot => !Polygon.Contains(lot.Corners, at) && Polygon.Distance(lot.Corners, at) > 12))
                    continue;

                var reeds = Afloat(ThingKind.Reeds, at, chance.Range(0, 360f), chance.Range(1.1f, 1.8f));
                if (terrain.FromRoad(at) > fromRoad)
                    yield return reeds;
            }
        }
    }

    /// <summary>Where a country road comes to the first pavement.</summary>
    private IEnumerable<Thing> TownSigns()
    {
        const float before = 16, fromRoad = 2.4f;
        int town = CountryThings.TownOf(city.Plan.Name);
        foreach (var road in city.Streets.Roads.Where(road => road.Form.Pavement <= 0))
        {
            float yaw = Bearings.Of(road.Line.Direction(road.End - before));
            if (IsTown(road.To))
                yield return new Thing(ThingKind.TownSign, road.Place(road.End - before, road.HalfWidth + fromRoad), yaw + 180, town);

            yaw = Bearings.Of(road.Line.Direction(road.Begin + before));
            if (IsTown(road.From))
                yield return new Thing(ThingKind.TownSign, road.Place(road.Begin + before, -road.HalfWidth - fromRoad), yaw, town);
        }

        static bool IsTown(Node end) => end.Arms.Exists(arm => arm.Road.Form.Pavement > 0);
    }

    private static Vector2 Ahead(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
        return new Vector2(sin, cos);
    }

    private bool IsFree(Vector2 at, float distance)
    {
        bool isDry = !terrain.HasLake || terrain.HeightAt(at) > Landscape.WaterLevel + 0.3f;
        return isDry && Woods.Share(at, city.Plan.Seed) < 0.47f && city.Lots.All(lot => IsClear(lot.Corners))
            && city.Plots.All(plot => IsClear([.. plot.Corners]));

        bool IsClear(Vector2[] outline) => !Polygon.Contains(outline, at) && Polygon.Distance(outline, at) > distance;
    }

    private Thing Stand(ThingKind kind, Vector2 at, float yaw, float size = 0) =>
        new(kind, new Vector3(at.X, terrain.HeightAt(at) - 0.05f, at.Y), yaw, size);

    private static Thing Afloat(ThingKind kind, Vector2 at, float yaw, float size = 0) =>
        new(kind, new Vector3(at.X, Landscape.WaterLevel, at.Y), yaw, size);
}
