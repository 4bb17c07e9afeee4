namespace VirovovIror.Traffic;

/// <summary>Lanes to drive along, from where somebody is to where he wants to go.</summary>
internal sealed class GuideRoute
{
    private const float justPast = 25, backTo = 75;

    private readonly TrafficAStar search = new();
    private readonly List<TrafficLineGroup> lanes = [];
    private readonly List<TrafficLineGroup> measured = [];

    public IReadOnlyList<TrafficLineGroup> Lanes => lanes;

    public void Clear()
    {
        lanes.Clear();
        TurnsAt = null;
    }

    /// <summary>Metres past a target after which one has to drive round to it; before that it is just here.</summary>
    public float Here => IsBackedInto ? backTo : justPast;

    /// <summary>He backs into the next target from the road, so he goes back to it from further on.</summary>
    public bool IsBackedInto { get; set; }

    /// <summary>Metres that turning round counts as for the player's vehicle. The ways between two targets never do it.</summary>
    public float TurningRound { get; set; }

    /// <summary>Where the way turns round on the open road. Null: it doesn't, or does so at a crossing.</summary>
    public LanePlace? TurnsAt { get; private set; }

    /// <summary>No lanes when there is no way.</summary>
    /// <param name="turnsAt">On the same lane as the start, where he can turn round on the open road. Null: nowhere.</param>
    public void Find(in LanePlace from, in LanePlace to, LanePlace? turnsAt)
    {
        bool isSoonerThanCrossing = turnsAt is { } place && (from.Lane.crossing == null || place.Way + TurningRound / 2 < from.Lane.lineDistance);
        (search.TurningRound, search.TurnsAt) = (TurningRound, isSoonerThanCrossing ? turnsAt!.Value.Way : null);
        FindLeg(lanes, from, to);
        TurnsAt = isSoonerThanCrossing && lanes.Count > 1 && lanes[1] == from.Lane.WayBack ? turnsAt : null;
        (search.TurningRound, search.TurnsAt) = (float.PositiveInfinity, null);
    }

    /// <summary>Writes the way between two targets into a list of its own. It may begin on a side lane: a gate is passed on either.</summary>
    public void FindLeg(List<TrafficLineGroup> leg, in LanePlace from, in LanePlace to)
    {
        bool isPast = to.IsOnRoadOf(from.Lane) && from.Way > to.Way + Here;
        if (isPast)
            search.GetPathRound(leg, from.Lane, to.Lane);
        else
            search.GetPathFrom(leg, from.Lane, to.Lane);

        if (leg.Count > 0 && leg[^1] != to.Lane)
            GoOver(leg, to.Lane);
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

    /// <summary>
    /// The target was reached on a side lane. The way goes over to its lane on the first road from which that one leads there: so it lies in the
    /// same lanes whichever of them somebody drives on.
    /// </summary>
    private static void GoOver(List<TrafficLineGroup> leg, TrafficLineGroup lane)
    {
        leg.Add(lane);
        for (int i = leg.Count - 2; i > 0 && LaneBeside(leg[i - 1], leg[i + 1]) is { } beside; i--)
            leg[i] = beside;
    }

    /// <summary>The one that leads on to the next. Null: none does.</summary>
    private static TrafficLineGroup? LaneBeside(TrafficLineGroup lane, TrafficLineGroup next)
    {
        var sides = lane.SideLines ?? [];
        for (int i = 0; i < sides.Count; i++)
        {
            if (!sides[i].Disabled && sides[i].ConnectionTo(next) != null)
                return sides[i];
        }

        return null;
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
