using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>Lies exactly where another piece of the screen lies.</summary>
public class DigitalHUDHelper2 : Behaviour
{
    public Area digitTransform = null!;

    protected override void Frame()
    {
        if (digitTransform.Alive() is { } other)
            Transform.Place(other.Transform.Position, other.Transform.Rotation);
    }
}
