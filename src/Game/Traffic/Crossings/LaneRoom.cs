namespace VirovovIror.Traffic;

/// <summary>Whether one more car fits into a lane even if all in it come to a stand.</summary>
internal static class LaneRoom
{
    /// <summary>Metres that a standing car takes, with its gap.</summary>
    private const float carPlace = 7.5f;

    public static bool IsLeftOn(TrafficLineGroup lane) =>
        lane.ObjectsOnGroup == 0 || (lane.ObjectsOnGroup + 1) * carPlace <= lane.lineDistance;

    /// <summary>The one nearest to the lane's start.</summary>
    public static TrafficCarBehaviour? LastCar(TrafficLineGroup lane)
    {
        TrafficCarBehaviour? last = null;
        float shortest = float.MaxValue;
        var start = lane.points[0].cachedGlobalPosition;
        foreach (var car in TrafficManager.Instance?.activeTrafficCars ?? [])
        {
            if ((car.RouteWrapper as RouteWrapperTraffic_v2)?.GetCurrentGroup() != lane)
                continue;

            float way = Vector3.DistanceSquared(car.CarPosition, start);
            if (way < shortest)
                (last, shortest) = (car, way);
        }

        return last;
    }
}
