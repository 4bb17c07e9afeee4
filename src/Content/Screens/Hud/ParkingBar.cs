using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using VirovovIror;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Shows the precision of the parking place that the vehicle stands in. Green: stopping now would do.</summary>
public sealed class ParkingBar : Element
{
    private SmartProperty<float> precision = new(0);
    private SmartProperty<float> required = new(0);
    private int shownNeeded = -1;

    public ProgressBar bar = null!;

    // In percent.
    public Label now = null!;
    public Label needed = null!;

    protected override void Created() =>
        (precision, required) = (PropertyKeys.ParkingPrecision.Property, PropertyKeys.RequiredParkingPrecision.Property);

    /// <summary>It comes with its own figures, not with those of the last place.</summary>
    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (on)
            Frame();
    }

    protected override void Frame()
    {
        // Steps of half a percent: each one paints the bar anew.
        bar.Share = MathF.Round(precision.Value * 200) / 200;
        bar.Needed = required.Value;
        bool isEnough = precision.Value >= required.Value;
        bar.Filling = isEnough ? Palette.Go : Palette.Main;
        now.Color = isEnough ? Palette.Go : Palette.Text;
        Span<char> text = stackalloc char[8];
        text.TryWrite($"{(int)(precision.Value * 100)} %", out int length);
        now.SetText(text[..length]);

        int percent = (int)MathF.Round(required.Value * 100);
        if (percent == shownNeeded)
            return;

        shownNeeded = percent;
        needed.SetText("hudNeeded", $"{percent}");
    }
}
