using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Rank and coins at the upper right of all menus.</summary>
internal static class OwnedScreen
{
    public static void Build(SceneObject root) => root.Window<OwnedWindow>(WindowKeys.MiscHUD, WindowGroups.Common, (window, page) =>
    {
        window.hudLayer = HudLayer.OverStandard;
        var owned = page.Held(1, 1).Row(28, TextAlign.Right).At(Style.Right - 800, 54, 800, 60);
        (window.shield, window.rankName, window.experience, window.bar) = owned.Rank();
        window.currencyCountAnim = owned.Coins().Object.Add<DisplayItemCount>();
    });
}
