using Kerbline.Content.Sceneries.Streets;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>The shortest ways along the lanes of a scenery.</summary>
internal sealed class StreetWays(LaneNet lanes)
{
    /// <summary>Metres between two points.</summary>
    private const float Distance = 0.5f;

    /// <summary>Metres that a change of lanes takes at most.</summary>
    private const float LongestChange = 36;

    // Metres and radians within which somebody is on a lane.
    private const float Aside = 1.5f;
    private const float Aslant = 0.5f;

    /// <summary>Of a limit that is driven.</summary>
    private const float LimitShare = 0.97f;

    /// <summary>Metres from a stop line to the end of its lane.</summary>
    private const float StopLine = 7.4f;

    /// <summary>Metres before a junction from which on one signals.</summary>
    private const float SignalWay = 30;

    /// <summary>Radians from which on a driver signals, at bends of the main road too.</summary>
    private const float SignalledTurn = 0.8f;

    /// <summary>Metres to the left of his lane's middle that one who turns left still has for himself.</summary>
    private const float OwnHalf = 1.2f;

    /// <summary>Metres behind it until the whole car has turned.</summary>
    private const float TurnedWay = 12;

    private readonly LaneSearch search = new(lanes);

    private readonly record struct Mark(Vector2 At, float Speed)
    {
        public Direction Signal { get; init; } = Direction.None;

        public string? StopLine { get; init; }

        public bool GivesWay { get; init; }
    }

    public Pose At(LaneSpot spot)
    {
        var (at, yaw) = lanes.Along(spot.Lane, spot.Way / lanes.Lanes[spot.Lane].Length);
        return new Pose(new Vector2(at.X, at.Z), yaw * MathF.PI / 180);
    }

    /// <summary>It lies on its lane, not beyond its end.</summary>
    public bool Has(LaneSpot spot) => spot.Way <= lanes.Lanes[spot.Lane].Length;

    /// <summary>Lanes of one street in both directions.</summary>
    public bool AreOpposite(int lane, int other)
    {
        var (first, second) = (lanes.Lanes[lane], lanes.Lanes[other]);
        return first.Kind == LaneKind.Traffic && second.Kind == LaneKind.Traffic && first.Road == second.Road
            && first.Backward != second.Backward;
    }

    /// <summary>The place level with this one on another lane of the street.</summary>
    public LaneSpot Opposite(LaneSpot spot, int lane)
    {
        var here = At(spot);
        float way = lanes.Lanes[lane].Length / 2;
        for (int i = 0; i < 3; i++) // streets are nearly straight
        {
            var there = At(new LaneSpot(lane, way));
            way = Math.Clamp(way + Vector2.Dot(here.At - there.At, there.Ahead), 0, lanes.Lanes[lane].Length);
        }

        return new LaneSpot(lane, way);
    }

    /// <summary>The kerb on the right, as something that no car body may cross by more than its bumper.</summary>
    public FlatBox Kerb(LaneSpot spot)
    {
        const float length = 120, width = 2, bumper = 0.4f;
        var lane = At(spot);
        float aside = lanes.Lanes[spot.Lane].Width / 2 + bumper + width / 2;
        return new FlatBox(lane with { At = lane.At + lane.Right * aside }, length, width);
    }

    /// <summary>Null beside the streets, or against the traffic.</summary>
    public LaneSpot? Find(Pose pose)
    {
        (LaneSpot Spot, float Distance)? nearest = null;
        foreach (var spot in Near(pose, Aside))
        {
            var place = At(spot);
            float distance = Vector2.Distance(place.At, pose.At);
            if (MathF.Abs(Pose.Turn(place.Heading, pose.Heading)) < Aslant && !(nearest?.Distance <= distance))
                nearest = (spot, distance);
        }

        return nearest?.Spot;
    }

    /// <summary>The lanes left and right of a gate that stands between them: either will do.</summary>
    public IEnumerable<LaneSpot> BothSides(Pose gate)
    {
        const float aside = 2.4f;
        return Near(gate, aside).Where(spot => MathF.Abs(Pose.Turn(At(spot).Heading, gate.Heading)) < Aslant)
            .GroupBy(spot => spot.Lane).Select(lane => lane.MinBy(spot => Vector2.DistanceSquared(At(spot).At, gate.At)));
    }

    /// <summary>All places within so many metres, one for each metre of lane.</summary>
    public IEnumerable<LaneSpot> Near(Pose pose, float distance)
    {
        for (int lane = 0; lane < lanes.Lanes.Length; lane++)
        {
            for (float way = 0; way <= lanes.Lanes[lane].Length; way++)
            {
                if (Vector2.DistanceSquared(At(new LaneSpot(lane, way)).At, pose.At) <= distance * distance)
                    yield return new LaneSpot(lane, way);
            }
        }
    }

