namespace VirovovIror.Traffic;

/// <summary>
/// Points for those who follow a route. They are copies, because lanes belong to the scenery and are the same for all; passed ones
/// serve again, so that driving leaves no garbage. Whoever wants to remember a point keeps its values, not the point.
/// </summary>
internal static class PointCopies
{
    private static readonly PerRun<Stack<TrafficPointData>> spare = new(() => new());

    public static TrafficPointData Take(TrafficPointData original)
    {
        if (!spare.Value.TryPop(out var copy))
            copy = new TrafficPointData();

        Write(original, copy);
        (copy.newGroup, copy.crossing) = (false, null);
        return copy;
    }

    /// <summary>All but what it means for its follower: <see cref="TrafficPointData.newGroup"/> and the crossing before it.</summary>
    public static void Write(TrafficPointData original, TrafficPointData copy)
    {
        (copy.position, copy.rotation) = (original.position, original.rotation);
        (copy.cachedGlobalPosition, copy.cachedGlobalRotation) = (original.cachedGlobalPosition, original.cachedGlobalRotation);
        (copy.transitionType, copy.transitionLength) = (original.transitionType, original.transitionLength);
        (copy.curvePoint1, copy.curvePoint2) = (original.curvePoint1, original.curvePoint2);
        (copy.groupId, copy.pointId) = (original.groupId, original.pointId);
    }

    public static void Return(TrafficPointData copy) => spare.Value.Push(copy);

    public static void Return(List<TrafficPointData> copies)
    {
        foreach (var copy in copies)
            Return(copy);

        copies.Clear();
    }
}
