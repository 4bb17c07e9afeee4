using Kerbline.Engine.Drawing;

namespace VirovovIror.UI;

/// <summary>Another size in narrow windows.</summary>
public class SetScaleOnAspect : Behaviour
{
    private const float narrow = 1.7f;

    /// <summary>Below 0 it is mirrored, too.</summary>
    public float scale = 0.55f;

    protected override void Created()
    {
        if ((float)Display.Width / Display.Height < narrow)
            Transform.LocalScale = new Vector3(scale, MathF.Abs(scale), MathF.Abs(scale));
    }
}
