using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>Takes glow and sun rays from the camera beside it; one kind of phone keeps the rays.</summary>
public class DisableImageEffects : Behaviour
{
    protected override void Started()
    {
        bool keepsRays = DevicePerformance.Instance.DeviceType == iOSDeviceType.iPhone6plus;
        Object.Get<Camera>()?.Effects &= ~(keepsRays ? PictureEffects.Bloom : PictureEffects.Bloom | PictureEffects.SunShafts);
    }
}
