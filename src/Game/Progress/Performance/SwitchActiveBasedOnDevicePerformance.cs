namespace Performance;

/// <summary>Of two objects that show the same, the one that this computer can afford is there.</summary>
public class SwitchActiveBasedOnDevicePerformance : Behaviour
{
    /// <summary>The fastest that gets the simple one.</summary>
    public DevicePerformanceClass performance;
    public SceneObject highQuality = null!;
    public SceneObject lowQuality = null!;

    protected override void Started()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceInitialized += Apply, () => device.PerformanceInitialized -= Apply);
        Listen(() => device.PerformanceClassChanged += Apply, () => device.PerformanceClassChanged -= Apply);
        Apply();
    }

    private void Apply()
    {
        bool isSlow = DevicePerformance.Instance.ClassSlowerEqual(performance);
        (lowQuality.Active, highQuality.Active) = (isSlow, !isSlow);
    }
}
