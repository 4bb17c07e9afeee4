namespace VirovovIror.Traffic;

/// <summary>A route over every lane of the scenery, on which cars may appear anywhere. Made once and never stored with a level.</summary>
internal sealed class OpenStreets
{
    private readonly List<TrafficRoute> routes = [];

    public IReadOnlyList<TrafficRoute> Routes => routes;

    /// <param name="lanes">All lanes; new ones get their route.</param>
    /// <param name="firstId">Number of the first of these routes, behind those of the level.</param>
    public void Number(IReadOnlyList<TrafficLineGroup> lanes, int firstId)
    {
        foreach (var lane in lanes)
        {
            if (lane.pointType != PointType.Traffic || lane.CachedForOptional)
                continue;

            routes.Add(Make(lane));
            lane.CachedForOptional = true;
        }

        for (int i = 0; i < routes.Count; i++)
        {
            foreach (var place in routes[i].SpawnPoints)
                place.RouteId = firstId + i;
        }
    }

    private static TrafficRoute Make(TrafficLineGroup lane)
    {
        var route = new TrafficRoute { GroupsGUIDS = [lane.GUID] };
        route.groups.Add(lane);
        // Not at the ends: there cars come from a crossing, or wait for one.
        for (int i = 1; i < lane.points.Count - 1; i++)
            route.SpawnPoints.Add(new SpawnPoint { PointId = i, SpawnType = SpawnType.Optional, data = lane.points[i] });

        return route;
    }
}
