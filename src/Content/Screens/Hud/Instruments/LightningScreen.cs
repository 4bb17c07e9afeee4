using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The flash before the thunder: brightens the picture and is gone. One soft one, which harms nobody's eyes.</summary>
internal static class LightningScreen
{
    private const float Rise = 0.09f, Strength = 0.5f;

    public static void Build(SceneObject root) => root.Window<WhiteFlashHUD>("Lightning", WindowGroups.Hud, (window, page) =>
    {
        (window.showTransitionTime, window.renderOffset) = (Rise, -1); // behind the instruments
        var light = page.Add<PlateWidget>("Light").Covering();
        light.Style = new PlateStyle(new Color(0.9f, 0.94f, 1, Strength));
        light.TakesPointer = false;
        light.Object.Add<SafeAreaStretch>();
    });
}
