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
    public void Find(in LanePlace from, in LanePlace to) => FindLeg(lanes, from, to);

    /// <summary>Writes the way between two targets into a list of its own. It may begin on a side lane: a gate is passed on either.</summary>
    public void FindLeg(List<TrafficLineGroup> leg, in LanePlace from, in LanePlace to)
    {
        bool isPast = to.IsOnRoadOf(from.Lane) && from.Way > to.Way + Here;
        if (isPast)
            search.GetPathRound(leg, from.Lane, to.Lane);
        else
            search.GetPathFrom(leg, from.Lane, to.Lane);

        if (leg.Count > 0 && leg[^1] != to.Lane)
            leg.Add(to.Lane); // it was reached on a side lane
    }

    /// <summary>Metres to drive; infinite when there is no way.</summary>
    public float Measure(in LanePlace from, in LanePlace to)
    {
        FindLeg(measured, from, to);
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
}
