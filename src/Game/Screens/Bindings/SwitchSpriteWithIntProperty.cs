using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Shows one of several pictures by a shared number; for a number without a picture nothing.</summary>
public class SwitchSpriteWithIntProperty : Behaviour
{
    private SmartProperty<int>? property;

    /// <summary>From 0 on; an entry may be empty.</summary>
    public Widget?[] sprites = [];

    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";

    protected override void Created()
    {
        property = Core.Data.GetProperty(propertyName, 0, Persistence.VolatileName);
        property.ValueChanged += OnValueChange;
        OnValueChange(property.Value);
    }

    protected override void Destroyed() => property?.ValueChanged -= OnValueChange;

    private void OnValueChange(int value)
    {
        for (int i = 0; i < sprites.Length; i++)
            sprites[i]?.Object.Active = i == value;
    }
}
