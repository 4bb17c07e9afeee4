using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>The glass of a mirror on the vehicle: there for the driver's eyes only, and dark until it has a picture.</summary>
public class MirrorGlass : EnableInCabView
{
    public enum Side { Middle, Left, Right }

    public Side side;

    public void Show(Picture? picture)
    {
        if (picture != null && Object.Get<Model>() is { } glass)
            glass.Material = new Material(Shading.Flat) { Picture = picture };
    }
}
