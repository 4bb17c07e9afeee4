using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>Turns the writing of a material round while the view is mirrored. For pictures whose lines go over the whole width.</summary>
public sealed class MirroredPicture : MirroredThing
{
    private Material? material;

    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            Invert(PlayerInput.Instance.ReverseSteering.Value);
        }
    }

    public override void Invert(bool mirrored)
    {
        if (material == null)
            return;

        material.PictureScale = new Vector2(mirrored ? -1 : 1, 1);
        material.PictureOffset = new Vector2(mirrored ? 1 : 0, 0);
    }
}
