namespace Performance;

/// <summary>Switches on what only fast computers show. Those above them have something better.</summary>
public class TurnOnComponentsFast : Behaviour
{
    public List<Component> imageEffects = [];

    protected override void Started()
    {
        if (DevicePerformance.Instance.PerformanceClass == DevicePerformanceClass.Fast)
            imageEffects.ForEach(component => component.Enabled = true);
    }
}
