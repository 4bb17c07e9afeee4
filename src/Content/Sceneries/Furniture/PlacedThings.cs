using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>What the plan puts somewhere by name.</summary>
internal static class PlacedThings
{
    /// <summary>Bays in a painted row, so that one loses count.</summary>
    private const int NumberedFrom = 10;

    /// <summary>Metres of paving from which on people stroll along the water, and how far from the streets.</summary>
    private const float Promenade = 16, Walk = 60;

    /// <summary>Metres from there to the middle of a lane: long vehicles swing out in bends.</summary>
    private const float FromLane = 4;

    public static IEnumerable<Thing> Make(City city, Terrain terrain) => [.. OnBridges(city), .. AlongWater(city, terrain), .. ByName(city, terrain)];

    /// <summary>On the parapets, on both sides in turn.</summary>
    private static IEnumerable<Thing> OnBridges(City city)
    {
        const float distance = 34, parapet = 1.1f, top = 0.45f;
        foreach (var road in city.Streets.Roads.Where(road => road.Form.Pavement <= 0))
        {
            bool isRight = false;
            for (float way = road.Begin + distance / 2; way < road.End; way += distance, isRight = !isRight)
            {
                if (!city.IsWater(road.Line.At(way)))
                    continue;

                float side = isRight ? 1 : -1, yaw = Streets.Bearings.Of(road.Line.Direction(way)) - 90 * side;
                yield return new Thing(ThingKind.StreetLamp, road.Place(way, side * (road.HalfWidth + parapet)) + new Vector3(0, top, 0), Streets.Bearings.Wrap(yaw));
            }
        }
    }

    private static IEnumerable<Thing> AlongWater(City city, Terrain terrain)
    {
        // Ships make fast along every quay.
        int piece = 0;
        var driven = city.Streets.Lanes.Pieces().ToArray();
        foreach (var (from, to) in Waterside.Edges(city))
        {
            piece++;
            var along = Vector2.Normalize(to - from);
            var land = new Vector2(along.Y, -along.X);
            if (piece % 3 == 0 && !city.IsWater(At(1.7f)) && IsOffRoad(At(1.7f)))
                yield return Stand(ThingKind.Bollard, 1.7f, 0);

            float inwards = piece % 4 == 1 ? 4.6f : 6;
            if (city.Plan.Quay < Promenade || terrain.FromRoad(At(6)) > Walk || city.IsWater(At(8)) || !IsOffRoad(At(inwards)))
                continue;

            // One looks over the water from below a tree.
            float yaw = Streets.Bearings.Of(-land);
            if (piece % 2 == 0)
            {
                yield return Stand(ThingKind.StreetTree, inwards, yaw, 5.6f + piece % 5 * 0.3f);
                continue;
            }

            yield return Stand(piece % 4 == 1 ? ThingKind.Bench : piece % 8 == 3 ? ThingKind.FlowerBed : ThingKind.SquareLamp, inwards, yaw);

            Vector2 At(float inwards) => from + land * inwards;
            Thing Stand(ThingKind kind, float inwards, float yaw, float size = 0) =>
                new(kind, new Vector3(At(inwards).X, Streets.Kerb.Height, At(inwards).Y), yaw, size);
        }

        bool IsOffRoad(Vector2 at) =>
            Array.TrueForAll(driven, piece => Vector2.Distance(at, Blocks.Polygon.Nearest(piece.From, piece.To, at)) > FromLane);
    }

    private static IEnumerable<Thing> ByName(City city, Terrain terrain)
    {
        // Lessons name their bay by its number.
        foreach (var bay in city.Bays.Where(bay => city.Plan.Rows.Any(row => row.Name == bay.Place && row.Bays >= NumberedFrom)))
        {
            var (east, north) = MathF.SinCos(bay.Yaw * MathF.PI / 180);
            var before = bay.At - new Vector3(east, 0, north) * (bay.Length / 2 + 0.7f);
            yield return new Thing(ThingKind.BayNumber, before, bay.Yaw, bay.Number);
        }

        foreach (var thing in city.Plan.Things)
        {
            // The city has them already; others are on their way.
            if (!Enum.TryParse<ThingKind>(thing.Kind, out var kind) || kind == ThingKind.ParkedCar || thing.To != null)
                continue;

            float ground = city.IsWater(thing.At) ? Waterside.Level : city.IsIce(thing.At) ? Waterside.IceLevel : terrain.HeightAt(thing.At);
            yield return new Thing(kind, new Vector3(thing.At.X, ground + thing.Height, thing.At.Y), thing.Yaw, thing.Size);
        }
    }
}
