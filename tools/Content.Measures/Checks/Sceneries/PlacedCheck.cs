/*
 * Turns placed things, lanes, walking lines, bays and houses into flat outlines and yields a
 * sentence for each pair that overlaps. Run first gathers one outline per solid part of what is
 * placed, then the ground already taken, each with the phrase that completes the sentence. It then
 * compares the placed outlines with the taken ground and with each other. Height plays no part,
 * since Flat drops it before Box and Meet see anything.
 */
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Houses;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Checks;

/// <summary>
/// Looks at what authors place by hand, and at what follows from their outlines of water: whether it stands on a road, where people walk,
/// in a bay, in a house or in another thing. Only what is solid counts.
/// </summary>
internal static class PlacedCheck
{
    /// <summary>Metres on both sides of the middle of a lane, where long vehicles swing out, and of a walking line.</summary>
    private const float Driving = 2.4f, Walking = 0.2f;

    public static IEnumerable<string> Run(City city, Terrain terrain)
    {
        Thing[] placed = [.. PlacedThings.Make(city, terrain).Where(thing => city.Season.Stands(thing.Kind)).Select(city.Season.Dressed)];
        // These only take up ground: placed things are tested against them, but they are not
        // tested against roads or each other.
        Thing[] others = [.. city.Things.Where(thing => city.Season.Stands(thing.Kind) && !city.IsWater(Flat(thing.At))).Select(city.Season.Dressed)];
        // Needs both lists, dressed as they are, because OutlinesOf looks up the keys of either in
        // these models.
        var models = FurnitureModels.Make([.. placed, .. others], city.Season);
        Obstacle[] obstacles = [.. placed.SelectMany(OutlinesOf)];
        (string Name, Vector2[] Outline)[] taken =
        [
            .. Ways(city.Streets.Lanes, Driving).Select(way => ("on a road", way)),
            .. Ways(city.Streets.Walks, Walking).Select(way => ("where people walk", way)),
            .. city.Bays.Select(bay => ($"in bay {bay.Number} of {bay.Place}", Box(Flat(bay.At), bay.Yaw, new(bay.Width, bay.Length)))),
            .. HouseMaker.SolidsOf(city).Select(house => ("in a house", house.Outline.ToArray())),
            .. others.SelectMany(OutlinesOf).Select(other => ($"in a {other.Thing.Kind}", other.Outline)),
            .. others.Where(thing => thing.Kind == ThingKind.ParkedCar).Select(car => ("in a parked car", Box(Flat(car.At), car.Yaw, new(1.8f, car.Size - 1))))
        ];

        for (int i = 0; i < obstacles.Length; i++)
        {
            var (thing, outline) = obstacles[i];
            foreach (var (name, other) in taken)
            {
                if (Meet(outline, other))
                    yield return $"A {thing.Kind} stands {name} at {thing.At}.";
            }

            // Looks only at earlier outlines, so each pair is compared once. Parts of one thing
            // may overlap, hence the test that the things differ.
            for (int k = 0; k < i; k++)
            {
                if (obstacles[k].Thing != thing && Meet(outline, obstacles[k].Outline))
                    yield return $"A {thing.Kind} stands in a {obstacles[k].Thing.Kind} at {thing.At}.";
            }
        }

        IEnumerable<Obstacle> OutlinesOf(Thing thing)
        {
            if (!FurnitureModels.Has(thing))
                return [];

            // A scaled kind of size 2 gets parts twice as large and twice as far from its middle.
            float scale = FurnitureModels.IsScaled(thing.Kind) ? thing.Size : 1;
            return models.Props[FurnitureModels.Key(thing)].Solids.Select(part =>
            {
                // A part's centre is relative to the unturned thing. Without this turn, a part off
                // the middle would land on the wrong side of a turned thing.
                var middle = Vector3.Transform(part.Centre * scale, Quaternion.CreateFromAxisAngle(Vector3.UnitY, thing.Yaw * MathF.PI / 180));
                return new Obstacle(thing, Box(Flat(thing.At + middle), thing.Yaw, Flat(part.Size) * scale));
            });
        }
    }

    /// <summary>
    /// One box for each piece, as long as the piece and twice half across: 4.8 m for lanes, 0.4 m
    /// for walks.
    /// </summary>
    private static IEnumerable<Vector2[]> Ways(LaneNet lanes, float half) => lanes.Pieces().Select(piece =>
        Box((piece.From + piece.To) / 2, Bearings.Of(piece.To - piece.From), new(2 * half, Vector2.Distance(piece.From, piece.To))));

    /// <param name="size">Across and along.</param>
    private static Vector2[] Box(Vector2 middle, float yaw, Vector2 size)
    {
        // Yaw 0 points along Z and 90 along X. With yaw 0 and size (2, 6) around the origin, ahead
        // is (0, 3) and right is (1, 0), so the corners run from (-1, -3) round to (-1, 3).
        var (east, north) = MathF.SinCos(yaw * MathF.PI / 180);
        Vector2 ahead = new Vector2(east, north) * size.Y / 2, right = new Vector2(north, -east) * size.X / 2;
        return [middle - right - ahead, middle + right - ahead, middle + right + ahead, middle - right + ahead];
    }

    private static bool Meet(Vector2[] one, Vector2[] other)
    {
        // Compares first corners, not middles, so it must stay above the two diagonals of any
        // touching pair together.
        const float farthest = 200; // metres, so that most pairs cost nothing
        return Vector2.DistanceSquared(one[0], other[0]) < farthest * farthest && Polygon.Overlap(one, other);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    private readonly record struct Obstacle(Thing Thing, Vector2[] Outline);
}
