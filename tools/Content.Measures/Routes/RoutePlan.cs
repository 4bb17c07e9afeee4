using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// Leads a car through all gates into its parking place: along the lanes where there are any, else freely between the obstacles,
/// and with moves in both directions at the end.
/// </summary>
/// <param name="room">Metres that stay free round the body while it parks.</param>
internal sealed class RoutePlan(DrivenBody car, Obstacles obstacles, City? city, float room)
{
    // m/s.
    private const float YardSpeed = 5;
    private const float ParkingSpeed = 2.2f;
    private const float ReverseSpeed = 1.6f;
    private const float LongReverseSpeed = 1.2f;
    private const float TrailerReverseSpeed = 1;

    /// <summary>Metres from a lane within which one turns off to a place beside it.</summary>
    private const float TurnOff = 22;

    /// <summary>Metres from the middle of a lane to where the street begins.</summary>
    private const float RoadEdge = 2.5f;

    /// <summary>Metres that stay free beside the body on the way to a gate. Long ones keep more where they can.</summary>
    private const float Room = 0.25f, RoomWhenLong = 0.6f;

    /// <summary>Metres to the goal from which on it is worth to look for a good place first, and how many are tried.</summary>
    private const float FarAway = 16;
    private const int Approaches = 6;

    /// <summary>Metres along a street in which he looks for a place to turn round, and from there to a gate behind him.</summary>
    private const float LongestLookout = 40;
    private const float RoomBehind = 10;

    /// <summary>Metres that long bodies want round them while they back, the widest first, and ways that are tried for each.</summary>
    private static readonly float[] rooms = [0.6f, 0.4f, 0.2f];
    private const int WaysBack = 60;

    /// <summary>Metres straight on until a trailer is in line again, for each metre from its hitch to its axle.</summary>
    private const float InLine = 2.2f;

    /// <summary>Radians of fold with which one may begin to back.</summary>
    private const float LeastFold = 0.08f;

    private static readonly float[] radii = [14, 11, 9, 7.5f, 6.5f, 5.5f];

    private readonly StreetWays? streets = city == null ? null : new StreetWays(city.Streets.Lanes);
    private readonly List<PathPoint> way = [];

    /// <summary>Of the trailer where the next part of the way begins.</summary>
    private float fold;

    /// <summary>Where no way leads, when none was found.</summary>
    public Pose DeadEnd { get; private set; }

    /// <summary>The whole way; null when he cannot get there.</summary>
    /// <param name="start">Where the car stands.</param>
    /// <param name="marks">Gates and stops in their order.</param>
    /// <param name="goal">Where it has to stand in the end.</param>
    /// <param name="folded">How its trailer stands now.</param>
    public List<PathPoint>? Find(Pose start, IReadOnlyList<WayMark> marks, Pose goal, float folded = 0)
    {
        way.Clear();
        fold = folded;
        var at = car.Axle(start);
        for (int i = 0; i < marks.Count; i++)
        {
            if (To(marks[i], at, i + 1 < marks.Count ? marks[i + 1].Place : goal) is not { Count: > 0 } next)
            {
                DeadEnd = marks[i].Place;
                return null;
            }

            way.AddRange(next);
            (at, fold) = (next[^1].Axle, next[^1].Fold);
        }

        if (Park(at, car.Axle(goal)) is not { } parking)
        {
            DeadEnd = goal;
            return null;
        }

        way.AddRange(parking);
        return way;
    }

    /// <summary>Metres.</summary>
    public static float Length(List<PathPoint> way)
    {
        float length = 0;
        for (int i = 1; i < way.Count; i++)
            length += Vector2.Distance(way[i - 1].Axle.At, way[i].Axle.At);

        return length;
    }

    /// <param name="mark">The next one.</param>
    /// <param name="from">Where the rear axle is.</param>
    /// <param name="after">Where it goes on to from there.</param>
    private List<PathPoint>? To(WayMark mark, Pose from, Pose after)
    {
        if (mark.Rest == 0)
            return ToGate(from, mark.Place, after);

        var place = car.Axle(mark.Place);
        var next = mark.IsBay ? Park(from, place) : ToGate(from, place, after);
        if (next is { Count: > 0 })
            next[^1] = next[^1] with { Speed = 0, Rest = mark.Rest };

        return next;
    }

