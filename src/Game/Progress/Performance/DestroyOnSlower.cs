namespace Performance;

/// <summary>Takes its object away on slow computers, and brings it back when the player wants more.</summary>
public class DestroyOnSlower : Behaviour
{
    /// <summary>The fastest that is too slow.</summary>
    public DevicePerformanceClass performanceClass;

    protected override void Created()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceClassChanged += Apply, () => device.PerformanceClassChanged -= Apply);
        Apply();
    }

    private void Apply() => Object.Active = !DevicePerformance.Instance.ClassSlowerEqual(performanceClass);
}
