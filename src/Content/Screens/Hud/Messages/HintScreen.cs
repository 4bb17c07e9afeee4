using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What Vera says on the way. At the side, so that it never covers news about points.</summary>
internal static class HintScreen
{
    /// <summary>Half of the seconds to read a short one, at the wheel.</summary>
    public const float HalfTime = 4;

    public static void Build(SceneObject root) => root.Window<HintWindow>(WindowKeys.InfoPopup, WindowGroups.Hud, (window, page) =>
    {
        var place = page.Held(0, 1).Column(0).At(48, 256, 400, 320);
        var plate = place.Plate("Hint", 20);
        plate.Object.Add<StackLayout>(column => (column.Gap, column.Padding) = (6, new Margins(24, 20, 24, 22)));
        plate.Text("hudVera", Style.SmallCapitals, Palette.Main).Capitals().Wish(least: 0);
        window.header = plate.Text("", TextStyles.Strong(30)).Wish(least: 0);
        window.info = plate.Paragraph("", TextStyles.Text(27) with { LineSpacing = 1.15f }).Wish(352, least: 0);
        window.words = plate.Object.GetOrAdd<ElementGroup>();
        window.ComesForAWhile(place, HalfTime, new Vector2(-60, 0));
    });

    public static void ShowSample(Window window) => ((PopupHUD)window).ShowMessage("", "lesson06Gate", autoHide: false);
}
