using Kerbline.Content.Levels;
using Kerbline.Content.Sceneries;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Where a mission leads, in metres east and north.</summary>
internal sealed class MissionWay
{
    /// <summary>Metres; long ways run nearly straight between their stops.</summary>
    private const float widestSwing = 60;

    private readonly List<Place> stops = [];

    private MissionWay(LevelData level, City? city)
    {
        City = city;
        foreach (var (path, records) in level.Elements)
        {
            var places = records.Select(record => PlaceOf(record.TransformValue)).ToList();
            if (LevelDataManager.IsVehiclePath(path))
                stops.InsertRange(0, places);
            else if (path.StartsWith("Finish/", StringComparison.Ordinal))
                Finish = places[0];
            else if (path.StartsWith("Waypoint/", StringComparison.Ordinal))
                stops.AddRange(places);
            else if (path.EndsWith("Cone", StringComparison.Ordinal))
                Cones.AddRange(places.Select(At));
            else if (path.EndsWith("ParkedCar", StringComparison.Ordinal))
                Parked.AddRange(places);
        }

        stops.Add(Finish);
        Low = stops.Select(At).Aggregate(Vector2.Min);
        High = stops.Select(At).Aggregate(Vector2.Max);
    }

    /// <summary>Null when nobody has planned it in this game.</summary>
    public City? City { get; }

    public Place Start => stops[0];

    public Place Finish { get; }

    public List<Vector2> Cones { get; } = [];

    public List<Place> Parked { get; } = [];

    /// <summary>Corners of the rectangle round it.</summary>
    public Vector2 Low { get; }

    public Vector2 High { get; }

    /// <summary>Null when the level is not there.</summary>
    public static MissionWay? Find(MissionPack pack, Mission mission) =>
        LevelDataManager.Instance.GetLevelData(mission.missionName, pack.PackName) is { } level
            ? new MissionWay(level, SceneryCatalogue.City(mission.sceneryName))
            : null;

    /// <summary>Points along the way, from one stop smoothly to the next.</summary>
    /// <param name="gap">Metres.</param>
    public IEnumerable<Vector2> Dots(float gap)
    {
        for (int i = 1; i < stops.Count; i++)
        {
            var (from, to) = (At(stops[i - 1]), At(stops[i]));
            float length = Vector2.Distance(from, to);
            // A way that begins or ends backwards leaves and comes that way round.
            float swing = Math.Min(length, widestSwing);
            var leaving = Along(stops[i - 1], to - from) * swing;
            var coming = Along(stops[i], to - from) * swing;
            int count = Math.Max(1, (int)(length / gap));
            for (int dot = 0; dot < count; dot++)
                yield return Curve(from, leaving, to, coming, (dot + 0.5f) / count);
        }
    }

    private static Vector2 Along(Place stop, Vector2 way)
    {
        var (east, north) = MathF.SinCos(stop.Yaw * MathF.PI / 180);
        var ahead = new Vector2(east, north);
        return Vector2.Dot(ahead, way) < 0 ? -ahead : ahead;
    }

    private static Vector2 Curve(Vector2 from, Vector2 leaving, Vector2 to, Vector2 coming, float share)
    {
        float square = share * share, cube = square * share;
        return (2 * cube - 3 * square + 1) * from + (cube - 2 * square + share) * leaving + (3 * square - 2 * cube) * to + (cube - square) * coming;
    }

    private static Vector2 At(Place place) => new(place.East, place.North);

    private static Place PlaceOf(TransformValue value) => new(value.Position.X, value.Position.Z, value.Rotation.Y);
}
