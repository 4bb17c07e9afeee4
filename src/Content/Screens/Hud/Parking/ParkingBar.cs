using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Shows the precision of the parking place that the vehicle stands in. Green: stopping now would do. At rest it says what is wrong, in
/// time to correct it.
/// </summary>
public sealed class ParkingBar : Element
{
    private SmartProperty<float> precision = new(0);
    private SmartProperty<float> required = new(0);
    private int shownNeeded = -1;
    private double nextLook;
    private DriverHint? hint;

    public ProgressBar bar = null!;

    // In percent.
    public Label now = null!;
    public Label needed = null!;

    /// <summary>Above the bar, with a line for each fault.</summary>
    public PlateWidget remark = null!;
    public Label[] faults = [];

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

        ShowRemark();
        int percent = (int)MathF.Round(required.Value * 100);
        if (percent == shownNeeded)
            return;

        shownNeeded = percent;
        needed.SetText("hudNeeded", $"{percent}");
    }

    private void ShowRemark()
    {
        const double pause = 0.3; // seconds; a standing vehicle changes little
        if (GameManager.Instance?.FinishMonitor.Alive() is not PreciseParkingFinish { InInFinishZoneStopped: true } place)
        {
            remark.Object.Active = false;
            nextLook = 0;
            return;
        }

        if (Clock.Now < nextLook)
            return;

        nextLook = Clock.Now + pause;
        string[] words = ParkingRemark.Of(place);
        for (int i = 0; i < faults.Length; i++)
            faults[i].SetTextDirectly(i < words.Length ? words[i] : "");

        hint ??= World.Find<DriverHint>(inactiveToo: true);
        ParkingScreen.PlaceRemark(remark, words.Length, hint is { panel.Object.Active: true } ? hint.plate.Area.Size.X : 0);
        remark.Object.Active = true;
    }
}
