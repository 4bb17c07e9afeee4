using VirovovIror.Traffic;

namespace VirovovIror.Waypoints;

internal static class Lanes
{
    /// <summary>The lane of this point is closed in this level, so nobody is led there.</summary>
    public static bool IsClosed(this TrafficPointData point) =>
        TrafficManager.Instance?.trafficGroups.ElementAtOrDefault(point.groupId) is { Disabled: true };
}
