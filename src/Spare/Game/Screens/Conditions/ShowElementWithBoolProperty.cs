using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>While a saved value is true.</summary>
public class ShowElementWithBoolProperty : ShowElementWithConditionFullfiled
{
    private SmartProperty<bool>? property;

    [KeyOf(KeyKind.Property)]
    public string propertyName = "";
    public bool defaultValue;

    public override bool IsConditionFullfiled() => property is { Value: true };

    protected override void Listen(bool on)
    {
        property ??= Core.Data.GetProperty(propertyName, defaultValue, Persistence.LocalName);
        if (on)
            property.ValueChanged += SetState;
        else
            property.ValueChanged -= SetState;
    }
}
