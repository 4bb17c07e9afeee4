using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>On slow computers the camera beside it sees everything sharp, near or far.</summary>
public class DestroyDoFOnDevicePerformanceOrSlower : Behaviour
{
    /// <summary>The fastest that is too slow.</summary>
    public DevicePerformanceClass performanceClass = DevicePerformanceClass.Medium;

    protected override void Started()
    {
        if (!DevicePerformance.Instance.ClassSlowerEqual(performanceClass))
            return;

        Object.Get<Camera>()?.Effects &= ~PictureEffects.DepthOfField;
        World.Destroy(this);
    }
}
