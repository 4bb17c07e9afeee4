namespace VirovovIror.Traffic;

/// <summary>All lanes for cars by place: tells which pieces of them are near.</summary>
internal sealed class LaneIndex
{
    private readonly List<TrafficPointData> points = [];
    private readonly List<LaneSection> sections = [];
    private IReadOnlyList<TrafficLineGroup> lanes = [];
    private TrafficQuadTree? tree;

    /// <summary>There are lanes at all.</summary>
    public bool IsReady => tree != null;

    public void Build(IReadOnlyList<TrafficLineGroup> groups)
    {
        lanes = groups;
        tree = null;
        Bounds? bounds = null;
        foreach (var point in CarPoints())
            bounds = bounds?.Including(point.cachedGlobalPosition) ?? new Bounds(point.cachedGlobalPosition, Vector3.Zero);

        if (bounds is not { } space)
            return;

        tree = new TrafficQuadTree(space.Expanded(1));
        foreach (var point in CarPoints())
            tree.Insert(point);
    }

    public TrafficLineGroup? LaneOf(TrafficPointData? point) =>
        point != null && (uint)point.groupId < (uint)lanes.Count ? lanes[point.groupId] : null;

    /// <summary>All pieces with an end in the box, and some beyond; valid until the next call.</summary>
    public List<LaneSection> Near(Bounds box)
    {
        points.Clear();
        sections.Clear();
        tree?.QueryRange(box, points);
        foreach (var point in points)
        {
            var lane = lanes[point.groupId];
            int next = point.pointId + 1;
            if (next < lane.points.Count)
                sections.Add(new LaneSection(point, lane.points[next], lane));
            else
                AddWaysOn(point, lane);

            if (point.pointId > 0 && lane.points[point.pointId - 1] is var last && !box.Contains(last.cachedGlobalPosition))
                sections.Add(new LaneSection(last, point, lane));
        }

        return sections;
    }

    /// <summary>The nearest piece of a lane; null when there is none within so many metres.</summary>
    /// <param name="forward">Lanes that run this way come first; zero: all are the same.</param>
    public LaneSection? Nearest(Vector3 place, float reach, Vector3 forward)
    {
        const float sameWay = 0.7f; // cosine
        LaneSection? best = null, bestAhead = null;
        float least = reach * reach, leastAhead = least;
        foreach (var section in Near(new Bounds(place, new Vector3(2 * reach))))
        {
            if (section.LeadsOver)
                continue;

            var (from, to) = (section.From.cachedGlobalPosition, section.To.cachedGlobalPosition);
            float distance = Vector3.DistanceSquared(Vector3.Lerp(from, to, LanePlace.ShareOf(from, to, place)), place);
            if (distance < least)
                (best, least) = (section, distance);

            if (distance < leastAhead && Vector3.Dot(section.Direction, forward) > sameWay)
                (bestAhead, leastAhead) = (section, distance);
        }

        return bestAhead ?? best;
    }

    private void AddWaysOn(TrafficPointData last, TrafficLineGroup lane)
    {
        var connections = lane.NextGroups;
        for (int i = 0; i < connections.Count; i++)
        {
            var next = connections[i].group!;
            if (next.points.Count > 0)
                sections.Add(new LaneSection(last, next.points[0], lane));
        }
    }

    private IEnumerable<TrafficPointData> CarPoints() =>
        lanes.Where(lane => lane.pointType == PointType.Traffic).SelectMany(lane => lane.points);
}
