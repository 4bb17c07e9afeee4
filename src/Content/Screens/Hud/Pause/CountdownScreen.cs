using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>3, 2, 1 in the middle, before a paused level goes on.</summary>
internal static class CountdownScreen
{
    public static void Build(SceneObject root) => root.Window<CountDownHUD>("CountDown", WindowGroups.Hud, (window, page) =>
    {
        (window.visibleOnActivation, window.hudLayer) = (true, HudLayer.OverModal);
        var digit = page.Add<ElementGroup>("Digit");
        (digit.AreaOf().Position, digit.AreaOf().Size) = (new Vector2(0, 180), new Vector2(400, 300));
        window.label = digit.AreaOf().Text(Caption.Plain("3"), TextStyles.Strong(280) with { Edge = Palette.DeepInk, EdgeWidth = 12 });
        window.label.Align = TextAlign.Centre;
        window.label.Covering();
        window.colors = [Palette.Go, Palette.Main, Palette.Stop];
        window.effect = digit.Played(0.3f,
            new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 },
            new ScaleEffectorData { UseUnifiedScale = true, UseRelativeScale = true, UnifiedFrom = 1.5f, UnifiedTo = 1 });
    });
}
