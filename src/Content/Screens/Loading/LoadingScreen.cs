using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Hints;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Loading;

/// <summary>The road to the next mission. Nothing of it comes from a scene, since it shows while there is none.</summary>
internal static class LoadingScreen
{
    public const string Key = "Loading";

    public static void Build(SceneObject root) => root.Window<MissionLoadingWindow>(Key, WindowGroups.System, (window, page) =>
    {
        window.showTransitionTime = 0.15f;
        page.Add<NightRoad>("Road").Covering().Object.Add<SafeAreaStretch>();
        var part = page.Held(0, 0.5f);
        page.Held(0, 1).Add<Logo>("Logo").At(Style.SideMargin, 64, 250, Logo.HeightFor(250));
        window.number = part.Text("", TextStyles.Value(36, 0.03f), Palette.Main).Capitals().FromLeft(68, 324, 700);
        window.title = part.Text("", Style.Hero with { Size = 116 }).Capitals().FromLeft(66, 414, 1090);
        window.line = part.Text("", TextStyles.Value(34) with { Weight = 500 }, Color.Hex(0xC3D0E6)).FromLeft(68, 510, 1000);
        var tip = part.Add<Area>("Tip").At(68, 588, 900, 140);
        tip.Dashes(0, 2, 300);
        tip.Icon(Icons.Information, Palette.Main).At(0, 48, 36, 36);
        var text = tip.Paragraph("", Style.Body).At(56, 48, 620, 90);
        window.tip = tip.Object;
        root.Add<HintsLoader>(hints => (hints.label, hints.loadingWindowName) = (text, Key));

        var bottom = page.Add<Area>("Bottom");
        (bottom.LowerAnchor, bottom.UpperAnchor) = (Vector2.Zero, new Vector2(1, 0));
        (bottom.LowerOffset, bottom.UpperOffset) = (new Vector2(Style.SideMargin, 40), new Vector2(-Style.SideMargin, 136));
        window.bar = bottom.Add<ProgressBar>("Bar");
        window.bar.IsKerb = true;
        (window.bar.Area.LowerAnchor, window.bar.Area.UpperAnchor) = (new Vector2(0, 1), Vector2.One);
        (window.bar.Area.LowerOffset, window.bar.Area.UpperOffset) = (new Vector2(0, -20), Vector2.Zero);
        bottom.Text("loadingNow", Style.Soft, Palette.SoftText).At(0, 46, 500, 34);
    });
}
