namespace VirovovIror.Traffic;

/// <summary>The way of a traffic car: a route of the level, or one that it finds by itself.</summary>
public class RouteWrapperTraffic_v2 : RouteWrapperBase
{
    /// <summary>It has stopped for good at the end of its road.</summary>
    public event Action<TrafficCarBehaviour, TrafficRoute, SpawnPoint>? onPathEnd;

    public TrafficRoute? StartingTrafficRoute { get; protected set; }

    public SpawnPoint? StartingSpawnPoint { get; protected set; }

    /// <summary>Comes before <see cref="TrafficCarBehaviour.Init"/>.</summary>
    public virtual void InitRoute(SpawnPoint spawnPoint, TrafficRoute trafficRoute) => throw new NotImplementedException();

    public virtual TrafficLineGroup? GetCurrentGroup() => throw new NotImplementedException();

    /// <summary>The lane behind the crossing; null while it is not decided.</summary>
    public virtual TrafficLineGroup? GetNextGroup() => throw new NotImplementedException();

    protected void RaisePathEnd(TrafficCarBehaviour car)
    {
        if (StartingTrafficRoute != null && StartingSpawnPoint != null)
            onPathEnd?.Invoke(car, StartingTrafficRoute, StartingSpawnPoint);
    }
}
