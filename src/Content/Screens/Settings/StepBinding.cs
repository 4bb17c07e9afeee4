using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>A bar beside it is a saved whole number from 1 to 10.</summary>
public sealed class StepBinding : Behaviour
{
    private const int least = 1;
    private const int most = 10;

    [KeyOf(KeyKind.Property)]
    public string key = "";
    public int standard;
    public Label number = null!;

    private SmartProperty<int> value = null!;
    private Slider bar = null!;

    protected override void Started()
    {
        value = Core.Data.GetProperty(key, standard, Persistence.LocalName);
        bar = Object.Get<Slider>()!;
        (bar.minValue, bar.maxValue, bar.wholeNumbers) = (least, most, true);
        Show(value);
        bar.ValueChanged += Store;
        value.ValueChanged += Show;
    }

    protected override void Destroyed() => value?.ValueChanged -= Show;

    private void Store(float chosen) => value.Value = (int)chosen;

    private void Show(int shown)
    {
        bar.value = shown;
        number.SetTextDirectly($"{shown}");
    }
}
