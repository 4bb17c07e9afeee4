using Kerbline.Engine.Physics;
using VirovovIror.Traffic;

namespace VirovovIror.Levels;

/// <summary>A zone with a speed limit of its own, whatever the road says.</summary>
public class SetCurrentMaxSpeedTrigger : LevelElement
{
    private readonly Visitors visitors;

    public SetCurrentMaxSpeedTrigger() => visitors = new Visitors(this);

    /// <summary>km/h as on the sign.</summary>
    public int speedLimit = 10;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        visitors.Clear();
        Release();
    }

    protected override void Created()
    {
        base.Created();
        visitors.FirstCame += HandleCame;
        visitors.LastLeft += Release;
        if (GameManager.Instance is { } level)
            Listen(() => level.LevelLoaded += HandleLoaded, () => level.LevelLoaded -= HandleLoaded);
    }

    protected override void VolumeEntered(Collider own, Collider other) => visitors.Enter(other);

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["speed"] = speedLimit;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        speedLimit = elementParameters.Read("speed", speedLimit);
    }

    /// <summary>Whoever starts in it came before the guide began anew.</summary>
    private void HandleLoaded()
    {
        if (visitors.Any)
            HandleCame();
    }

    private void HandleCame() => TrafficGPS.Instance?.LimitSpeed(speedLimit);

    private static void Release() => TrafficGPS.Instance?.FreeSpeed();
}
