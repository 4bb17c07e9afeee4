using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Mirrors a group of controls for players who steer with the other hand. Its place stays.</summary>
public class FlipOnInverseSteering : Element
{
    private SmartProperty<bool>? invert;
    private float baseScale;
    private Vector2 basePivot;

    [KeyOf(KeyKind.Property)]
    public string propertyName = "carSteeringHand";

    protected override void Created()
    {
        baseScale = Transform.LocalScale.X;
        basePivot = Area.Pivot;
        invert = Core.Data.GetProperty(propertyName, false, Persistence.LocalName);
        invert.ValueChanged += Apply;
        Apply(invert.Value);
    }

    protected override void Destroyed() => invert?.ValueChanged -= Apply;

    private void Apply(bool isFlipped)
    {
        var place = Area.Position;
        Transform.LocalScale = Transform.LocalScale with { X = isFlipped ? -baseScale : baseScale };
        bool isAtSide = basePivot.X is 0 or 1;
        Area.Pivot = isFlipped && isAtSide ? basePivot with { X = 1 - basePivot.X } : basePivot;
        Area.Position = place;
    }
}
