using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Colours the widget beside it by steps of a shared value. Below the first step the colour stays.</summary>
public class SetColorWithFloatProperty : Behaviour
{
    private SmartProperty<float>? property;

    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";

    /// <summary>One for each step.</summary>
    public Color[] colors = [];

    /// <summary>Where each colour begins, rising.</summary>
    public float[] values = [];

    protected override void Created()
    {
        property = Core.Data.GetProperty(propertyName, 0f, Persistence.VolatileName);
        property.ValueChanged += OnValueChange;
        OnValueChange(property.Value);
    }

    protected override void Destroyed() => property?.ValueChanged -= OnValueChange;

    private void OnValueChange(float value)
    {
        int step = Array.FindLastIndex(values, start => value >= start);
        if (step >= 0)
            Object.Get<Widget>()?.Color = colors[step];
    }
}
