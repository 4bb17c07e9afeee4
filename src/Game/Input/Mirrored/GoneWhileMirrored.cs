using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>Hides what this object shows where traffic keeps left.</summary>
public sealed class GoneWhileMirrored : MirroredThing
{
    public override void Invert(bool mirrored)
    {
        if (Object.Get<Drawable>() is { } shown)
            shown.Enabled = !mirrored;
    }
}
