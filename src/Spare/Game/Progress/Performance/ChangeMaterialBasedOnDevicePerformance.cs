using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>Gives the model beside it a simpler material on slow computers.</summary>
public class ChangeMaterialBasedOnDevicePerformance : Behaviour
{
    /// <summary>The fastest that gets it.</summary>
    public DevicePerformanceClass performance;
    public Material? SetTo;

    protected override void Started()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceInitialized += Apply, () => device.PerformanceInitialized -= Apply);
        if (device.IsInitialized)
            Apply();
    }

    private void Apply()
    {
        if (DevicePerformance.Instance.ClassSlowerEqual(performance))
            Object.Get<Model>()?.Material = SetTo;
    }
}
