namespace VirovovIror.Traffic;

/// <summary>The crosswalks of one crossing, which cars and people share: whoever is on his way over one is let pass.</summary>
internal sealed class Crosswalks(TrafficCrossing crossing, CrossingUsers users)
{
    /// <summary>Seconds of waiting after which people let a car go before they step on its crosswalk.</summary>
    private const float patienceWithPeople = 8;

    /// <summary>Nobody walks where it will drive: before the junction, and behind it.</summary>
    public bool AreFreeFor(TrafficCarBehaviour car, int side)
    {
        var way = car.RouteWrapper as RouteWrapperTraffic_v2;
        int steps = StepsTo(car.CarTurnDirection);
        return !IsWalkedOn(side, way?.GetCurrentGroup()?.points[^1]) &&
            !(steps > 0 && IsWalkedOn((side + steps) % 4, way?.GetNextGroup()?.points[0]));
    }

    /// <summary>
    /// Nobody who was let in comes over that side's crosswalk, neither into its street nor out of it; nor does anybody whom people have
    /// kept waiting for long.
    /// </summary>
    public bool AreFreeForPeople(int side) => !IsTaken((side + 2) % 4, Direction.Straight) &&
        !IsTaken((side + 3) % 4, Direction.Right) && !IsTaken((side + 1) % 4, Direction.Left) && !IsTaken(side) && !IsBeingLeft(side) &&
        !HasKeptWaiting(side);

    /// <summary>Somebody is behind the junction already, but not yet behind the crosswalk there.</summary>
    private bool IsBeingLeft(int side)
    {
        const float behindWalk = 5.5f; // metres from the beginning of the lane
        foreach (var lane in crossing.OutgoingGroups((CrossroadSide)side))
        {
            if (lane.ObjectsOnGroup > 0 && LaneRoom.LastCar(lane) is { } car &&
                Vector3.Distance(car.CarPosition, lane.points[0].cachedGlobalPosition) < behindWalk + car.nose)
            {
                return true;
            }
        }

        return false;
    }

    private bool HasKeptWaiting(int side)
    {
        double latest = Clock.Now - patienceWithPeople;
        foreach (var (car, from, line, since) in users.arrivals)
        {
            if (since > latest)
                return false;

            bool drivesOverIt = from == side || (from + StepsTo(car.CarTurnDirection)) % 4 == side;
            if (drivesOverIt && crossing.lightsStates[from] == LightState.Green && users.carQueue[from][line][0] == car
                && RightOfWay.HasFreeRoad(car))
                return true;
        }

        return false;
    }

    /// <summary>From the side where somebody comes in to the one where he leaves.</summary>
    private static int StepsTo(Direction turn) => turn switch
    {
        Direction.Right => 1,
        Direction.Straight => 2,
        Direction.Left => 3,
        _ => 0
    };

    /// <param name="side">Of the crosswalk.</param>
    /// <param name="lane">Where the car drives over it. Null: anywhere.</param>
    private bool IsWalkedOn(int side, TrafficPointData? lane)
    {
        foreach (var person in users.PedestriansOnCrossroad[side])
        {
            if (lane == null || person.NextPoint is not { } target || !HasPassed(person.PedestrianPosition, target, lane))
                return true;
        }

        return false;
    }

    /// <summary>The lane is behind him, with room for a lorry.</summary>
    private static bool HasPassed(Vector3 place, TrafficPointData target, TrafficPointData lane)
    {
        const float room = 2.6f; // metres from the middle of the lane
        var right = Vector3.Transform(Vector3.UnitX, Maths.FromAngles(lane.cachedGlobalRotation));
        float now = Vector3.Dot(place - lane.cachedGlobalPosition, right);
        float then = Vector3.Dot(target.cachedGlobalPosition - lane.cachedGlobalPosition, right);
        return MathF.Abs(now) > room && now * then > 0 && MathF.Abs(then) > MathF.Abs(now);
    }

    private bool IsTaken(int side)
    {
        foreach (var lane in users.carsOnCrossroad[side])
        {
            if (lane.Count > 0)
                return true;
        }

        return false;
    }

    private bool IsTaken(int side, Direction turn)
    {
        foreach (var lane in users.carsOnCrossroad[side])
        {
            foreach (var car in lane)
            {
                if (car.CarTurnDirection == turn)
                    return true;
            }
        }

        return false;
    }
}
