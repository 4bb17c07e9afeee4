using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Shows one of two pictures by a shared value. Can blink while it is true, also when the game is paused.</summary>
public class SwitchSpriteWithBoolProperty : Behaviour
{
    private SmartProperty<bool>? property;
    private double startBlinkTime;
    private bool blinkState;

    public Widget? trueSprite;
    public Widget? falseSprite;

    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";
    public bool blink;

    /// <summary>Seconds that each picture stays.</summary>
    public float blinkTime = 1;

    protected override void Created()
    {
        property = Core.Data.GetProperty(propertyName, false, Persistence.VolatileName);
        property.ValueChanged += OnValueChange;
        OnValueChange(property.Value);
    }

    protected override void Destroyed() => property?.ValueChanged -= OnValueChange;

    protected override void Frame()
    {
        if (!blink || property is not { Value: true } || Clock.RealNow - startBlinkTime < blinkTime)
            return;

        startBlinkTime = Clock.RealNow;
        Show(!blinkState);
    }

    private void OnValueChange(bool value)
    {
        startBlinkTime = Clock.RealNow;
        Show(value);
    }

    private void Show(bool first)
    {
        blinkState = first;
        trueSprite?.Object.Active = first;
        falseSprite?.Object.Active = !first;
    }
}