    /// <summary>Null when no lane leads there.</summary>
    public List<PathPoint>? Way(LaneSpot from, LaneSpot to)
    {
        var places = new List<Mark>();
        if (from.Lane == to.Lane && from.Way <= to.Way)
        {
            AddLane(places, from.Lane, from.Way, to.Way);
            return Join(places);
        }

        if (search.Find(from, to) is not { } steps)
            return null;

        float start = from.Way;
        int lane = from.Lane;
        for (int i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Link is { } link)
            {
                AddLane(places, lane, start, lanes.Lanes[lane].Length);
                AddLink(places, lane, link);
                start = 0;
            }
            else
            {
                float end = i == steps.Count - 1 ? to.Way : lanes.Lanes[lane].Length - LaneSearch.SolidLine;
                start = AddChange(places, lane, step.Lane, start, end);
            }

            lane = step.Lane;
        }

        AddLane(places, lane, start, to.Way);
        return Join(places);
    }

    /// <summary>Over to the lane beside this one, in a soft double bend.</summary>
    /// <returns>Metres from the start of the new lane.</returns>
    private float AddChange(List<Mark> places, int lane, int other, float from, float to)
    {
        float length = Math.Clamp(to - from, LaneSearch.ShortestChange, LongestChange), speed = SpeedFor(lanes.Lanes[lane].Limit);
        var lastTurn = places.Count > 0 ? places[^1].Signal : Direction.None;
        for (float way = 0; way < length; way += Distance)
        {
            float share = (1 - MathF.Cos(MathF.PI * way / length)) / 2;
            var at = Vector2.Lerp(At(new LaneSpot(lane, from + way)).At, At(new LaneSpot(other, from + way)).At, share);
            places.Add(new Mark(at, speed) { Signal = way < TurnedWay ? lastTurn : Direction.None });
        }

        return from + length;
    }

    private void AddLane(List<Mark> places, int lane, float from, float to)
    {
        var form = lanes.Lanes[lane];
        float speed = SpeedFor(form.Limit), stop = form.Length - StopLine;
        var lastTurn = places.Count > 0 ? places[^1].Signal : Direction.None;
        for (float way = from; way < to; way += Distance)
        {
            bool isLine = form.Crossing >= 0 && way < stop && way + Distance >= stop && to >= form.Length;
            places.Add(new Mark(At(new LaneSpot(lane, way)).At, speed)
            {
                Signal = way - from < TurnedWay ? lastTurn : Direction.None,
                StopLine = isLine ? form.Name : null
            });
        }
    }

    private void AddLink(List<Mark> places, int lane, in LaneLink link)
    {
        Pose from = At(new LaneSpot(lane, lanes.Lanes[lane].Length)), to = At(new LaneSpot(link.To, 0));
        var control = new Vector2(link.Control.X, link.Control.Z);
        float speed = SpeedFor(MathF.Min(lanes.Lanes[lane].Limit, lanes.Lanes[link.To].Limit));
        int steps = Math.Max(1, (int)(link.Length / Distance)), before = places.Count;
        for (int i = 0; i < steps; i++)
        {
            float share = (float)i / steps;
            places.Add(new Mark(
                link.Shape == TransitionType.Line
                    ? Vector2.Lerp(from.At, to.At, share) : TrafficUtils.Bezier2(from.At, to.At, control, share),
                speed));
        }

        float turn = Pose.Turn(from.Heading, to.Heading);
        if (MathF.Abs(turn) < SignalledTurn)
            return;

        for (int i = Math.Max(0, before - (int)(SignalWay / Distance)); i < places.Count; i++)
            places[i] = places[i] with { Signal = turn < 0 ? Direction.Left : Direction.Right };

        int meeting = turn > 0 ? -1 : places.FindIndex(before, place => Vector2.Dot(from.At - place.At, from.Right) > OwnHalf);
        if (meeting >= 0)
            places[meeting] = places[meeting] with { GivesWay = true };
    }

    /// <summary>m/s.</summary>
    /// <param name="limit">km/h as on the sign.</param>
    private static float SpeedFor(float limit) => limit / SpeedUnitSettings.unitToKm * LimitShare;

    /// <summary>Looks some points back and ahead, so that corners of the line become bends.</summary>
    private static List<PathPoint> Join(List<Mark> places)
    {
        const int reach = 3;
        var points = new List<PathPoint>();
        for (int i = 0; i < places.Count; i++)
        {
            Vector2 back = places[Math.Max(i - reach, 0)].At, ahead = places[Math.Min(i + reach, places.Count - 1)].At;
            var here = places[i].At;
            var along = ahead - back;
            if (along.LengthSquared() < 1e-6f)
                continue;

            Vector2 first = here - back, second = ahead - here;
            float turn = first.LengthSquared() < 1e-6f || second.LengthSquared() < 1e-6f
                ? 0 : Pose.Turn(MathF.Atan2(first.X, first.Y), MathF.Atan2(second.X, second.Y));
            float bend = 2 * turn / (first.Length() + second.Length() + 1e-3f);
            points.Add(new PathPoint(new Pose(here, MathF.Atan2(along.X, along.Y)), bend)
            {
                Speed = places[i].Speed,
                Signal = places[i].Signal,
                StopLine = places[i].StopLine,
                GivesWay = places[i].GivesWay
            });
        }

        return points;
    }
}
