using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>An arrow that is lit in the moments in which the vehicle's lamp is.</summary>
public class BlinkersSpriteAnimation : Behaviour
{
    private SmartProperty<bool>? visualProperty;

    /// <summary>Off, on; each may be missing.</summary>
    public Widget?[] sprites = [];

    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string visualPropertyName = "";

    protected override void Created()
    {
        visualProperty = Core.Data.GetProperty(visualPropertyName, false, Persistence.VolatileName);
        visualProperty.ValueChanged += Show;
        Show(visualProperty.Value);
    }

    protected override void Destroyed() => visualProperty?.ValueChanged -= Show;

    private void Show(bool isLit)
    {
        for (int i = 0; i < sprites.Length; i++)
            sprites[i]?.Object.Active = i == (isLit ? 1 : 0);
    }
}
