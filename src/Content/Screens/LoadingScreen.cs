using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>Covers the loading of scenes and levels. Says where it goes, and something useful.</summary>
internal static class LoadingScreen
{
    public static void Build(SceneObject root) =>
        root.Window<GameLoadingWindow>("Loading", WindowGroups.System, (window, page) =>
        {
            var road = page.Add<NightRoad>("Road").Covering();
            road.Object.Add<SafeAreaStretch>();
            // All but the road: it must be gone before the display shines through.
            window.front = page.Add<ElementGroup>("Front").Covering();
            page = window.front.AreaOf();
            window.car = page.Held(1, 0.5f).Add<PictureWidget>("Car").At(1250, 508, 704, 440);
            (window.car.KeepAspect, window.car.TakesPointer) = (true, false);
            window.car.Color = new Color(0.8f, 0.82f, 0.9f); // it is night
            page.Held(0, 1).Add<Logo>("Logo").At(Style.SideMargin, 66, 250, Logo.HeightFor(250));

            var words = page.Held(0, 0.5f);
            var small = Style.SmallCapitals with { Size = 36 };
            window.mission = words.Text("", small, Palette.Main).Capitals().FromLeft(68, 324, 900);
            window.title = words.Text("", Style.Hero with { Size = 126 }).Capitals().FromLeft(64, 416, 1000);
            window.line = words.Text("", Style.Body with { Size = 34 }, Color.Hex(0xC3D0E6)).FromLeft(68, 510, 900);
            words.Dashes(68, 590, 310);
            words.Icon(Icons.Information, Palette.Main, 2.2f).At(64, 634, 42, 42);
            var tip = words.Paragraph("", Style.Body with { LineSpacing = 1.2f }).At(124, 638, 620, 120);
            window.Object.Add<LoadingTips>(tips => (tips.label, tips.initStateName) = (tip, "")); // the start has one, too

            window.bar = page.Add<ProgressBar>("Bar");
            var bar = window.bar.Area;
            (bar.LowerAnchor, bar.UpperAnchor) = (Vector2.Zero, Vector2.UnitX);
            (bar.LowerOffset, bar.UpperOffset) = (new Vector2(Style.SideMargin, 116), new Vector2(-Style.SideMargin, 136));
            window.bar.IsKerb = true;
            page.Held(0, 0).Text("loading", Style.Body with { Size = 26 }, Palette.SoftText)
                .FromLeft(Style.SideMargin, 1006, 600);
            window.percent = page.Held(1, 0).Text(Caption.Plain(""), Style.Value).FromRight(Style.Right, 1006, 200);
        });

    public static void ShowSample(Window window)
    {
        var loading = (GameLoadingWindow)window;
        loading.Tell("sampleMissions", "packDrivingLicense", "lesson01Gate", "Torvan_T150");
        loading.LoadingProgress = 0.64f;
    }
}
