using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Matches;

/// <summary>A way along the lanes of a town that never ends, straight ahead where it can.</summary>
internal sealed class LaneWay
{
    private TrafficLineGroup? lane;
    private int point;

    /// <summary>The next place on it; null: no lane is known.</summary>
    public Vector3? Next => lane?.points[point].cachedGlobalPosition;

    /// <summary>Begins at the nearest point of any lane.</summary>
    public void Take(Vector3 place)
    {
        var lanes = TrafficManager.Instance?.trafficGroups.Where(group => group.pointType == PointType.Traffic) ?? [];
        (lane, point) = lanes.SelectMany(group => group.points.Select((known, index) => (group, index, known)))
            .OrderBy(found => Vector3.DistanceSquared(found.known.cachedGlobalPosition, place))
            .Select(found => (found.group, found.index))
            .FirstOrDefault();
    }

    public void Leave() => lane = null;

    /// <summary>To the point after this one.</summary>
    public void GoOn()
    {
        if (lane == null || ++point < lane.points.Count)
            return;

        point = 0;
        lane = lane.NextGroups.OrderBy(next => next.direction != Direction.Straight)
            .Select(next => next.group).FirstOrDefault(next => next is { Disabled: false, points.Count: > 0 });
    }
}
