namespace VirovovIror.Traffic;

/// <summary>Lanes to drive along, from where somebody is to where he wants to go.</summary>
internal sealed class GuideRoute
{
    /// <summary>Metres past a target after which one has to drive round to it; before that it is just here.</summary>
    public const float Here = 25;

    private readonly TrafficAStar search = new();
    private readonly List<TrafficLineGroup> lanes = [];
    private readonly List<TrafficLineGroup> measured = [];

    public IReadOnlyList<TrafficLineGroup> Lanes => lanes;

    public void Clear() => lanes.Clear();

    /// <summary>No lanes when there is no way.</summary>
    public void Find(in LanePlace from, in LanePlace to) => Find(lanes, from, to, isFirst: true);

    /// <summary>Writes the way between two targets into a list of its own.</summary>
    public void FindLeg(List<TrafficLineGroup> leg, in LanePlace from, in LanePlace to) => Find(leg, from, to, isFirst: false);

    /// <summary>Metres to drive; infinite when there is no way.</summary>
    public float Measure(in LanePlace from, in LanePlace to)
    {
        Find(measured, from, to, isFirst: true);
        float length = measured.Count > 0 ? to.Way - from.Way : float.PositiveInfinity;
        for (int i = 0; i < measured.Count - 1; i++)
            length += TrafficUtils.IsNeighbor(measured[i], measured[i + 1]) ? 0 : measured[i].lineDistance;

        return length;
    }

    /// <summary>Goes on from the last target to the next.</summary>
    public void Add(IReadOnlyList<TrafficLineGroup> leg)
    {
        if (lanes.Count == 0 || leg.Count == 0)
            return;

        int first = lanes[^1] == leg[0] ? 1 : 0;
        for (int i = first; i < leg.Count; i++)
            lanes.Add(leg[i]);
    }

    /// <param name="isFirst">The driver may begin on a side lane.</param>
    private void Find(List<TrafficLineGroup> way, in LanePlace from, in LanePlace to, bool isFirst)
    {
        bool isPast = to.IsOnRoadOf(from.Lane) && from.Way > to.Way + Here;
        if (isPast)
            search.GetPathRound(way, from.Lane, to.Lane);
        else if (isFirst)
            search.GetPathFrom(way, from.Lane, to.Lane);
        else
            search.GetPathToTarget(way, from.Lane, to.Lane, firstMatchEnds: true, 0);

        if (way.Count > 0 && way[^1] != to.Lane)
            way.Add(to.Lane); // it was reached on a side lane
    }
}
