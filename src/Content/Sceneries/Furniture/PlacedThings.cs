using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>What the plan puts somewhere by name.</summary>
internal static class PlacedThings
{
    /// <summary>Bays in a painted row, so that one loses count.</summary>
    private const int NumberedFrom = 10;

    public static IEnumerable<Thing> Make(City city, Terrain terrain)
    {
        // Ships make fast along every quay.
        int piece = 0;
        foreach (var (from, to) in Waterside.Edges(city))
        {
            if (piece++ % 3 != 0)
                continue;

            var along = Vector2.Normalize(to - from);
            var at = from + new Vector2(along.Y, -along.X) * 1.7f;
            if (!city.IsWater(at))
                yield return new Thing(ThingKind.Bollard, new Vector3(at.X, Streets.Kerb.Height, at.Y), 0);
        }

        // Lessons name their bay by its number.
        foreach (var bay in city.Bays.Where(bay => city.Plan.Rows.Any(row => row.Name == bay.Place && row.Bays >= NumberedFrom)))
        {
            var (east, north) = MathF.SinCos(bay.Yaw * MathF.PI / 180);
            var before = bay.At - new Vector3(east, 0, north) * (bay.Length / 2 + 0.7f);
            yield return new Thing(ThingKind.BayNumber, before, bay.Yaw, bay.Number);
        }

        foreach (var thing in city.Plan.Things)
        {
            if (!Enum.TryParse<ThingKind>(thing.Kind, out var kind) || kind == ThingKind.ParkedCar) // the city has them already
                continue;

            float ground = city.IsWater(thing.At) ? Waterside.Level : city.IsIce(thing.At) ? Waterside.IceLevel : terrain.HeightAt(thing.At);
            yield return new Thing(kind, new Vector3(thing.At.X, ground + thing.Height, thing.At.Y), thing.Yaw, thing.Size);
        }
    }
}
