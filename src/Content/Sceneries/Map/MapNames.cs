using System.Collections.Frozen;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Map;

/// <summary>The names of streets and places that players read on the map.</summary>
internal static class MapNames
{
    public const string YardKey = "placeYard";

    /// <summary>By the name of the car park.</summary>
    private static readonly FrozenDictionary<string, string> places = new Dictionary<string, string>
    {
        ["Station"] = "placeStation",
        ["Market"] = "placeMarket",
        ["Arcade"] = "placeArcade",
        ["School"] = "placeSchool",
        ["Cinema"] = "placeCinema",
        ["Depot"] = "placeDepot",
        ["Shop"] = "placeShop",
        ["Mill"] = "placeMill",
        ["Camp"] = "placeCamp",
        ["Barn"] = "placeBarn",
        ["Ferry"] = "placeFerry",
        ["FarmYard"] = "placeFarm",
        ["MillDock"] = "placeMill",
        ["Chute"] = "placeGravel",
        ["Sawmill"] = "placeSawmill",
        ["Hotel"] = "placeHotel",
        ["Opera"] = "placeOpera",
        ["Tower"] = "placeTower",
        ["Garage"] = "placeGarage",
        ["Port"] = "placePort",
        ["Beacon"] = "placeBeacon",
        ["Docks"] = "placeDocks",
        ["Hall"] = "placeHall",
        ["Ramp"] = "placeFerry",
        ["Inn"] = "placeInn",
        ["Lift"] = "placeLift",
        ["Hut"] = "placeHut"
    }.ToFrozenDictionary();

    /// <param name="lot">Name of a car park.</param>
    /// <returns>Empty when players know no name for it.</returns>
    public static string KeyOf(string lot) => places.GetValueOrDefault(lot, "");

    public static IEnumerable<MapName> Of(City city, bool mirrored)
    {
        foreach (var (number, key) in StreetName.In(city.Plan.Name).SelectMany(street => street.Written.Select(road => (road, street.TextKey))))
        {
            if (city.Streets.Road(number)?.Line is not { } line)
                continue;

            var way = line.Direction(line.Length / 2);
            float turn = float.RadiansToDegrees(MathF.Atan2(-way.Y, way.X)) * (mirrored ? -1 : 1);
            yield return new MapName(key, Seen(line.At(line.Length / 2)), Upright(turn), line.Length);
        }

        const float behind = 10; // metres: there stands the house that it belongs to
        foreach (var lot in city.Lots)
        {
            if (KeyOf(lot.Name) is { Length: > 0 } key)
                yield return new MapName(key, Seen(lot.At(new Vector2((lot.Left + lot.Right) / 2, lot.Depth + behind))), 0, 0);
        }

        foreach (var yard in city.Blocks.Where(block => block.Zone == Zone.Yard))
            yield return new MapName(YardKey, Seen(Foot(yard)), 0, 0);

        Vector2 Seen(Vector2 at) => mirrored ? at with { X = -at.X } : at;
    }

    /// <summary>At the southern edge: gates and frames stand farther in, and their marks would lie on the name.</summary>
    private static Vector2 Foot(Block block)
    {
        const float inwards = 12; // metres
        var corners = block.Land(inwards: 0);
        var (least, most) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        return new Vector2((least.X + most.X) / 2, least.Y + inwards);
    }

    /// <summary>Never upside down; what runs north reads from below.</summary>
    private static float Upright(float turn) => turn >= 89 ? turn - 180 : turn < -91 ? turn + 180 : turn;
}
