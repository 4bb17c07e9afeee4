using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>Places on the lanes where a car can be put.</summary>
public static class MultiplayerSpawnHelper
{
    /// <summary>Metres that must be free all round.</summary>
    private const float overlapRadius = 4;

    /// <summary>The nearest free one; null when none is free.</summary>
    /// <param name="position">Near where.</param>
    /// <param name="selfRigidbody">Does not count as an obstacle.</param>
    public static TrafficPointData? GetCollisionFreeSpawnPoint(
        Vector3 position, LayerSet mask, IEnumerable<TrafficPointData> spawnPoints, Body? selfRigidbody)
    {
        var found = new Collider[1];
        var filter = new CastFilter(mask) { Except = selfRigidbody };
        return spawnPoints
            .OrderBy(point => Vector3.DistanceSquared(point.cachedGlobalPosition, position))
            .FirstOrDefault(point => Casts.InBall(point.cachedGlobalPosition, overlapRadius, filter, found) == 0);
    }

    /// <summary>All points of lanes for cars but their ends.</summary>
    public static List<TrafficPointData> GetSpawnPoints() =>
    [
        .. (TrafficManager.Instance?.trafficGroups ?? [])
            .Where(lane => lane.pointType == PointType.Traffic)
            .SelectMany(lane => lane.points.Skip(1).SkipLast(1))
    ];
}
