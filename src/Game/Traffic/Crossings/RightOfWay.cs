namespace VirovovIror.Traffic;

/// <summary>
/// Decides who may enter a crossing next to those who are on it already: left turns give way to oncoming traffic, all give way
/// to the right, and nobody drives into people. Whoever is kept waiting by a car learns by which one.
/// </summary>
internal sealed class RightOfWay(TrafficCrossing crossing, CrossingUsers users)
{
    [Flags]
    private enum Turns
    {
        Left = 1 << (int)Direction.Left,
        Right = 1 << (int)Direction.Right,
        Straight = 1 << (int)Direction.Straight,
        Any = Left | Right | Straight | 1 << (int)Direction.None,
    }

    /// <summary>Seconds after which others let somebody go who would have to wait on. The lights give most their turn.</summary>
    private const float patience = 15, patienceAtLights = 40;

    /// <param name="car">At the end of that lane.</param>
    /// <param name="line">Number of its lane on that side.</param>
    /// <param name="side">From which it comes.</param>
    public bool CanDrive(TrafficCarBehaviour car, int line, int side)
    {
        car.WaitingFor = null;
        if (users.PedestriansOnCrossroad[side].Count > 0)
            return false;

        if (car.OnCrossroad && users.carsOnCrossroad[side][line].Contains(car))
            return true;

        if (!CheckIfOutgointGroupIsFree(car, line, side))
            return false;

        if (users.favoured is { } first && first.Car != car && first.Side != side)
            return Yields(car, first.Car);

        int own = crossing.IncommingGroups((CrossroadSide)side)[line].groupType;
        int intAnother = (side + 2) % 4, intLeft = (side + 3) % 4, intRight = (side + 1) % 4;
        return car.CarTurnDirection switch
        {
            Direction.Left => WhileTurningLeft(car, line, side, own, intAnother, intLeft, intRight),
            Direction.Right => WhileTurningRight(car, line, side, own, intAnother, intLeft, intRight),
            Direction.Straight => WhileTurningStraight(car, side, own, intAnother, intLeft, intRight),
            _ => true,
        };
    }

    /// <summary>
    /// Who goes next although the rules alone would leave him waiting: the one who has waited longest, and could go if others let
    /// him.
    /// </summary>
    /// <param name="mayBeNew">For an empty crossing, where all give way to each other. Else only who has lost his patience.</param>
    public (TrafficCarBehaviour Car, int Side)? FindFavoured(bool mayBeNew)
    {
        double latest = Clock.Now - (mayBeNew ? 0 : crossing.allwaysGreen ? patience : patienceAtLights);
        foreach (var (car, side, line, since) in users.arrivals)
        {
            if (since > latest)
                return null;

            if (users.carQueue[side][line][0] == car && crossing.lightsStates[side] == LightState.Green && NobodyWalks(car, side) &&
                (NextLaneOf(car) is not { } target || HasRoom(target)))
            {
                return (car, side);
            }
        }

        return null;
    }

    public bool IsCrossroadFreeForPedestrian(int side) =>
        Admitted((side + 2) % 4, Turns.Straight) == null && Admitted((side + 3) % 4, Turns.Right) == null &&
        Admitted((side + 1) % 4, Turns.Left) == null;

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
                    if (TargetOf(other) == target)
                        return Yields(car, other);
                }
            }
        }

        return HasRoom(target) || Yields(car, LaneRoom.LastCar(target));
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

    private bool WhileTurningLeft(TrafficCarBehaviour car, int line, int side, int own, int intAnother, int intLeft, int intRight)
    {
        if (users.PedestriansOnCrossroad[intLeft].Count > 0)
            return false;

        // Of those who wait opposite only the first count: those behind them may themselves be waiting for this car.
        return Passes(car, Admitted(intRight, Turns.Any)
            ?? FirstFromRight(intRight)
            ?? Admitted(intAnother, Turns.Straight | Turns.Left)
            ?? Admitted(intAnother, Turns.Right, from: line)
            ?? FirstWaiting(intAnother, Turns.Straight | Turns.Right)
            ?? Admitted(intLeft, Turns.Straight | Turns.Left)
            ?? Admitted(side, Turns.Left, to: own - 1)
            ?? Admitted(side, Turns.Straight | Turns.Right, from: own + 1));
    }

    private bool WhileTurningRight(TrafficCarBehaviour car, int line, int side, int own, int intAnother, int intLeft, int intRight) =>
        users.PedestriansOnCrossroad[intRight].Count == 0 && Passes(car, Admitted(side, Turns.Straight, to: own - 1)
            ?? Admitted(intAnother, Turns.Left, to: own)
            ?? Admitted(intLeft, Turns.Straight, to: line)
            ?? Admitted(side, Turns.Left, to: own - 1)
            ?? Admitted(side, Turns.Right, from: own + 1));

    private bool WhileTurningStraight(TrafficCarBehaviour car, int side, int own, int intAnother, int intLeft, int intRight) =>
        Passes(car, Admitted(intRight, Turns.Any)
            ?? FirstFromRight(intRight)
            ?? Admitted(intAnother, Turns.Left)
            ?? Admitted(intLeft, Turns.Straight | Turns.Left)
            ?? Admitted(side, Turns.Left, to: own - 1)
            ?? Admitted(side, Turns.Right, from: own + 1));

    /// <summary>Without lights, whoever waits on the right goes first, but for those who turn left.</summary>
    private TrafficCarBehaviour? FirstFromRight(int intRight) =>
        crossing.allwaysGreen ? FirstWaiting(intRight, Turns.Any & ~Turns.Left) : null;

    private bool NobodyWalks(TrafficCarBehaviour car, int side) => users.PedestriansOnCrossroad[side].Count == 0 &&
        car.CarTurnDirection switch
        {
            Direction.Left => users.PedestriansOnCrossroad[(side + 3) % 4].Count == 0,
            Direction.Right => users.PedestriansOnCrossroad[(side + 1) % 4].Count == 0,
            _ => true,
        };

    private static bool Passes(TrafficCarBehaviour car, TrafficCarBehaviour? other) => other == null || Yields(car, other);

    /// <summary>Always false.</summary>
    private static bool Yields(TrafficCarBehaviour car, TrafficCarBehaviour? other)
    {
        car.WaitingFor = other;
        return false;
    }

    /// <summary>The first car that was let in from these lanes and takes one of these turns.</summary>
    private TrafficCarBehaviour? Admitted(int side, Turns turns, int from = 0, int to = int.MaxValue)
    {
        var lanes = users.carsOnCrossroad[side];
        for (int line = from; line < lanes.Length && line <= to; line++)
        {
            foreach (var car in lanes[line])
            {
                if (Takes(car, turns))
                    return car;
            }
        }

        return null;
    }

    /// <summary>Of those who wait on that side, the first who takes one of these turns; nobody while one is let go first.</summary>
    private TrafficCarBehaviour? FirstWaiting(int side, Turns turns)
    {
        if (users.favoured != null)
            return null;

        foreach (var queue in users.carQueue[side])
        {
            if (queue.Count > 0 && Takes(queue[0], turns))
                return queue[0];
        }

        return null;
    }

    private static bool Takes(TrafficCarBehaviour car, Turns turns) => ((Turns)(1 << (int)car.CarTurnDirection) & turns) != 0;
}
