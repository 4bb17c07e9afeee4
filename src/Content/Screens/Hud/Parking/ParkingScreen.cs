using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How exactly the vehicle stands. Comes when it touches the marked place, and lies between map and switches: the car must be seen.</summary>
internal static class ParkingScreen
{
    private const float left = 360, top = 956, width = 260;
    private const float padding = 10, line = 30; // of the remark

    public static void Build(SceneObject root) => root.Window<HudWindow>(WindowKeys.ParkingIndicatorHud, WindowGroups.Hud, (window, page) =>
    {
        var panel = page.Held(0.5f, 0).Plate("Parking", 18).At(left, top, width, 92).GoesWhileRewinding();
        var now = panel.Text(Caption.Plain(""), TextStyles.Strong(36)).FromLeft(20, 31, 90);
        var needed = panel.Text("", TextStyles.Bold(23), Palette.SoftText).FromRight(240, 31, 136);
        var bar = panel.Add<ProgressBar>("Bar").At(20, 60, 220, 16);
        var remark = page.Held(0.5f, 0).Plate("Remark", 18).GoesWhileRewinding().Object.Get<PlateWidget>()!;
        remark.Object.Active = false;
        Label[] faults = [AddLine(remark.Area, 0), AddLine(remark.Area, 1), AddLine(remark.Area, 2)];
        panel.Object.Add<ParkingBar>(parking =>
            (parking.bar, parking.now, parking.needed, parking.remark, parking.faults) = (bar, now, needed, remark, faults));
    });

    /// <summary>It grows upwards, and stands over a hint that reaches so far.</summary>
    /// <param name="hint">Width of what the driver is told beside it; 0: nothing.</param>
    public static void PlaceRemark(PlateWidget remark, int lines, float hint)
    {
        const float gap = 8;
        float height = 2 * padding + lines * line;
        bool isOverHint = InstrumentsScreen.HintRight - hint < left + width + gap;
        remark.At(left, (isOverHint ? InstrumentsScreen.HintTop : top) - gap - height, width, height);
    }

    private static Label AddLine(Area remark, int place)
    {
        var words = remark.Text("", TextStyles.Bold(23)).FromLeft(20, padding + (place + 0.5f) * line, width - 40);
        words.SmallestShare = 0.8f;
        return words;
    }
}
