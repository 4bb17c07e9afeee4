namespace VirovovIror.Traffic;

/// <summary>
/// Decides who may enter a crossing next to those who are on it already: left turns give way to oncoming traffic, all give way
/// to the right, and nobody drives into people. Whoever is kept waiting by a car learns by which one.
/// </summary>
internal sealed class RightOfWay(TrafficCrossing crossing, CrossingUsers users)
{
    /// <summary>Seconds after which others let somebody go who would have to wait on.</summary>
    private const float patience = 5;

    /// <summary>
    /// The same at lights, which give most their turn; and towards the end of green, so that nobody who turns left sees one green light
    /// after the other for nothing.
    /// </summary>
    private const float patienceAtLights = 24, patienceInTheEnd = 8;

    /// <summary>Share of the green time after which its end is near.</summary>
    private const float nearEnd = 0.6f;

    /// <summary>Seconds of waiting after which people let a car go before they step on its crosswalk.</summary>
    private const float patienceWithPeople = 10;

    /// <summary>
    /// Seconds that a standing car surely needs to where ways meet: who drives with at least so many m/s, and will have left the crossing
    /// by then, is as good as gone.
    /// </summary>
    private const float startingTime = 2.4f, briskly = 3;

    /// <param name="car">At the end of that lane.</param>
    /// <param name="line">Number of its lane on that side.</param>
    /// <param name="side">From which it comes.</param>
    public bool CanDrive(TrafficCarBehaviour car, int line, int side)
    {
        car.WaitingFor = null;
        if (users.carsOnCrossroad[side][line].Contains(car))
            return true;

        if (!NobodyWalks(car, side) || !CheckIfOutgointGroupIsFree(car, line, side))
            return false;

        var move = new CrossingMove(side, line, car.CarTurnDirection);
        car.WaitingFor = FindInTheWay(car, move) ?? FindFirst(car, move);
        return car.WaitingFor == null;
    }

    /// <summary>
    /// Who goes next although the rules alone would leave him waiting: the one who has waited longest, and could go if others let
    /// him.
    /// </summary>
    /// <param name="mayBeNew">For an empty crossing, where all give way to each other. Else only who has lost his patience.</param>
    public CrossingUsers.Arrival? FindFavoured(bool mayBeNew)
    {
        double latest = Clock.Now - (mayBeNew ? 0 : Patience);
        foreach (var arrival in users.arrivals)
        {
            if (arrival.Since > latest)
                return null;

            var (car, side, line, _) = arrival;
            if (users.carQueue[side][line][0] == car && crossing.lightsStates[side] == LightState.Green && HasFreeWay(car, side))
                return arrival;
        }

        return null;
    }

    private float Patience => crossing.allwaysGreen || TrafficManager.Instance is not { } timing ? patience
        : crossing.ElapsedTimeWithOffset % timing.TotalLightsTimeCycle < timing.greenLightTime * nearEnd ? patienceAtLights
        : patienceInTheEnd;

    /// <summary>
    /// Nobody who was let in comes over that side's crosswalk, neither into its street nor out of it; nor does anybody whom people have
    /// kept waiting for long.
    /// </summary>
    public bool IsCrossroadFreeForPedestrian(int side) => !IsTaken((side + 2) % 4, Direction.Straight) &&
        !IsTaken((side + 3) % 4, Direction.Right) && !IsTaken((side + 1) % 4, Direction.Left) && !IsTaken(side) && !IsBeingLeft(side) &&
        !(users.favoured is { } first && first.Since < Clock.Now - patienceWithPeople && DrivesOverWalk(first, side));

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

    private static bool DrivesOverWalk(in CrossingUsers.Arrival driver, int side) =>
        driver.Side == side || (driver.Side + StepsTo(driver.Car.CarTurnDirection)) % 4 == side;

    /// <summary>Neither people nor a full street would stop it.</summary>
    private bool HasFreeWay(TrafficCarBehaviour car, int side) =>
        NobodyWalks(car, side) && (NextLaneOf(car) is not { } target || HasRoom(target));

