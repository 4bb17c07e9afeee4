using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>
/// Where the player is led to, one after the other: the gates of the level, then its parking place. Gates on the way are no more
/// than passed; the way ends where he has to stop or to leave the road, and at a gate from which no road leads on.
/// </summary>
internal sealed class GuideStops(LaneIndex lanes, GuideRoute route)
{
    /// <summary>Metres that nobody drives on to turn round, when he could turn in across the road.</summary>
    private const float longestDetour = 600;

    /// <summary>Metres that a long vehicle drives back to a gate.</summary>
    private const float longestWayBack = 150;

    /// <summary>Metres from the entry of a car park within which its road lies.</summary>
    private const float road = 25;

    /// <summary>Metres behind a gate.</summary>
    private const float justBehind = 25;

    /// <summary>Metres beyond the place into which one backs from the road: a car and its trailer have to be past it.</summary>
    public const float Past = 15;

    private readonly List<GuideStop> stops = [];

    /// <summary>The next one; null when the level has none left.</summary>
    public GuideStop? Next
    {
        get
        {
            int next = NextIndex;
            return next < stops.Count ? stops[next] : null;
        }
    }

    /// <summary>Where on the road the entry lies into which he backs from it at the end. Null: there is none.</summary>
    public LanePlace? BackedEntry { get; private set; }

    private int NextIndex
    {
        get
        {
            int next = 0;
            while (next < stops.Count && stops[next].IsDone)
                next++;

            return next;
        }
    }

    /// <summary>Looks for the road to each of them, and for the ways between.</summary>
    /// <param name="gates">In order.</param>
    /// <param name="finish">Null: the level ends in another way.</param>
    public void Prepare(IReadOnlyList<Waypoint> gates, PreciseParkingFinish? finish)
    {
        stops.Clear();
        BackedEntry = null;
        TrafficPointData? previous = null;
        for (int i = 0; i < gates.Count; i++)
        {
            gates[i].CacheTrafficPoint(previous, i);
            previous = gates[i].CachedTrafficPoint;
            Add(gates[i], previous, gates[i].Transform.Position);
        }

        if (finish != null)
        {
            finish.CacheTrafficPoint();
            Add(null, finish.CachedTrafficPoint, finish.Transform.Position, finish.nameKey);
            if (finish.IsBackwards)
                LeadPast();
        }

        for (int i = 0; i < gates.Count; i++)
        {
            if (i + 1 < stops.Count && stops[i].Place is { } from && stops[i + 1].Place is { } to)
                route.FindLeg(gates[i].PathToNextWaypoint, from, to);

            gates[i].optional &= gates[i].PathToNextWaypoint.Count > 0;
            gates[i].SetVisualForOptional();
        }
    }

    /// <summary>Leads from the next stop on. Returns the one where the way ends.</summary>
    public GuideStop LeadOn(GuideRoute way)
    {
        int last = NextIndex;
        while (!stops[last].EndsWay && stops[last].Gate!.PathToNextWaypoint.Count > 0)
            way.Add(stops[last++].Gate!.PathToNextWaypoint);

        return stops[last];
    }

    /// <summary>Why he drives onto the car park of this stop: the first place there to stop in. Else the stop itself.</summary>
    public GuideStop AimOf(GuideStop stop)
    {
        for (int i = stops.IndexOf(stop); stop.Area != null && i < stops.Count && stops[i].Area == stop.Area; i++)
        {
            if (stops[i].IsToStop)
                return stops[i];
        }

        return stop;
    }

    /// <summary>Metres from this stop over all later ones to the last.</summary>
    public float MeasureFrom(GuideStop stop)
    {
        float way = 0;
        for (int i = stops.IndexOf(stop) + 1; i < stops.Count; i++)
        {
            var (from, to) = (stops[i - 1], stops[i]);
            float road = from.Place is { } start && to.Place is { } end ? route.Measure(start, end) : 0;
            way += MathF.Max(float.IsFinite(road) ? road : 0, Vector3.Distance(from.Position, to.Position)); // on a car park there is no road
        }

        return way;
    }

