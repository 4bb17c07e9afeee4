namespace Performance;

/// <summary>Its object is there on slow computers only, or on all others.</summary>
public class SetActiveBasedOnDevicePerformance : Behaviour
{
    /// <summary>The fastest that counts as slow.</summary>
    public DevicePerformanceClass performance;

    /// <summary>Whether it is there on the slow ones.</summary>
    public bool SetTo;

    protected override void Started()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceInitialized += Apply, () => device.PerformanceInitialized -= Apply);
        if (device.IsInitialized)
            Apply();
    }

    private void Apply() => Object.Active = DevicePerformance.Instance.ClassSlowerEqual(performance) == SetTo;
}
