using VirovovIror.Traffic;

namespace VirovovIror.Tutorial;

/// <summary>A zone of a scenery with a speed limit of its own, for all levels that play there.</summary>
public class SetCurrentMaxSpeedTriggerScenery : Behaviour
{
    private readonly Visitors visitors;

    public SetCurrentMaxSpeedTriggerScenery() => visitors = new Visitors(this);

    /// <summary>km/h as on the sign.</summary>
    public int speedLimit = 10;

    protected override void Created()
    {
        visitors.FirstCame += () => TrafficGPS.Instance?.LimitSpeed(speedLimit);
        visitors.LastLeft += () => TrafficGPS.Instance?.FreeSpeed();
    }

    protected override void VolumeEntered(Collider own, Collider other) => visitors.Enter(other);

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);
}
