using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Each tap changes a saved value by one step.</summary>
public class ChangeValueOnFloatPrefs : Element, IClickTarget
{
    private SmartProperty<float> property = new(0);

    [KeyOf(KeyKind.Property)]
    public string propertyName = "";

    /// <summary>May be below 0.</summary>
    public float valueChange = 0.1f;
    public float minValue;
    public float maxValue = 1;

    public void Clicked(Pointer pointer) => property.Value = Math.Clamp(property.Value + valueChange, minValue, maxValue);

    protected override void Created() => property = Core.Data.GetProperty(propertyName, 0f, Persistence.LocalName);
}
