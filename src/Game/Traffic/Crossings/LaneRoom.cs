namespace VirovovIror.Traffic;

/// <summary>Whether one more car fits into a lane even if all in it come to a stand.</summary>
internal static class LaneRoom
{
    /// <summary>Metres that a standing car takes, with its gap.</summary>
    private const float carPlace = 7.5f;

    public static bool IsLeftOn(TrafficLineGroup lane) =>
        lane.ObjectsOnGroup == 0 || (lane.ObjectsOnGroup + 1) * carPlace <= lane.lineDistance;

    /// <summary>A player stands so near to its start that the car would have to wait for him on the crossing.</summary>
    public static bool IsBlockedFor(TrafficCarBehaviour car, TrafficLineGroup lane)
    {
        const float standing = 0.25f, gap = 7.5f, longestTrain = 35, swing = 0.4f; // m/s, metres, share of the nose
        float length = car.nose + gap; // from further on it can drive round him
        var (start, next) = (lane.points[0].cachedGlobalPosition, lane.points[1].cachedGlobalPosition);
        var ahead = Vector2.Normalize(new Vector2(next.X - start.X, next.Z - start.Z));
        var place = new VehicleOutline(new Vector2(start.X, start.Z) + ahead * (length / 2), ahead, length, car.width + swing * car.nose);
        var players = TrafficMoment.Now.Players;
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].PlayerVelocity.Length() > standing
                || Vector3.DistanceSquared(players[i].PlayerPlace, start) > longestTrain * longestTrain)
            {
                continue;
            }

            foreach (ref readonly var outline in players[i].PlayerOutlines)
            {
                if (outline.ApartFrom(place) <= 0)
                    return true;
            }
        }

        return false;
    }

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
