using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>With little memory the camera beside it draws a plain colour in place of the sky.</summary>
public class DisableSkyboxOnDevices : Behaviour
{
    protected override void Created()
    {
        if (ChangeQualitySettings.isLowMemoryDevice)
            Object.Get<Camera>()?.Clearing = Clearing.Color;
    }
}
