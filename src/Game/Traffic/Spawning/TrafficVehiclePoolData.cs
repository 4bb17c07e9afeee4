using Performance;

namespace VirovovIror.Traffic;

/// <summary>A kind of traffic car, and how many of them there are on which computers.</summary>
public class TrafficVehiclePoolData
{
    public TrafficVehicleType vehicleType;

    /// <summary>Copied for each car.</summary>
    public SceneObject? vehiclePrefab;

    /// <summary>
    /// Template of a kind that comes only where a route of the level names it; it is loaded then. Empty for usual kinds, which have
    /// their <see cref="vehiclePrefab"/>.
    /// </summary>
    public string guestPath = "";

    /// <summary>Where <see cref="vehiclePool"/> says nothing.</summary>
    public int defaultVehiclePool;

    public List<VehiclePool> vehiclePool = [];
}

public class VehiclePool
{
    public DevicePerformanceClass devicePerformance = DevicePerformanceClass.Slow;
    public int vehiclePoolSize = 10;
}
