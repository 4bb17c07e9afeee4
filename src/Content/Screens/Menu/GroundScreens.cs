using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>What lies behind the screens, and what covers the way from one to the next.</summary>
internal static class GroundScreens
{
    private const float fadeTime = 0.2f;

    /// <summary>
    /// The ground behind selection, settings, pause and results: plain, or the road during a level. Stays while screens come and go over it.
    /// </summary>
    public static void BuildBackground(SceneObject root) =>
        root.Window<BackgroundHudWindow>(WindowKeys.Background, WindowGroups.Common, (window, page) =>
        {
            window.renderOffset = 1; // over the driving display and its news
            page.Backdrop();
            window.image = page.Add<RoadPicture>("Road").Covering();
            window.image.Object.Add<SafeAreaStretch>();
        });

    /// <summary>Darkness between the menu and the garage or the selection.</summary>
    public static void BuildFade(SceneObject root) => root.Window<HudWindow>(WindowKeys.GarageFade, WindowGroups.Menu, (window, page) =>
    {
        (window.hudLayer, window.showTransitionTime) = (HudLayer.OverStandard, fadeTime);
        var cover = page.Add<PlateWidget>("Cover").Covering();
        cover.Style = new PlateStyle(Palette.DeepInk);
        cover.Object.Add<SafeAreaStretch>();
    });
}
