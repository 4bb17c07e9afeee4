using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plots;

namespace Kerbline.Content.Sceneries.Checks;

/// <summary>Finds what is wrong with a city beside its streets. Every problem is one sentence.</summary>
public static class CityCheck
{
    /// <summary>Metres that things keep from the middle of a lane, and that a lot may be away from one.</summary>
    private const float FromLane = 2.1f, LotToLane = 45;

    /// <summary>Things of a plan that are no furniture: whoever builds them looks for their names.</summary>
    private static readonly string[] builtElsewhere = ["FestiveLights", "Lift", "Pizzeria", "Pylon", "SeasonalSquare"];

    public static IEnumerable<string> Run(City city, Landscape land) =>
    [
        .. StreetCheck.Run(city.Streets),
        .. city.Lots.SelectMany(lot => CheckLot(city, lot)),
        .. CheckPlots(city.Plots),
        .. CheckThings(city),
        .. city.Plan.Things.Where(thing => !Enum.IsDefined(typeof(ThingKind), thing.Kind) && !builtElsewhere.Contains(thing.Kind))
            .Select(thing => $"Nobody builds a thing \"{thing.Kind}\"."),
        .. PlacedCheck.Run(city, GroundMaker.MakeTerrain(city, land))
    ];

    private static IEnumerable<string> CheckLot(City city, Lot lot)
    {
        var corners = lot.Corners;
        if (lot.Bays.Count != lot.Plan.Bays)
            yield return $"{lot.Name} has {lot.Bays.Count} bays instead of {lot.Plan.Bays}.";
        if (lot.Bays.Any(bay => !Polygon.Contains(corners, Flat(bay.At))))
            yield return $"{lot.Name} has a bay outside.";
        if (city.Plots.Any(plot => Polygon.Overlap([.. plot.Corners], corners)))
            yield return $"A building stands on {lot.Name}.";
        if (city.Lots.Any(other => other != lot && Polygon.Overlap(other.Corners, corners)))
            yield return $"{lot.Name} lies on another car park.";

        float nearest = lot.Bays.Max(bay => ToLane(city, Flat(bay.At)));
        if (ToLane(city, lot.Origin) > LotToLane)
            yield return $"{lot.Name} is {nearest:0} m from the next lane.";
        foreach (var corner in corners)
        {
            if (ToLane(city, corner) < 2)
                yield return $"{lot.Name} reaches onto a road.";
        }
    }

    private static IEnumerable<string> CheckPlots(IReadOnlyList<Plot> plots)
    {
        var outlines = plots.Select(plot => plot.Corners.ToArray()).ToArray();
        for (int i = 0; i < outlines.Length; i++)
        {
            if (Polygon.Area(outlines[i]) <= 0)
                yield return $"The plot at {outlines[i][0]} runs the wrong way round.";
            for (int k = 0; k < i; k++)
            {
                if (Vector2.DistanceSquared(outlines[i][0], outlines[k][0]) < 10000 && Polygon.Overlap(outlines[i], outlines[k]))
                    yield return $"Two plots overlap at {outlines[i][0]}.";
            }
        }
    }

    private static IEnumerable<string> CheckThings(City city) =>
        from thing in city.Things
        where thing.Kind != ThingKind.ParkedCar && ToLane(city, Flat(thing.At)) < FromLane
        select $"A {thing.Kind} stands on a road at {thing.At}.";

    private static float ToLane(City city, Vector2 place) =>
        city.Streets.Lanes.Pieces().Min(piece => Vector2.Distance(place, Polygon.Nearest(piece.From, piece.To, place)));

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
