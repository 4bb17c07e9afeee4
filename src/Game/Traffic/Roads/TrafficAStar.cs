namespace VirovovIror.Traffic;

/// <summary>
/// Finds the shortest way over the lanes. Driving through a lane costs its length, a change to a side lane 1 metre. One search
/// at a time: notes stay on the lanes.
/// </summary>
public class TrafficAStar
{
    private readonly PriorityQueue openSet = new();
    private readonly List<TrafficLineGroup> touched = [];
    private readonly HashSet<TrafficLineGroup> queued = [];

    /// <summary>Metres that turning round at a crossing counts as: nobody does it to save less. Infinite: nobody does it at all.</summary>
    public float TurningRound { get; set; } = float.PositiveInfinity;

    /// <summary>Metres from the begin of the first lane to where one can turn round on the open road, which costs twice as much. Null: nowhere.</summary>
    public float? TurnsAt { get; set; }

    /// <summary>
    /// The lane where the target, or a side lane of it, was reached; its <see cref="TrafficLineGroup.AStarParent"/> leads back
    /// to the start. Null: there is no way.
    /// </summary>
    /// <param name="firstMatchEnds">Takes the first match, which is the cheapest; without it the rest is searched as
    /// well.</param>
    /// <param name="neightbours">May begin on a side lane of the start.</param>
    /// <param name="additionalCost">Added to all costs.</param>
    public TrafficLineGroup? CalculatePathToTarget(TrafficLineGroup start, TrafficLineGroup target, bool firstMatchEnds,
        bool neightbours, float additionalCost)
    {
        Forget();
        if (neightbours)
            PutSides(start, start.lineDistance + additionalCost + 1);

        Put(start, null, start.lineDistance + additionalCost);
        TurnRound(start);
        return Search(target, firstMatchEnds);
    }

    /// <summary>Writes the way from start to target into the list; it stays empty when there is none.</summary>
    public void GetPathToTarget(List<TrafficLineGroup> path, TrafficLineGroup start, TrafficLineGroup target, bool firstMatchEnds,
        float additionalCost) =>
        ReadPath(path, CalculatePathToTarget(start, target, firstMatchEnds, neightbours: false, additionalCost));

    /// <summary>The same for somebody who may begin on a side lane.</summary>
    public void GetPathFrom(List<TrafficLineGroup> path, TrafficLineGroup start, TrafficLineGroup target) =>
        ReadPath(path, CalculatePathToTarget(start, target, firstMatchEnds: true, neightbours: true, 0));

    /// <summary>
    /// For somebody who is past his target: writes the shortest way that leaves the road and comes back to the target, which may
    /// lie on the very same lane. The list stays empty when there is none.
    /// </summary>
    public void GetPathRound(List<TrafficLineGroup> path, TrafficLineGroup start, TrafficLineGroup target)
    {
        Forget();
        (start.AStarCost, start.AStarParent) = (start.lineDistance, null);
        Leave(start);
        TurnRound(start);
        var sides = start.SideLines ?? [];
        for (int i = 0; i < sides.Count; i++)
        {
            if (sides[i].Disabled)
                continue;

            sides[i].AStarCost = start.lineDistance + 1;
            Leave(sides[i]);
        }

        // The way may come back over the lanes it begins on: so nothing leads back to them.
        foreach (var lane in touched)
        {
            if (lane.AStarParent == start || TrafficUtils.IsNeighbor(lane.AStarParent, start))
                lane.AStarParent = null;
        }

        ReadPath(path, Search(target, firstMatchEnds: true));
        if (path.Count == 0)
            return;

        if (!LeadsTo(start, path[0]))
            path.Insert(0, sides.First(side => !side.Disabled && LeadsTo(side, path[0])));

        path.Insert(0, start);
    }

    /// <summary>Reads the way that <see cref="TrafficLineGroup.FinalAStarParent"/> notes, and clears the notes.</summary>
    public void ReconstructPath(TrafficLineGroup? startGroup, List<TrafficLineGroup> path)
    {
        path.Clear();
        while (startGroup is { } lane)
        {
            path.Add(lane);
            startGroup = lane.FinalAStarParent;
            lane.FinalAStarParent = null;
        }

        path.Reverse();
    }

    /// <summary>True when this is the cheapest way to the lane so far.</summary>
    public bool AddGroupToCheap(TrafficLineGroup current, TrafficLineGroup newGroup, float aStarCost)
    {
        if (newGroup.AStarVisited || newGroup.points.Count == 0 || newGroup.Disabled)
            return false;

        if (!queued.Contains(newGroup))
        {
            Put(newGroup, current, aStarCost);
            return true;
        }

        if (aStarCost >= newGroup.AStarCost)
            return false;

        (newGroup.AStarCost, newGroup.AStarParent) = (aStarCost, current);
        openSet.Update(newGroup);
        return true;
    }

    private TrafficLineGroup? Search(TrafficLineGroup target, bool firstMatchEnds)
    {
        TrafficLineGroup? best = null;
        while (openSet.Count > 0)
        {
            var lane = openSet.RemoveRoot();
            lane.AStarVisited = true;
            if ((lane == target || TrafficUtils.IsNeighbor(lane, target)) && (best == null || lane.AStarCost < best.AStarCost))
            {
                if (firstMatchEnds)
                    return lane;

                best = lane;
            }

            Leave(lane);
        }

        return best;
    }

    private void ReadPath(List<TrafficLineGroup> path, TrafficLineGroup? found)
    {
        for (var lane = found; lane != null; lane = lane.FinalAStarParent)
            (lane.FinalAStarParent, lane.AStarParent) = (lane.AStarParent, null);

        ReconstructPath(found, path);
    }

    private static bool LeadsTo(TrafficLineGroup from, TrafficLineGroup to) => from.WayBack == to || from.ConnectionTo(to) != null;

    private void Leave(TrafficLineGroup lane)
    {
        if (lane.crossing != null && !float.IsInfinity(TurningRound) && lane.WayBack is { } back)
            AddGroupToCheap(lane, back, lane.AStarCost + TurningRound + back.lineDistance);

        var next = lane.NextGroups;
        for (int i = 0; i < next.Count; i++)
        {
            var group = next[i].group!;
            float cost = lane.AStarCost + group.lineDistance;
            if (!AddGroupToCheap(lane, group, cost) || group.SideLines is not { } sides)
                continue;

            for (int k = 0; k < sides.Count; k++)
                AddGroupToCheap(group, sides[k], cost + 1);
        }
    }

    private void TurnRound(TrafficLineGroup start)
    {
        if (TurnsAt is { } way && start.WayBack is { } back)
            AddGroupToCheap(start, back, 2 * (way + TurningRound)); // there and back
    }

    private void PutSides(TrafficLineGroup lane, float cost)
    {
        if (lane.SideLines is not { } sides)
            return;

        for (int i = 0; i < sides.Count; i++)
        {
            if (!sides[i].Disabled)
                Put(sides[i], lane, cost);
        }
    }

    private void Put(TrafficLineGroup lane, TrafficLineGroup? parent, float cost)
    {
        (lane.AStarCost, lane.AStarParent) = (cost, parent);
        queued.Add(lane);
        touched.Add(lane);
        openSet.Insert(lane);
    }

    /// <summary>The notes of the last search on whether a lane was left already.</summary>
    private void Forget()
    {
        foreach (var lane in touched)
            lane.AStarVisited = false;

        touched.Clear();
        queued.Clear();
        openSet.Clear();
    }
}
