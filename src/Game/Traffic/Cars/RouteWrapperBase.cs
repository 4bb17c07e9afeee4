namespace VirovovIror.Traffic;

/// <summary>Hands a car its way over the lanes, point by point, and asks the crossings for it.</summary>
public abstract class RouteWrapperBase : Behaviour
{
    /// <summary>The crossing it last asked, or is on.</summary>
    public TrafficCrossing? lastCrossing;

    /// <summary>Index into the lane's <see cref="TrafficLineGroup.NextGroups"/>; -1: not decided.</summary>
    public int nextCrossroadDirection = -1;
}
