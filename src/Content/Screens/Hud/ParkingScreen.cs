using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How exactly the vehicle stands. Comes when it touches the marked place.</summary>
internal static class ParkingScreen
{
    public static void Build(SceneObject root) => root.Window<HudWindow>(WindowKeys.ParkingIndicatorHud, WindowGroups.Hud, (window, page) =>
    {
        var panel = page.Held(0.5f, 0).Plate("Parking", 16).At(620, 848, 680, 84);
        panel.Text("hudInPlace", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(28, 26, 110);
        var now = panel.Text(Caption.Plain(""), TextStyles.Strong(31)).FromLeft(144, 26, 110);
        var needed = panel.Text(Caption.Plain(""), TextStyles.Bold(23), Palette.SoftText).FromRight(652, 26, 300);
        var bar = panel.Add<ProgressBar>("Bar").At(28, 50, 624, 16);
        bar.Live = false;
        panel.Object.Add<ParkingBar>(parking => (parking.bar, parking.now, parking.needed) = (bar, now, needed));
    });
}
