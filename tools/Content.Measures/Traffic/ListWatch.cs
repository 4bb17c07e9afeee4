using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Counts the cars again that the traffic keeps in lists and on lanes.</summary>
internal sealed class ListWatch(TrafficManager traffic)
{
    private readonly int[] loads = new int[traffic.trafficGroups.Count];

    public int WrongLists { get; private set; }

    public int WrongLoads { get; private set; }

    public void Look()
    {
        var seen = new HashSet<TrafficCarBehaviour>();
        foreach (var car in traffic.activeTrafficCars.Concat(traffic.multiplayerVehiclesInstances.Values.SelectMany(pool => pool)))
        {
            if (!seen.Add(car))
                WrongLists++;
        }

        Array.Clear(loads);
        foreach (var car in traffic.activeTrafficCars)
        {
            if (car.RouteWrapper is RouteWrapperTraffic_v2 way && way.GetCurrentGroup() is { } lane)
                loads[lane.GroupId]++;
        }

        for (int i = 0; i < loads.Length; i++)
            WrongLoads += traffic.trafficGroups[i].ObjectsOnGroup == loads[i] ? 0 : 1;
    }
}
