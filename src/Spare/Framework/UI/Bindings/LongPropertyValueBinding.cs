using System.Globalization;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

/// <summary>Shows a saved counter in a label.</summary>
public sealed class LongPropertyValueBinding : Behaviour
{
    private SmartProperty<long>? property;

    /// <summary>Null: the label beside this component.</summary>
    public ILabel? labelToChange;
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";
    public string persistance = Persistence.CloudName;
    public long defaultValue;

    protected override void Created()
    {
        property = Core.Data.GetProperty(propertyName, defaultValue, persistance);
        if (property == null)
            return;

        labelToChange ??= Object.Get<ILabel>();
        property.ValueChanged += Show;
        Show(property.Value);
    }

    protected override void Destroyed()
    {
        if (property != null)
            property.ValueChanged -= Show;
    }

    private void Show(long value) => labelToChange?.SetTextDirectly(value.ToString(CultureInfo.CurrentCulture));
}
