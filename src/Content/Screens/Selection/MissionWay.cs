using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Where a mission leads, in metres east and north.</summary>
internal sealed class MissionWay
{
    /// <summary>Metres; long ways run nearly straight between their stops.</summary>
    private const float widestSwing = 60;

    /// <summary>Metres between points of bends.</summary>
    private const float fine = 3;

    /// <summary>Metres from a street within which one turns off to a place beside it.</summary>
    private const float turnOff = 22;

    private readonly List<Place> stops = [];
    private readonly List<Vector2> line = [];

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
        var streets = city == null ? null : new LaneSearch(city.Streets.Lanes);
        line.Add(At(Start));
        for (int i = 1; i < stops.Count; i++)
        {
            if (streets == null || !FollowStreets(streets, city!.Streets.Lanes, stops[i - 1], stops[i]))
                AddCurve(stops[i - 1], stops[i]);

            line.Add(At(stops[i]));
        }

        Low = line.Aggregate(Vector2.Min);
        High = line.Aggregate(Vector2.Max);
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

    /// <summary>Points along the way.</summary>
    /// <param name="gap">Metres.</param>
    public IEnumerable<Vector2> Dots(float gap)
    {
        float next = gap / 2;
        for (int i = 1; i < line.Count; i++)
        {
            float length = Vector2.Distance(line[i - 1], line[i]);
            for (; next < length; next += gap)
                yield return Vector2.Lerp(line[i - 1], line[i], next / length);

            next -= length;
        }
    }

    /// <summary>Along the lanes, if one of the places lies on a street and the other at least beside one.</summary>
    private bool FollowStreets(LaneSearch streets, LaneNet lanes, Place from, Place to)
    {
        const float anyWay = 180;
        LaneSpot? start = Find(from), end = Find(to);
        if (start == null && end == null)
            return false;

        start ??= Find(from, turnOff, anyWay);
        end ??= Find(to, turnOff, anyWay);
        if (start == null || end == null || streets.Way(start.Value, end.Value) is not { } way)
            return false;

        foreach (var part in way)
        {
            var first = On(part.Lane, part.From);
            if (part.Link is { Shape: not TransitionType.Line } link)
            {
                Vector2 last = line[^1], corner = new(link.Control.X, link.Control.Z);
                int pieces = Math.Max(2, (int)(link.Length / fine));
                for (int i = 1; i < pieces; i++)
                {
                    float share = (float)i / pieces;
                    line.Add(Vector2.Lerp(Vector2.Lerp(last, corner, share), Vector2.Lerp(corner, first, share), share));
                }
            }

            for (float at = part.From; at < part.To; at += fine)
                line.Add(On(part.Lane, at));

            line.Add(On(part.Lane, part.To));
        }

        return true;

        LaneSpot? Find(Place place, float aside = 5, float aslant = 30) =>
            streets.Beside(new Vector3(place.East, place.Height, place.North), place.Yaw, aside, aslant);

        Vector2 On(int lane, float metres)
        {
            var at = lanes.Along(lane, metres / lanes.Lanes[lane].Length).At;
            return new Vector2(at.X, at.Z);
        }
    }

    /// <summary>Smoothly over open ground.</summary>
    private void AddCurve(Place start, Place end)
    {
        var (from, to) = (At(start), At(end));
        float length = Vector2.Distance(from, to);
        // A way that begins or ends backwards leaves and comes that way round.
        float swing = Math.Min(length, widestSwing);
        var leaving = Along(start, to - from) * swing;
        var coming = Along(end, to - from) * swing;
        int count = Math.Max(1, (int)(length / fine) * 2);
        for (int i = 1; i < count; i++)
            line.Add(Curve(from, leaving, to, coming, (float)i / count));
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

    private static Place PlaceOf(TransformValue value) => new(value.Position.X, value.Position.Z, value.Rotation.Y, value.Position.Y);
}
