using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How exactly the vehicle stands. Comes when it touches the marked place, and lies between map and switches: the car must be seen.</summary>
internal static class ParkingScreen
{
    public static void Build(SceneObject root) => root.Window<HudWindow>(WindowKeys.ParkingIndicatorHud, WindowGroups.Hud, (window, page) =>
    {
        var panel = page.Held(0.5f, 0).Plate("Parking", 18).At(360, 956, 260, 92).GoesWhileRewinding();
        var now = panel.Text(Caption.Plain(""), TextStyles.Strong(36)).FromLeft(20, 31, 90);
        var needed = panel.Text("", TextStyles.Bold(23), Palette.SoftText).FromRight(240, 31, 136);
        var bar = panel.Add<ProgressBar>("Bar").At(20, 60, 220, 16);
        panel.Object.Add<ParkingBar>(parking => (parking.bar, parking.now, parking.needed) = (bar, now, needed));
    });
}
