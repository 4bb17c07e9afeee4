using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace VirovovIror.Statistics;

/// <summary>Measures how far the player drives in this run, and counts what he touches. Lies on his vehicle.</summary>
public class VehicleStatsMeter : Behaviour
{
    /// <summary>Metres that count as driven before, for the two notices alone.</summary>
    public float startDistance;
    public float startDistanceReverse;

    /// <summary>Metres from one notice to the next; above 0.</summary>
    public float distanceNotificationThreshold = 1000;

    private Vehicle vehicle = null!; // from Started on
    private int lastSignaledDistanceForwards;
    private int lastSignaledDistanceReverse;

    /// <summary>Metres forwards.</summary>
    public float distance { get; private set; }

    /// <summary>Metres backwards.</summary>
    public float distanceReverse { get; private set; }

    public int CollisionCount { get; private set; }

    public event Action<float>? DistanceThresholdReached;

    public event Action<float>? ReverseDistanceThresholdReached;

    public event VehicleCollisionHandler? ObstacleCollision;

    /// <summary>Whole metres, so that not each frame is one to remember.</summary>
    protected override void Created() => Object.Add<SettingsRecorder>().Remember(
        () => ((int)distance, (int)distanceReverse, CollisionCount), then => (distance, distanceReverse, CollisionCount) = then);

    protected override void Started()
    {
        vehicle = Object.Get<Vehicle>()!;
        vehicle.VehicleCollision += HandleVehicleCollision;
        lastSignaledDistanceForwards = StepsIn(startDistance);
        lastSignaledDistanceReverse = StepsIn(startDistanceReverse);
        StatisticsManager.Instance.VehicleStatsMeter = this;
    }

    protected override void Frame()
    {
        float way = vehicle.Velocity * Clock.Delta;
        if (vehicle.DrivingDirection < 0)
        {
            distanceReverse += way;
            Notify(distanceReverse + startDistanceReverse, ref lastSignaledDistanceReverse, ReverseDistanceThresholdReached);
        }
        else
        {
            distance += way;
            Notify(distance + startDistance, ref lastSignaledDistanceForwards, DistanceThresholdReached);
        }
    }

    private void HandleVehicleCollision(in Contact collision)
    {
        CollisionCount++;
        ObstacleCollision?.Invoke(collision);
    }

    private int StepsIn(float metres) => (int)(metres / distanceNotificationThreshold);

    private void Notify(float metres, ref int last, Action<float>? reached)
    {
        int steps = StepsIn(metres);
        if (steps <= last)
            return;

        last = steps;
        reached?.Invoke(metres);
    }
}
