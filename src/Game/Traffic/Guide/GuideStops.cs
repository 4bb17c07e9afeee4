using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace VirovovIror.Traffic;

/// <summary>
/// Where the player is led to, one after the other: the gates of the level, then its parking place. A gate without a road breaks
/// the way off: the guide leads to the one before it.
/// </summary>
internal sealed class GuideStops(LaneIndex lanes, GuideRoute route)
{
    private LanePlace? finish;

    /// <summary>Where the way leaves the road in the end; null when it ends there.</summary>
    public Vector3? Entry { get; private set; }

    /// <summary>The first gate that is not done, else the finish. Null: no road leads there.</summary>
    public LanePlace? Next
    {
        get
        {
            foreach (var gate in Gates)
            {
                if (!gate.IsVisited)
                    return PlaceOf(gate);
            }

            return finish;
        }
    }

    /// <summary>Where the whole way ends.</summary>
    public LanePlace? End
    {
        get
        {
            LanePlace? end = null;
            for (int i = 0; i < Gates.Count; i++)
            {
                if (Gates[i].IsVisited)
                    continue;

                if (PlaceOf(Gates[i]) is not { } place)
                    return end;

                end = place;
                if (Gates[i].PathToNextWaypoint.Count == 0)
                    return end;
            }

            return finish;
        }
    }

    public bool EndsAtFinish => finish != null && End == finish;

    private static IReadOnlyList<Waypoint> Gates => WaypointManager.Instance?.Waypoints ?? [];

    /// <summary>Looks for the road to each of them, and for the ways between.</summary>
    public void Prepare(GameFinishMonitor? goal)
    {
        TrafficPointData? previous = null;
        for (int i = 0; i < Gates.Count; i++)
        {
            Gates[i].CacheTrafficPoint(previous, i);
            previous = Gates[i].CachedTrafficPoint;
        }

        FindFinish(goal as PreciseParkingFinish);
        for (int i = 0; i < Gates.Count; i++)
        {
            var next = i + 1 < Gates.Count ? PlaceOf(Gates[i + 1]) : finish;
            if (PlaceOf(Gates[i]) is { } from && next is { } to)
                route.FindLeg(Gates[i].PathToNextWaypoint, from, to);

            Gates[i].optional = false; // all gates are seen as long as no arrows lead to them
        }
    }

    /// <summary>Adds the ways from the next gate on to a way that leads there.</summary>
    public void AddLegs(GuideRoute way)
    {
        foreach (var gate in Gates)
        {
            if (gate.IsVisited)
                continue;

            if (gate.PathToNextWaypoint.Count == 0)
                return;

            way.Add(gate.PathToNextWaypoint);
        }
    }

    private void FindFinish(PreciseParkingFinish? place)
    {
        (finish, Entry) = (null, null);
        if (place == null)
            return;

        place.CacheTrafficPoint();
        if (lanes.LaneOf(place.CachedTrafficPoint) is { } lane)
            finish = LanePlace.Nearest(lane, place.Transform.Position);
    }

    private LanePlace? PlaceOf(Waypoint gate) =>
        lanes.LaneOf(gate.CachedTrafficPoint) is { } lane ? LanePlace.Nearest(lane, gate.Transform.Position) : null;
}
