using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>The shortest ways along the lanes of a scenery.</summary>
internal sealed class StreetWays(LaneNet lanes)
{
    /// <summary>Metres between two points.</summary>
    private const float Step = 0.5f;

    // Metres and radians within which somebody is on a lane.
    private const float Aside = 1.5f;
    private const float Aslant = 0.5f;

    /// <summary>km/h on a sign for 1 m/s, and the share of a limit that is driven.</summary>
    private const float SignSpeed = 2.72f;
    private const float LimitShare = 0.97f;

    /// <summary>Metres from a stop line to the end of its lane.</summary>
    private const float StopLine = 7.4f;

    /// <summary>Metres before a junction from which on one signals.</summary>
    private const float SignalWay = 30;

    /// <summary>Radians from which on a driver signals, at bends of the main road too.</summary>
    private const float SignalledTurn = 0.8f;

    /// <summary>Metres behind it until the whole car has turned.</summary>
    private const float TurnedWay = 12;

    private readonly record struct Mark(Vector2 At, float Speed)
    {
        public Direction Signal { get; init; } = Direction.None;

        public string? StopLine { get; init; }
    }

    /// <summary>A place on a lane, in metres from its start.</summary>
    public readonly record struct Spot(int Lane, float Way);

    public Pose At(Spot spot)
    {
        var (at, yaw) = lanes.Along(spot.Lane, spot.Way / lanes.Lanes[spot.Lane].Length);
        return new Pose(new Vector2(at.X, at.Z), yaw * MathF.PI / 180);
    }

    /// <summary>It lies on its lane, not beyond its end.</summary>
    public bool Has(Spot spot) => spot.Way <= lanes.Lanes[spot.Lane].Length;

    /// <summary>Lanes of one street in both directions.</summary>
    public bool AreOpposite(int lane, int other)
    {
        var (first, second) = (lanes.Lanes[lane], lanes.Lanes[other]);
        return first.Kind == LaneKind.Traffic && second.Kind == LaneKind.Traffic && first.Road == second.Road
            && first.Backward != second.Backward;
    }

    /// <summary>The place level with this one on another lane of the street.</summary>
    public Spot Opposite(Spot spot, int lane)
    {
        var here = At(spot);
        float way = lanes.Lanes[lane].Length / 2;
        for (int i = 0; i < 3; i++) // streets are nearly straight
        {
            var there = At(new Spot(lane, way));
            way = Math.Clamp(way + Vector2.Dot(here.At - there.At, there.Ahead), 0, lanes.Lanes[lane].Length);
        }

        return new Spot(lane, way);
    }

    /// <summary>The kerb on the right, as something that no car body may cross by more than its bumper.</summary>
    public FlatBox Kerb(Spot spot)
    {
        const float length = 120, width = 2, bumper = 0.4f;
        var lane = At(spot);
        float aside = lanes.Lanes[spot.Lane].Width / 2 + bumper + width / 2;
        return new FlatBox(lane with { At = lane.At + lane.Right * aside }, length, width);
    }

    /// <summary>Null beside the streets, or against the traffic.</summary>
    public Spot? Find(Pose pose)
    {
        (Spot Spot, float Distance)? nearest = null;
        foreach (var spot in Near(pose, Aside))
        {
            var place = At(spot);
            float distance = Vector2.Distance(place.At, pose.At);
            if (MathF.Abs(Pose.Turn(place.Heading, pose.Heading)) < Aslant && !(nearest?.Distance <= distance))
                nearest = (spot, distance);
        }

        return nearest?.Spot;
    }

    /// <summary>All places within so many metres, one for each metre of lane.</summary>
    public IEnumerable<Spot> Near(Pose pose, float distance)
    {
        for (int lane = 0; lane < lanes.Lanes.Length; lane++)
        {
            for (float way = 0; way <= lanes.Lanes[lane].Length; way++)
            {
                if (Vector2.DistanceSquared(At(new Spot(lane, way)).At, pose.At) <= distance * distance)
                    yield return new Spot(lane, way);
            }
        }
    }

    /// <summary>Null when no lane leads there.</summary>
    public List<PathPoint>? Way(Spot from, Spot to)
    {
        var places = new List<Mark>();
        if (from.Lane == to.Lane && from.Way <= to.Way)
        {
            AddLane(places, from.Lane, from.Way, to.Way);
            return Join(places);
        }

        if (Search(from.Lane, to.Lane) is not { } links)
            return null;

        float start = from.Way;
        int lane = from.Lane;
        foreach (var link in links)
        {
            AddLane(places, lane, start, lanes.Lanes[lane].Length);
            AddLink(places, lane, link);
            (lane, start) = (link.To, 0);
        }

        AddLane(places, lane, 0, to.Way);
        return Join(places);
    }

    private List<LaneLink>? Search(int from, int to)
    {
        var cost = new Dictionary<int, float> { [from] = 0 };
        var before = new Dictionary<int, (int Lane, LaneLink Link)>();
        var open = new PriorityQueue<int, float>();
        open.Enqueue(from, 0);
        while (open.TryDequeue(out int lane, out float known))
        {
            if (lane == to && before.ContainsKey(to))
                return Back(before, from, to);

            if (known > cost[lane])
                continue;

            foreach (var link in lanes.LinksOf(lane))
            {
                float next = known + link.Length + lanes.Lanes[link.To].Length;
                if (before.ContainsKey(link.To) && cost[link.To] <= next)
                    continue;

                (cost[link.To], before[link.To]) = (next, (lane, link));
                open.Enqueue(link.To, next);
            }
        }

        return null;
    }

    private static List<LaneLink> Back(Dictionary<int, (int Lane, LaneLink Link)> before, int from, int to)
    {
        var links = new List<LaneLink>();
        int lane = to;
        do
        {
            links.Add(before[lane].Link);
            lane = before[lane].Lane;
        }
        while (lane != from);

        links.Reverse();
        return links;
    }

    private void AddLane(List<Mark> places, int lane, float from, float to)
    {
        var form = lanes.Lanes[lane];
        float speed = form.Limit / SignSpeed * LimitShare, stop = form.Length - StopLine;
        var lastTurn = places.Count > 0 ? places[^1].Signal : Direction.None;
        for (float way = from; way < to; way += Step)
        {
            bool isLine = form.Crossing >= 0 && way < stop && way + Step >= stop && to >= form.Length;
            places.Add(new Mark(At(new Spot(lane, way)).At, speed)
            {
                Signal = way - from < TurnedWay ? lastTurn : Direction.None, StopLine = isLine ? form.Name : null
            });
        }
    }

    private void AddLink(List<Mark> places, int lane, in LaneLink link)
    {
        Pose from = At(new Spot(lane, lanes.Lanes[lane].Length)), to = At(new Spot(link.To, 0));
        var control = new Vector2(link.Control.X, link.Control.Z);
        float speed = MathF.Min(lanes.Lanes[lane].Limit, lanes.Lanes[link.To].Limit) / SignSpeed * LimitShare;
        int steps = Math.Max(1, (int)(link.Length / Step)), before = places.Count;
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

        for (int i = Math.Max(0, before - (int)(SignalWay / Step)); i < places.Count; i++)
            places[i] = places[i] with { Signal = turn < 0 ? Direction.Left : Direction.Right };
    }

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
                Speed = places[i].Speed, Signal = places[i].Signal, StopLine = places[i].StopLine
            });
        }

        return points;
    }
}
