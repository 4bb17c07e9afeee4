using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Finds cars that stand though no light says so, whoever holds them up.</summary>
internal sealed class StandWatch(TrafficManager traffic)
{
    private const float Standing = 0.3f;

    private readonly Dictionary<TrafficCarBehaviour, double> since = [];
    private readonly Dictionary<TrafficCarBehaviour, double> sinceWithLights = [];

    /// <summary>Seconds.</summary>
    public double Longest { get; private set; }

    /// <summary>The same when red lights count, too.</summary>
    public double LongestWithLights { get; private set; }

    public string LongestStory { get; private set; } = "";

    public void Look()
    {
        foreach (var car in traffic.activeTrafficCars)
        {
            if (car.CurrentVelocity > Standing)
            {
                sinceWithLights.Remove(car);
                since.Remove(car);
                continue;
            }

            sinceWithLights.TryAdd(car, Clock.Now);
            LongestWithLights = Math.Max(LongestWithLights, Clock.Now - sinceWithLights[car]);
            if (IsHeldByLight(car, 0))
            {
                since.Remove(car);
                continue;
            }

            since.TryAdd(car, Clock.Now);
            double time = Clock.Now - since[car];
            if (time > Longest)
                (Longest, LongestStory) = (time, StoryOf(car));
        }
    }

    private bool IsHeldByLight(TrafficCarBehaviour car, int depth)
    {
        if (car.WaitingOnCrossroad && car.RouteWrapper is RouteWrapperTraffic_v2 way && way.GetCurrentGroup() is { } lane &&
            way.lastCrossing is { } crossing && crossing.lightsStates[(int)lane.incomingSide] != LightState.Green)
        {
            return true;
        }

        const int longestRow = 20;
        return depth < longestRow && WhoHolds(car) is { } other && IsHeldByLight(other, depth + 1);
    }

    private static TrafficCarBehaviour? WhoHolds(TrafficCarBehaviour car) =>
        car.ObstacleRigidbody?.Object.Get<TrafficCarBehaviour>() is { } ahead && car.ObstacleDetected && !car.WaitingOnCrossroad
            ? ahead : car.WaitingFor ?? (car.ObstacleDetected ? car.ObstacleRigidbody?.Object.Get<TrafficCarBehaviour>() : null);

    private static string StoryOf(TrafficCarBehaviour car)
    {
        string story = "";
        for (var next = car; next != null && story.Length < 600; next = WhoHolds(next))
        {
            story += $" {next.Name}@{next.CarPosition.X:0},{next.CarPosition.Z:0}" +
                $"[{(next.WaitingOnCrossroad ? "waits " : "")}{(next.OnCrossroad ? "in " : "")}{(next.Braking ? "brakes " : "")}" +
                $"{(next.Crashed ? "crashed " : "")}{(next.Sign ? "sign " : "")}{next.CarTurnDirection}]";
        }

        return story;
    }
}
