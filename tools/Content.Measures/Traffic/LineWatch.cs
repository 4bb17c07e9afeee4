using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Watches who drives over the ends of lanes: let in or not, and by which light.</summary>
internal sealed class LineWatch(TrafficManager traffic)
{
    /// <summary>Seconds after green in which a car that was let in must be through.</summary>
    private const float Late = 10;

    private readonly Dictionary<TrafficCarBehaviour, (int Lane, bool Passed, bool Admitted)> known = [];
    private readonly Dictionary<(TrafficCrossing, int Side), double> greenUntil = [];
    private readonly Dictionary<TrafficCrossing, double> waitsSince = [];

    public int NotAdmitted { get; private set; }

    public int AdmittedAtRed { get; private set; }

    public int TooLate { get; private set; }

    /// <summary>Seconds that a crossing with a queue let nobody in.</summary>
    public double LongestQueue { get; private set; }

    public void Look()
    {
        foreach (var car in traffic.activeTrafficCars)
        {
            if (car.Route.Count == 0 || car.Route[0].groupId is var number && traffic.trafficGroups[number].crossing is not { } crossing)
                continue;

            var lane = traffic.trafficGroups[number];
            var before = known.GetValueOrDefault(car);
            bool hasPassed = car.Route[0].pointId == lane.points.Count - 1;
            int side = (int)lane.incomingSide;
            bool isNew = before.Lane != number;
            if (hasPassed && !isNew && !before.Passed)
                JudgePassing(car, crossing, side);
            if (car.OnCrossroad && !isNew && !before.Admitted && !hasPassed)
                JudgeAdmission(car, crossing, side);
            if (car.WaitingOnCrossroad && IsGreen(crossing, side))
                waitsSince.TryAdd(crossing, Clock.Now);

            known[car] = (number, hasPassed, car.OnCrossroad);
        }

        foreach (var (crossing, since) in waitsSince)
            LongestQueue = Math.Max(LongestQueue, Clock.Now - since);
    }

    private void JudgePassing(TrafficCarBehaviour car, TrafficCrossing crossing, int side)
    {
        if (!car.OnCrossroad)
            NotAdmitted++;
        if (!crossing.allwaysGreen && car.CarTurnDirection != Direction.Right && !IsGreen(crossing, side) &&
            Clock.Now - greenUntil.GetValueOrDefault((crossing, side), Clock.Now) > Late)
        {
            TooLate++;
        }
    }

    private void JudgeAdmission(TrafficCarBehaviour car, TrafficCrossing crossing, int side)
    {
        waitsSince.Remove(crossing);
        if (!IsGreen(crossing, side) && car.CarTurnDirection != Direction.Right)
            AdmittedAtRed++;
    }

    private bool IsGreen(TrafficCrossing crossing, int side)
    {
        bool isGreen = crossing.lightsStates[side] == LightState.Green;
        if (isGreen)
            greenUntil[(crossing, side)] = Clock.Now;

        return isGreen;
    }
}
