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
        {
            foreach (var side in start.SideLines ?? [])
                Put(side, start, start.lineDistance + additionalCost + 1);
        }

        Put(start, null, start.lineDistance + additionalCost);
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

    /// <summary>Writes the way from start to target into the list; it stays empty when there is none.</summary>
    public void GetPathToTarget(List<TrafficLineGroup> path, TrafficLineGroup start, TrafficLineGroup target, bool firstMatchEnds,
        float additionalCost)
    {
        var found = CalculatePathToTarget(start, target, firstMatchEnds, neightbours: false, additionalCost);
        for (var lane = found; lane != null; lane = lane.FinalAStarParent)
            (lane.FinalAStarParent, lane.AStarParent) = (lane.AStarParent, null);

        ReconstructPath(found, path);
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

    private void Leave(TrafficLineGroup lane)
    {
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
