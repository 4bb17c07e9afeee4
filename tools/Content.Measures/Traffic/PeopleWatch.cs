using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Watches the people on the pavements: who is run over, who walks at red, and who does not get on.</summary>
internal sealed class PeopleWatch(PedestrianManager people)
{
    private readonly HashSet<PedestrianBehaviour> onTheRoad = [];
    private readonly Dictionary<PedestrianBehaviour, double> heldSince = [];
    private readonly int[] loads = new int[people.TrafficGroups.Count];
    private HashSet<PedestrianBehaviour> before = [];

    /// <summary>Taken away because a car touched them.</summary>
    public int RunOver { get; private set; }

    /// <summary>Where, and by whom.</summary>
    public string RunOverStory { get; private set; } = "";

    /// <summary>Roads crossed.</summary>
    public int Crossed { get; private set; }

    public int AtRed { get; private set; }

    /// <summary>Seconds that somebody stood before an obstacle.</summary>
    public double LongestStand { get; private set; }

    public string LongestStory { get; private set; } = "";

    public int WrongLoads { get; private set; }

    public void Look()
    {
        before.ExceptWith(people.ActivePedestrians);
        RunOver += before.Count;
        foreach (var person in before)
            RunOverStory += " " + StoryOf(person);

        before = [.. people.ActivePedestrians];
        foreach (var person in people.ActivePedestrians)
        {
            if (person.LastCrossing is not { } crossing)
                onTheRoad.Remove(person);
            else if (onTheRoad.Add(person))
                JudgeStart(person, crossing);

            if (person.DetectedObstacle is not { } obstacle || IsWaiting(obstacle))
            {
                heldSince.Remove(person);
                continue;
            }

            heldSince.TryAdd(person, Clock.Now);
            double time = Clock.Now - heldSince[person];
            if (time > LongestStand)
                (LongestStand, LongestStory) = (time, $"{person.Name}@{person.PedestrianPosition:0} before {obstacle.Name}");
        }
    }

    /// <summary>Counts again who is on which pavement.</summary>
    public void Count()
    {
        Array.Clear(loads);
        foreach (var person in people.ActivePedestrians)
        {
            if (person.CurrentGroup is { pointType: PointType.Pavement } pavement)
                loads[pavement.GroupId]++;
        }

        for (int i = 0; i < loads.Length; i++)
            WrongLoads += people.TrafficGroups[i].ObjectsOnGroup == loads[i] ? 0 : 1;
    }

    /// <summary>Stands at a crossing, or behind others who do.</summary>
    private static bool IsWaiting(SceneObject obstacle) => obstacle.Get<PedestrianBehaviour>() is { } other &&
        (other.NextPoint == null || other.DetectedObstacle is { } next && next != obstacle &&
        next.Get<PedestrianBehaviour>() is { NextPoint: null });

    private static string StoryOf(PedestrianBehaviour person)
    {
        var car = TrafficManager.Instance!.activeTrafficCars.MinBy(car =>
            Vector3.DistanceSquared(car.CarPosition, person.PedestrianPosition));
        return $"{person.Name}@{person.PedestrianPosition:0}{(person.Velocity > 0 ? "walks" : "stands")} on {person.CurrentGroup?.GUID} by " +
            $"{car?.Name}@{car?.CarPosition:0}[{car?.CarTurnDirection} {car?.CurrentVelocity:0.0}m/s{(car?.ObstacleDetected == true ? " sees" : "")}]";
    }

    private void JudgeStart(PedestrianBehaviour person, TrafficCrossing crossing)
    {
        Crossed++;
        if (!crossing.allwaysGreen && crossing.lightsStates[(int)person.CurrentGroup!.outgoingSide] != LightState.Green)
            AtRed++;
    }
}
