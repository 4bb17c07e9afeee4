namespace VirovovIror.Traffic;

/// <summary>Whether somebody may step onto a road without a crosswalk: only before those who can still stop gently for him.</summary>
internal static class RoadGap
{
    /// <summary>m/s² of a gentle stop, and seconds until a driver begins with it.</summary>
    private const float braking = 2, surprise = 1.8f;

    /// <summary>Metres: half of a vehicle, and how far beside the way somebody drives who will not come along here.</summary>
    private const float halfCar = 3.5f, elsewhere = 10;

    public static bool IsWideEnough(Vector3 from, Vector3 to)
    {
        var players = TrafficMoment.Now.Players;
        for (int i = 0; i < players.Count; i++)
        {
            var driver = players[i];
            if (Blocks(driver.PlayerPlace, driver.PlayerForward, driver.PlayerVelocity.Length(), from, to))
                return false;
        }

        if (TrafficManager.Instance is not { } traffic)
            return true;

        foreach (var car in traffic.activeTrafficCars)
        {
            if (Blocks(car.CarPosition, car.Transform.Forward, car.CurrentVelocity, from, to))
                return false;
        }

        return true;
    }

    private static bool Blocks(Vector3 place, Vector3 forward, float speed, Vector3 from, Vector3 to)
    {
        var way = (from + to) / 2 - place;
        float ahead = Vector3.Dot(way, forward), aside = (way - ahead * forward).Length();
        return aside < elsewhere && ahead > -halfCar && ahead < halfCar + speed * surprise + speed * speed / (2 * braking);
    }
}
