using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>Lets the camera beside it see some layers less far than the rest.</summary>
public class PerLayerCulling : Behaviour
{
    /// <summary>Metres by the number of the layer; 0: as far as all else.</summary>
    public float[] layers = [];

    protected override void Started()
    {
        if (Object.Get<Camera>() is not { } camera)
            return;

        for (int i = 0; i < layers.Length; i++)
            camera.SetFar(i, layers[i]);
    }
}
