namespace VirovovIror.Tutorial;

/// <summary>A place before the light, or its line.</summary>
public class TutorialTrafficLightTrigger : Behaviour
{
    public TutorialTrafficLight trafficLight = null!;

    /// <summary>Whoever comes here is seen by the light.</summary>
    public bool start;

    /// <summary>Whoever comes here should have green.</summary>
    public bool check;

    /// <summary>Who counts.</summary>
    public LayerSet triggerLayer = LayerSet.All;

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (!triggerLayer.Has(other.Object.Layer))
            return;

        if (start)
            trafficLight.TriggerLights();

        if (check)
            trafficLight.CheckForLights();
    }
}
