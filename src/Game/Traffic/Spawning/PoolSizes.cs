using System.Globalization;
using Performance;

namespace VirovovIror.Traffic;

/// <summary>How many cars of each kind this computer gets: by outside parameters, else by the scenery's own table.</summary>
internal static class PoolSizes
{
    public static Dictionary<TrafficVehicleType, int> For(IReadOnlyList<TrafficVehiclePoolData> kinds)
    {
        var device = DevicePerformance.Instance;
        var remote = device.GetRemoteSettings(PerformanceFunctionality.TRAFFIC);
        var table = device.GetValueForCurrentClass(remote is { ClassDefined: true } ? remote : TableOf(kinds))?.parameters;
        var sizes = new Dictionary<TrafficVehicleType, int>();
        foreach (var kind in kinds)
        {
            foreach (var (name, size) in table ?? [])
            {
                if (name.Equals(kind.vehicleType.ToString(), StringComparison.OrdinalIgnoreCase))
                    sizes[kind.vehicleType] = int.TryParse(size, CultureInfo.InvariantCulture, out int count) ? count : DefaultOf(kind);
            }
        }

        foreach (var kind in kinds)
            sizes.TryAdd(kind.vehicleType, kind.defaultVehiclePool);

        return sizes;

        // Of two entries for a kind, the first counts.
        int DefaultOf(TrafficVehiclePoolData kind) => kinds.First(other => other.vehicleType == kind.vehicleType).defaultVehiclePool;
    }

    private static DisabledFunctionalityParams TableOf(IReadOnlyList<TrafficVehiclePoolData> kinds)
    {
        var classes = new Dictionary<DevicePerformanceClass, Dictionary<string, string>>();
        foreach (var kind in kinds)
        {
            foreach (var pool in kind.vehiclePool)
            {
                if (!classes.TryGetValue(pool.devicePerformance, out var sizes))
                    classes[pool.devicePerformance] = sizes = [];

                sizes[kind.vehicleType.ToString()] = pool.vehiclePoolSize.ToString(CultureInfo.InvariantCulture);
            }
        }

        return new() { classParams = [.. classes.Select(entry => new DisabledClassParam(entry.Key, entry.Value))] };
    }
}
