using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>For levels of drifts, in the place of the points for good driving: all drifts and their stars. The present drift counts over the road.</summary>
internal static class DriftPanel
{
    private const float left = 196, width = 470;

    public static void Add(Area page)
    {
        var top = page.Held(0.5f, 1);
        var plate = top.Plate("Drifts", 28).At(608, 32, 704, 56);
        plate.Icon(Icons.Grip, Palette.Special, 2.4f).At(22, 10, 36, 36);
        var sum = plate.Text(Caption.Plain("0"), TextStyles.Strong(42)).FromLeft(72, 28, 120).Running();
        var bar = plate.Add<ProgressBar>("Bar").At(left, 21, width, 14);
        bar.Filling = Palette.Special;
        foreach (int stars in (ReadOnlySpan<int>)[2, 3])
            plate.Icon(Icons.Star, stars == 3 ? Palette.Main : Palette.Text, lineWidth: 0)
                .At(left + width * DriftStand.ShareOf(DriftStand.PointsFor(stars)) - 18, 10, 36, 36);

        plate.Object.Active = false;
        top.Object.Add<DriftStand>(stand => (stand.plate, stand.sum, stand.bar) = (plate.Object, sum, bar));
        AddPresent(page);
    }

    private static void AddPresent(Area page)
    {
        var place = page.Held(0.5f, 0.5f).Add<Area>("Present drift").At(660, 250, 600, 170);
        var points = AddWord(place, "", 110, Palette.Text, 0, 110);
        var boost = AddWord(place, "hudDriftBoost", 34, Palette.Special, 116, 44);
        var fault = AddWord(place, "", 34, Palette.Text, 40, 44); // stands where no points do
        place.Played(30, new ShakeEffectorData { PositionAmplitude = new Vector3(5, 4, 0), OctaveCount = 6 });
        place.Object.Add<DriftPointLabel>(label => (label.pointLabel, label.boostLabel, label.faultLabel) = (points, boost, fault));
    }

    private static Label AddWord(Area place, string key, float size, Color color, float top, float height)
    {
        var label = place.Text(key == "" ? Caption.Plain("") : key, TextStyles.Strong(size) with { Edge = Palette.DeepInk, EdgeWidth = size / 14 }, color)
            .At(0, top, 600, height);
        (label.Align, label.Live) = (TextAlign.Centre, true);
        label.Object.Add<ElementGroup>().Opacity = 0;
        label.Played(0.25f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        return label;
    }
}