    private List<PathPoint>? ToGate(Pose from, Pose gate, Pose after)
    {
        if (streets?.Find(from) is { } start)
        {
            if (streets.Find(gate) is { } end)
                return TurnRound(start, end) ?? streets.Way(start, end);

            var lanes = from spot in streets.BothSides(gate)
                        let lane = streets.Way(start, spot)
                        where lane != null
                        orderby lane.Count + PointsOnwards(spot, after)
                        select lane;
            if (lanes.FirstOrDefault() is { } best)
                return best;

            if (TurnOffTo(start, gate) is { } way)
                return way;
        }
        else if (streets?.Find(gate) is { } end && Join(from, end) is { } way)
        {
            return way;
        }

        return Freely(from, gate) ?? Slowly(new ParkingSearch(car, obstacles, room).Find(from, gate, 0.5f, 0.2f, fold));
    }

    /// <summary>Of the way from a lane to the next place: who is in the wrong one drives round. 0 when it lies beside the streets.</summary>
    private int PointsOnwards(LaneSpot lane, Pose next)
    {
        var ways = (streets!.Find(next) is { } spot ? [spot] : streets.BothSides(next)).Select(end => streets.Way(lane, end)?.Count ?? int.MaxValue / 2);
        return ways.DefaultIfEmpty().Min();
    }

    /// <summary>Some moves between the kerbs, when the gate lies behind him on the other side of the same street.</summary>
    private List<PathPoint>? TurnRound(LaneSpot start, LaneSpot end)
    {
        if (!streets!.AreOpposite(start.Lane, end.Lane))
            return null;

        var between = obstacles.And(streets.Kerb(start), streets.Kerb(end));
        for (float ahead = 0; ahead < LongestLookout; ahead += 4)
        {
            var here = start with { Way = start.Way + ahead };
            var turned = streets.Opposite(here, end.Lane);
            if (!streets.Has(here) || turned.Way > end.Way - RoomBehind)
                continue;

            var search = new ParkingSearch(car, between, room, ParkingSearch.Brief);
            if (search.Find(streets.At(here), streets.At(turned), 0.8f, 0.12f) is { } moves)
                return [.. streets.Way(start, here) ?? [], .. Slowly(moves)!, .. streets.Way(turned, end) ?? []];
        }

        return null;
    }

    /// <summary>Back onto the nearest lane that leads there, with some moves if need be.</summary>
    private List<PathPoint>? Join(Pose from, LaneSpot end)
    {
        var ahead = from.Moved(8).At;
        var nearby = streets!.Near(from, TurnOff).ToList();
        var ways = from spot in nearby
                   let rest = streets.Way(spot, end)
                   where rest?.Count > 0
                   orderby Length(rest) + 2 * Vector2.Distance(streets.At(spot).At, ahead)
                   select (Spot: spot, Onwards: rest);
        foreach (var (spot, rest) in ways)
        {
            var first = Freely(from, streets.At(spot), shortest: true) ?? Search(from, streets.At(spot), ParkingSearch.Brief);
            if (first == null)
                continue;

            int edge = first.FindIndex(point => nearby.Exists(lane => Vector2.Distance(streets.At(lane).At, point.Axle.At) < RoadEdge));
            if (edge >= 0)
                first[edge] = first[edge] with { GivesWay = true };

            return [.. first, .. rest];
        }

        return null;
    }

    private List<PathPoint>? TurnOffTo(LaneSpot start, Pose gate)
    {
        List<PathPoint>? best = null;
        foreach (var exit in streets!.Near(gate, TurnOff))
        {
            if (Freely(streets.At(exit), gate, shortest: true) is not { } last
                || streets.Way(start, exit) is not { Count: > 0 } first)
                continue;

            if (best == null || first.Count + last.Count < best.Count)
                best = [.. first, .. last];
        }

        return best;
    }

    /// <summary>One smooth curve without touching anything.</summary>
    private List<PathPoint>? Freely(Pose from, Pose to, bool shortest = false) =>
        (car.IsLong ? Freely(from, to, shortest, RoomWhenLong) : null) ?? Freely(from, to, shortest, Room);

    private List<PathPoint>? Freely(Pose from, Pose to, bool shortest, float beside)
    {
        List<PathPoint>? best = null;
        foreach (float radius in radii)
        {
            if (car.IsLong && radius < car.Radius)
                break;

            var curve = car.Tow(SmoothCurve.Make(from, to, radius), from, fold);
            bool isWorse = best != null && curve.Count > best.Count * 0.8f;
            if (isWorse || curve.Exists(point => car.Meets(obstacles, point.Axle, point.Fold, beside)))
                continue;

            best = curve;
        }

        // Nobody drives a full circle to get through a gate.
        if (best == null || shortest && best.Count * 0.4f > 2 * Vector2.Distance(from.At, to.At))
            return null;

        return [.. best.Select(point => point with { Speed = YardSpeed })];
    }