    /// <summary>A gate that nobody sees is done on any lane of its road.</summary>
    public void Pass(in LanePlace player)
    {
        if (Next is { Gate: { optional: true } gate, Place: { } place } && place.IsOnRoadOf(player.Lane)
            && player.Way > place.Way && player.Way < place.Way + justBehind)
            gate.VisitWaypoint();
    }

    /// <summary>
    /// A long vehicle can't turn round for gates that nobody sees: where the way on without them is much shorter, they are passed over.
    /// </summary>
    public void LeaveOut(in LanePlace player)
    {
        int next = NextIndex;
        float way = 0;
        var from = player;
        for (int i = next; i < stops.Count && stops[i].Place is { } place; i++)
        {
            way += route.Measure(from, place);
            if (i > next && MeasureTo(stops[i], player) + longestWayBack < way)
            {
                for (int left = next; left < i; left++)
                    WaypointManager.Instance?.HandleWaypointWaypointVisited(stops[left].Gate!, false);

                (next, way) = (i, MeasureTo(stops[i], player));
            }

            if (stops[i].Gate is not { optional: true })
                return;

            from = place;
        }
    }

    /// <summary>
    /// Whoever is on the other side of the road of an entry turns in across it, where no solid line lies: nobody turns round for that.
    /// Null: he can't, or the stop lies on no car park.
    /// </summary>
    public LanePlace? TurnIn(GuideStop stop, in LanePlace from)
    {
        if (stop is not { Area: { } area, Place: { } place } || !from.Lane.Oncoming.Contains(place.Lane))
            return null;

        var across = LanePlace.Nearest(from.Lane, area.entry);
        return from.Way <= across.Way + route.Here && SolidLine.IsFree(across.Position, area.entry) ? across : null;
    }

    private float MeasureTo(GuideStop stop, in LanePlace from) => route.Measure(from, TurnIn(stop, from) ?? stop.Place!.Value);

    private void Add(Waypoint? gate, TrafficPointData? point, Vector3 position, string name = "")
    {
        var area = ParkingArea.At(position);
        LanePlace? place = lanes.LaneOf(point) is { } lane ? LanePlace.Nearest(lane, area?.entry ?? position) : null;
        if (area != null && place is { } near && stops is [.., { Place: { } from }])
            place = Across(area.entry, from, near) ?? near;

        var named = area ?? (gate is { IsHalt: true } ? ParkingArea.Beside(position) : null);
        stops.Add(new GuideStop(gate, position, place, area, named?.nameKey ?? name));
    }

    /// <summary>Who backs in from the road is led past the entry. Where a gate lies inside there is room to turn.</summary>
    private void LeadPast()
    {
        var last = stops[^1];
        if (last is not { Area: { } area, Place: { } place } || stops.Count > 1 && stops[^2].Area == area)
            return;

        BackedEntry = place;
        stops[^1] = last with { Area = null, Place = place with { Way = MathF.Min(place.Way + Past, place.Lane.lineDistance) } };
    }

    /// <summary>
    /// The place from which one turns in across the road. Null: he comes on the near side, could turn round soon, or a solid line lies there.
    /// </summary>
    private LanePlace? Across(Vector3 entry, in LanePlace from, in LanePlace near)
    {
        if (lanes.Nearest(entry, road, default) is not { } here || lanes.Nearest(entry, road, -here.Direction) is not { } other
            || Vector3.Dot(other.Direction, here.Direction) > 0)
            return null;

        var far = LanePlace.Nearest(other.Lane == near.Lane ? here.Lane : other.Lane, entry);
        if (route.Measure(from, far) + longestDetour > route.Measure(from, near))
            return null;

        return SolidLine.IsFree(far.Position, entry) ? far : null;
    }
}
