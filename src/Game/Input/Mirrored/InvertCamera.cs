using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>Mirrors the picture of the camera on this object while traffic keeps left.</summary>
public class InvertCamera : MirroredThing
{
    public override void Invert(bool mirrored)
    {
        if (Object.Get<Camera>() is { } camera)
            camera.Mirrored = mirrored;
    }
}