    /// <summary>From far away one first drives to a good place beside the goal, from where the moves are few.</summary>
    private List<PathPoint>? Park(Pose from, Pose goal)
    {
        if (car.IsLong)
            return ParkLong(from, goal);

        if (Vector2.Distance(from.At, goal.At) < FarAway)
            return Search(from, goal);

        var best = Search(from, goal, ParkingSearch.Brief);
        float least = best == null ? float.PositiveInfinity : Seconds(best);
        var approaches = PlacesBeside(goal).Select(place => Freely(from, place)).OfType<List<PathPoint>>();
        foreach (var approach in approaches.OrderBy(way => way.Count).Take(Approaches))
        {
            if (Search(approach[^1].Axle, goal) is not { } moves)
                continue;

            float seconds = Seconds(approach) + Seconds(moves);
            if (seconds < least)
                (best, least) = ([.. approach, .. moves], seconds);
        }

        return best ?? Search(from, goal);
    }

    /// <summary>Ahead if there is room for it, else past the place and back into it in one bend.</summary>
    private List<PathPoint>? ParkLong(Pose from, Pose goal)
    {
        var ahead = Slowly(new ParkingSearch(car, obstacles, rooms[^1], ParkingSearch.Brief * 2, onlyAhead: true)
            .Find(from, goal, 0.3f, 0.05f, fold));
        return ahead ?? BackIn(from, goal) ?? Search(from, goal);
    }

    private List<PathPoint>? BackIn(Pose from, Pose goal)
    {
        foreach (float wide in rooms)
        {
            List<PathPoint>? best = null;
            var ways = new WayOut(car, obstacles, wide).Find(goal)
                .OrderBy(way => way.Moves.Count + SmoothCurve.Make(from, way.From, car.Radius).Count);
            foreach (var (beginning, moves) in ways.Take(WaysBack))
            {
                if (AheadTo(from, beginning) is not { } approach)
                    continue;

                List<PathPoint> whole = [.. approach, .. Slowly(moves)!];
                if (best == null || Seconds(whole) < Seconds(best))
                    best = whole;
            }

            if (best != null)
                return best;
        }

        return null;
    }

    /// <summary>Forwards to a place, where the trailer stands in line.</summary>
    private List<PathPoint>? AheadTo(Pose from, Pose place)
    {
        float last = car.Trailer is { } trailer ? trailer.Draw * InLine : 0;
        var before = place.Moved(-last);
        if (Freely(from, before) is not { Count: > 0 } way)
            return null;

        for (float metres = 0; metres < last; metres += 0.4f)
            way.Add(new PathPoint(before.Moved(MathF.Min(metres + 0.4f, last)), 0) { Speed = ParkingSpeed });

        way = car.Tow(way, from, fold);
        return MathF.Abs(way[^1].Fold) < LeastFold ? way : null;
    }

    /// <summary>On both open sides of the goal, across its direction: before it, level with it and past it.</summary>
    private static IEnumerable<Pose> PlacesBeside(Pose goal) =>
        from side in (float[])[-1, 1]
        from turn in (float[])[-1, 1]
        from past in (float[])[-10, -5, 0, 4.5f]
        let across = goal with { Heading = goal.Heading + turn * MathF.PI / 2 }
        select across with { At = goal.At + goal.Ahead * (side * 9) + across.Ahead * past };

    private List<PathPoint>? Search(Pose from, Pose goal, int effort = ParkingSearch.Thorough) =>
        Slowly(new ParkingSearch(car, obstacles, room, effort).Find(from, goal, 0.25f, 0.06f, fold));

    private static float Seconds(List<PathPoint> way)
    {
        const float turningBack = 2;
        float seconds = 0;
        for (int i = 1; i < way.Count; i++)
        {
            seconds += Vector2.Distance(way[i - 1].Axle.At, way[i].Axle.At) / way[i].Speed;
            seconds += way[i - 1].Backwards != way[i].Backwards ? turningBack : 0;
        }

        return seconds;
    }

    private List<PathPoint>? Slowly(List<PathPoint>? way)
    {
        float back = car.Trailer != null ? TrailerReverseSpeed : car.IsLong ? LongReverseSpeed : ReverseSpeed;
        return way == null ? null : [.. way.Select(point => point with { Speed = point.Backwards ? back : ParkingSpeed })];
    }
}
