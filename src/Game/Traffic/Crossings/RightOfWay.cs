namespace VirovovIror.Traffic;

/// <summary>
/// Decides who may enter a crossing next to those who are on it already: left turns give way to oncoming traffic, all give way
/// to the right, and nobody drives into people. Whoever is kept waiting by a car learns by which one.
/// </summary>
internal sealed class RightOfWay(TrafficCrossing crossing, CrossingUsers users, Crosswalks walks)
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

    /// <summary>Without lights, nobody newer gets in the way of those who have waited for so many seconds.</summary>
    private const float longestPatience = 9;

    /// <summary>
    /// Seconds that a standing car surely needs to where ways meet, and to the lane behind the crossing: who drives with at least so many
    /// m/s, and will have left the crossing by then, is as good as gone.
    /// </summary>
    private const float startingTime = 3.3f, timeToLane = 4.2f, briskly = 3;

    /// <param name="car">At the end of that lane.</param>
    /// <param name="line">Number of its lane on that side.</param>
    /// <param name="side">From which it comes.</param>
    public bool CanDrive(TrafficCarBehaviour car, int line, int side)
    {
        car.WaitingFor = null;
        if (users.carsOnCrossroad[side][line].Contains(car))
            return true;

        if (car.IsHeldByPlayer || !walks.AreFreeFor(car, side) || !CheckIfOutgointGroupIsFree(car, line, side))
            return false;

        var move = new CrossingMove(side, line, car.CarTurnDirection);
        car.WaitingFor = FindInTheWay(car, move) ?? (HoldsUpOneInside(car, line, side) ? null : FindFirst(car, move));
        return car.WaitingFor == null;
    }

    /// <summary>
    /// Somebody behind it was let in before it came: where a run begins, cars appear in any order. All others wait for that one, who can only
    /// follow.
    /// </summary>
    private bool HoldsUpOneInside(TrafficCarBehaviour car, int line, int side) =>
        users.carsOnCrossroad[side][line].Exists(inside => Vector3.Dot(inside.CarPosition - car.CarPosition, car.Transform.Forward) < 0);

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
            if (users.carQueue[side][line][0] != car || crossing.lightsStates[side] != LightState.Green)
                continue;

            // Who has waited for very long keeps his turn while the last people leave his way, or others would take it again.
            bool keepsTurn = crossing.allwaysGreen && arrival.Since < Clock.Now - longestPatience;
            if (keepsTurn ? CouldGo(car, line, side) : HasFreeWay(car, line, side))
                return arrival;
        }

        return null;
    }

    private float Patience => crossing.allwaysGreen || TrafficManager.Instance is not { } timing ? patience
        : crossing.ElapsedTimeWithOffset % timing.TotalLightsTimeCycle < timing.greenLightTime * nearEnd ? patienceAtLights
        : patienceInTheEnd;

    /// <summary>Neither people nor the player nor a full street would stop it.</summary>
    private bool HasFreeWay(TrafficCarBehaviour car, int line, int side) => walks.AreFreeFor(car, side) && CouldGo(car, line, side);

    /// <summary>The same, but people on a crosswalk do not count.</summary>
    private bool CouldGo(TrafficCarBehaviour car, int line, int side) => HasFreeRoad(car) &&
        FindInTheWay(car, new CrossingMove(side, line, car.CarTurnDirection)) is not { IsHeldByPlayer: true };

    /// <summary>Neither people on a crosswalk count nor who stands on the crossing.</summary>
    public static bool HasFreeRoad(TrafficCarBehaviour car) => !car.IsHeldByPlayer && (NextLaneOf(car) is not { } target || HasRoom(car, target));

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
                    if (TargetOf(other) != target || Stands(car) && IsNearlyOut(other, timeToLane))
                        continue;

                    car.WaitingFor = other;
                    return false;
                }
            }
        }

        if (HasRoom(car, target))
            return true;

        car.WaitingFor = LaneRoom.LastCar(target);
        return false;
    }

    private static TrafficLineGroup? NextLaneOf(TrafficCarBehaviour car) =>
        (car.RouteWrapper as RouteWrapperTraffic_v2)?.GetNextGroup();

    private static bool HasRoom(TrafficCarBehaviour car, TrafficLineGroup lane) => !LaneRoom.IsBlockedFor(car, lane) &&
        (TrafficManager.Instance is not { keepsCrossingsClear: true } || LaneRoom.IsLeftOn(lane));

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
                    if (move.GivesWayTo(new CrossingMove(side, line, car.CarTurnDirection)) &&
                        !(Stands(asking) && IsNearlyOut(car, startingTime)) && !StandsBeside(car, asking))
                    {
                        return car;
                    }
                }
            }
        }

        return null;
    }

    private static bool Stands(TrafficCarBehaviour car) => car.CurrentVelocity < 1;

    /// <summary>It waits on the crossing behind a player, and the other one gets past it.</summary>
    private static bool StandsBeside(TrafficCarBehaviour car, TrafficCarBehaviour asking)
    {
        const float room = 0.5f, swing = 0.2f, step = 0.1f; // metres beside it; share of the nose; share of the way
        if (!car.StaysBehindPlayer || asking.RouteWrapper is not RouteWrapperTraffic_v2 way || way.GetCurrentGroup() is not { } from
            || way.GetNextGroup() is not { } to)
        {
            return false;
        }

        var turn = from.NextGroups[way.nextCrossroadDirection];
        var (start, end, bend) = (from.points[^1].cachedGlobalPosition, to.points[0].cachedGlobalPosition, from.Transform.Position + turn.curvePoint);
        var ahead = car.Transform.Forward;
        var body = new VehicleOutline(new Vector2(car.CarPosition.X, car.CarPosition.Z), Vector2.Normalize(new Vector2(ahead.X, ahead.Z)), 2 * car.nose, car.width);
        float width = asking.width + 2 * (room + swing * asking.nose);
        for (float share = 0; share <= 1; share += step)
        {
            var place = turn.transitionType == TransitionType.Line ? Vector3.Lerp(start, end, share) : TrafficUtils.Bezier2(start, end, bend, share);
            if (body.ApartFrom(new VehicleOutline(new Vector2(place.X, place.Z), Vector2.UnitY, width, width)) <= 0)
                return false;
        }

        return true;
    }

    private bool IsNearlyOut(TrafficCarBehaviour car, float time) => car is { CurrentVelocity: > briskly, ObstacleDetected: false } &&
        TargetOf(car) is { points: [var start, ..] } &&
        Vector3.Distance(start.cachedGlobalPosition, car.CarPosition) + car.nose < time * MathF.Min(car.CurrentVelocity, car.SpeedInBends);

    /// <summary>Of those who wait, the one who goes before this car.</summary>
    private TrafficCarBehaviour? FindFirst(TrafficCarBehaviour car, in CrossingMove move)
    {
        if (crossing.allwaysGreen && FindOverdue(car, move) is { } overdue)
            return overdue;

        if (users.favoured is { } first)
            return HoldsUp(car, move, first) ? first.Car : null;

        if (move.Turn is not (Direction.Left or Direction.Straight))
            return null;

        // Without lights, whoever waits on the right goes first, but for those who turn left.
        if (crossing.allwaysGreen && FindWaiting((move.Side + 1) % 4, Direction.Left) is { } fromRight)
            return fromRight;

        // Of those who wait opposite only the first count: others may themselves be waiting behind one who waits for this car.
        return move.Turn == Direction.Left ? FindWaiting((move.Side + 2) % 4, Direction.Left) : null;
    }

    /// <summary>Somebody who came earlier and has lost all patience.</summary>
    private TrafficCarBehaviour? FindOverdue(TrafficCarBehaviour car, in CrossingMove move)
    {
        double latest = Clock.Now - longestPatience;
        foreach (var arrival in users.arrivals)
        {
            if (arrival.Since > latest || arrival.Car == car)
                return null;

            if (users.carQueue[arrival.Side][arrival.Line][0] == arrival.Car && CouldGo(arrival.Car, arrival.Line, arrival.Side)
                && HoldsUp(car, move, arrival))
                return arrival.Car;
        }

        return null;
    }

    private static bool HoldsUp(TrafficCarBehaviour car, in CrossingMove move, in CrossingUsers.Arrival other) => other.Car != car &&
        (NextLaneOf(other.Car) == NextLaneOf(car) ||
        new CrossingMove(other.Side, other.Line, other.Car.CarTurnDirection).GivesWayTo(move));

    /// <summary>The first of a lane on that side who could go.</summary>
    private TrafficCarBehaviour? FindWaiting(int side, Direction butFor)
    {
        var queues = users.carQueue[side];
        for (int line = 0; line < queues.Length; line++)
        {
            if (queues[line] is [var first, ..] && first.CarTurnDirection != butFor && HasFreeWay(first, line, side))
                return first;
        }

        return null;
    }
}