    /// <summary>On the crosswalk before the car, and on the one behind the junction.</summary>
    private bool NobodyWalks(TrafficCarBehaviour car, int side) =>
        !IsWalkedOn(side, (car.RouteWrapper as RouteWrapperTraffic_v2)?.GetCurrentGroup()?.points[^1]) &&
        !(StepsTo(car.CarTurnDirection) is var steps and > 0 && IsWalkedOn((side + steps) % 4, NextLaneOf(car)?.points[0]));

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

    /// <summary>Nobody from another lane is on the way into the same one, and there is room in it.</summary>
    private bool CheckIfOutgointGroupIsFree(TrafficCarBehaviour car, int line, int side)
    {
        if (NextLaneOf(car) is not { } target)
            return true;

        foreach (var others in users.carsOnCrossroad)
        {
            foreach (var lane in others)
            {
                if (lane == users.carsOnCrossroad[side][line])
                    continue;

                foreach (var other in lane)
                {
                    if (TargetOf(other) != target || Stands(car) && IsNearlyOut(other))
                        continue;

                    car.WaitingFor = other;
                    return false;
                }
            }
        }

        if (HasRoom(target))
            return true;

        car.WaitingFor = LaneRoom.LastCar(target);
        return false;
    }

    private static TrafficLineGroup? NextLaneOf(TrafficCarBehaviour car) =>
        (car.RouteWrapper as RouteWrapperTraffic_v2)?.GetNextGroup();

    private static bool HasRoom(TrafficLineGroup lane) =>
        TrafficManager.Instance is not { keepsCrossingsClear: true } || LaneRoom.IsLeftOn(lane);

    /// <summary>A car that was let in may know its next lane already, or not yet.</summary>
    private TrafficLineGroup? TargetOf(TrafficCarBehaviour car)
    {
        if (car.RouteWrapper is not RouteWrapperTraffic_v2 way)
            return null;

        var lane = way.GetCurrentGroup();
        return lane?.crossing == crossing ? way.GetNextGroup() ?? lane : lane;
    }

    private TrafficCarBehaviour? FindInTheWay(TrafficCarBehaviour asking, in CrossingMove move)
    {
        for (int i = 1; i <= 4; i++)
        {
            int side = (move.Side + i) % 4;
            var lanes = users.carsOnCrossroad[side];
            for (int line = 0; line < lanes.Length; line++)
            {
                foreach (var car in lanes[line])
                {
                    if (move.GivesWayTo(new CrossingMove(side, line, car.CarTurnDirection)) && !(Stands(asking) && IsNearlyOut(car)))
                        return car;
                }
            }
        }

        return null;
    }

    private static bool Stands(TrafficCarBehaviour car) => car.CurrentVelocity < 1;

    private bool IsNearlyOut(TrafficCarBehaviour car) => car is { CurrentVelocity: > briskly, ObstacleDetected: false } &&
        TargetOf(car) is { points: [var start, ..] } &&
        Vector3.Distance(start.cachedGlobalPosition, car.CarPosition) + car.nose < startingTime * car.CurrentVelocity;

    /// <summary>Of those who wait, the one who goes before this car.</summary>
    private TrafficCarBehaviour? FindFirst(TrafficCarBehaviour car, in CrossingMove move)
    {
        if (users.favoured is { } first)
        {
            bool isHeldUp = first.Car != car && (NextLaneOf(first.Car) == NextLaneOf(car) ||
                new CrossingMove(first.Side, first.Line, first.Car.CarTurnDirection).GivesWayTo(move));
            return isHeldUp ? first.Car : null;
        }

        if (move.Turn is not (Direction.Left or Direction.Straight))
            return null;

        // Without lights, whoever waits on the right goes first, but for those who turn left.
        if (crossing.allwaysGreen && FindWaiting((move.Side + 1) % 4, Direction.Left) is { } fromRight)
            return fromRight;

        // Of those who wait opposite only the first count: others may themselves be waiting behind one who waits for this car.
        return move.Turn == Direction.Left ? FindWaiting((move.Side + 2) % 4, Direction.Left) : null;
    }

    /// <summary>The first of a lane on that side who could go.</summary>
    private TrafficCarBehaviour? FindWaiting(int side, Direction butFor)
    {
        foreach (var queue in users.carQueue[side])
        {
            if (queue.Count > 0 && queue[0].CarTurnDirection != butFor && HasFreeWay(queue[0], side))
                return queue[0];
        }

        return null;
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
