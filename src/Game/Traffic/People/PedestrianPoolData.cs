using Performance;

namespace VirovovIror.Traffic;

/// <summary>A kind of people, and how many of them there are on which computers.</summary>
public class PedestrianPoolData
{
    /// <summary>Copied for each of them.</summary>
    public SceneObject? pedestrianPrefab;

    /// <summary>Where <see cref="pedestrianPool"/> says nothing.</summary>
    public int defaultPedestrianPool;

    public List<PedestrianPool> pedestrianPool = [];

    /// <summary>That of the class itself, else of the next slower one that is listed; of equal ones the last.</summary>
    public int SizeFor(DevicePerformanceClass device)
    {
        var (best, size) = (DevicePerformanceClass.None, defaultPedestrianPool);
        foreach (var pool in pedestrianPool)
        {
            if (pool.devicePerformance == device)
                return pool.pedestrianPoolSize;

            if (pool.devicePerformance < device && pool.devicePerformance >= best)
                (best, size) = (pool.devicePerformance, pool.pedestrianPoolSize);
        }

        return size;
    }
}

public class PedestrianPool
{
    public DevicePerformanceClass devicePerformance = DevicePerformanceClass.Slow;
    public int pedestrianPoolSize = 10;
}
