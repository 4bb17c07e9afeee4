using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The lamps of the next traffic light below the pause button, for a driver who sits under a roof or waits at the line.</summary>
internal static class TrafficLightScreen
{
    private const float lamp = 42, pitch = 57, width = 72, height = 190;

    /// <summary>Metres: time to brake from 50 km/h without haste.</summary>
    private const float farthest = 70;

    /// <summary>Metres to the end of the lane: from the line, and from where on the real lamps hang behind the points.</summary>
    private const float behindLine = 7, atTheLine = 20;

    public static void Build(SceneObject root) => root.Window<LightStateHUD>("LightState", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        var instruments = page.Add<ElementGroup>("Content").Covering();
        instruments.Object.Add<GoesWithInstruments>();
        window.content = instruments.AreaOf().Add<ElementGroup>("Near").Covering();
        var panel = window.content.AreaOf().Held(1, 1).Plate("Traffic light", 14).At(1800, 136, width, height);
        panel.Object.Add<OffsetOnCameraType>(placed => placed.offset = new Vector3(0, -226, 0)); // below the car's inner mirror
        (window.redLigth, window.yellowLight, window.greenLight) = (Lamp(panel, 0, Palette.Stop), Lamp(panel, 1, Palette.Main), Lamp(panel, 2, Palette.Go));

        var arrow = panel.Plate("Right on red", 14).At(0, height + 6, width, 56); // below the lamps, as on the real posts
        arrow.Icon(Icons.Next, Palette.Go, 3.4f).At((width - 46) / 2, 5, 46, 46);
        window.rightArrow = arrow.Object;

        // One place serves both views.
        window.allLightsObject = window.allLightsCabinObject = window.allLightsBonnetObject = panel.Object;
        (window.redLigthBonnet, window.yellowLightBonnet, window.greenLightBonnet) = (window.redLigth, window.yellowLight, window.greenLight);
        (window.farthest, window.farthestOutside, window.behindLine) = (farthest, atTheLine, behindLine);
        panel.Object.Active = false;
    });

    public static void ShowSample(Velmorin.UI.Window window)
    {
        if (window is LightStateHUD { allLightsObject: { } panel, yellowLight: { } yellow, greenLight: { } green })
            (panel.Active, yellow.Active, green.Active) = (true, false, false);
    }

    private static SceneObject Lamp(Area panel, int place, Color color)
    {
        var (left, top) = ((width - lamp) / 2, 17 + pitch * place);
        panel.Field("Off", new PlateStyle(color.WithAlpha(0.22f)) { Radius = lamp / 2 }).At(left, top, lamp, lamp);
        return panel.Field("On", new PlateStyle(color) { Radius = lamp / 2 }).At(left, top, lamp, lamp).Object;
    }
}
