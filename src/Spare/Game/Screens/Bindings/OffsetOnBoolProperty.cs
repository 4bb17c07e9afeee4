using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Lies elsewhere while a saved value is true.</summary>
public class OffsetOnBoolProperty : Element
{
    private SmartProperty<bool>? property;
    private Vector2 basePosition;

    [KeyOf(KeyKind.Property)]
    public string propertyName = "carSteeringHand";

    /// <summary>Units; z does not count.</summary>
    public Vector3 offset;

    protected override void Created()
    {
        basePosition = Area.Position;
        property = Core.Data.GetProperty(propertyName, false, Persistence.LocalName);
        property.ValueChanged += Offset;
        Offset(property.Value);
    }

    protected override void Destroyed() => property?.ValueChanged -= Offset;

    private void Offset(bool value) => Area.Position = value ? basePosition + new Vector2(offset.X, offset.Y) : basePosition;
}
