using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Beside the clock: how long nothing is lost for lateness, and then when the next points go.</summary>
internal static class LateScreen
{
    public static void Build(SceneObject root) => root.Window<DriftLevelTimer>("Lateness", WindowGroups.Hud, (window, page) =>
    {
        var place = page.Held(0.5f, 1).Row(0).At(1064, 96, 420, 46);
        var plate = place.Add<PlateWidget>("Plate");
        (plate.Style, plate.TakesPointer) = (Palette.HudPlate(23), false);
        plate.Object.Add<StackLayout>(row => (row.IsRow, row.Padding, row.VerticalAlign) = (true, new Margins(22, 0, 22, 0), VerticalAlign.Middle));
        plate.Wish(height: 46);
        window.header = plate.Area.Text("", TextStyles.Bold(25)).Wish(least: 0);
        window.defaultColor = Palette.SoftText;
        window.blinkingToEventEnd = new ColorCurve((0, Palette.Main), (0.5f, Palette.Text), (1, Palette.Main));
    });
}
