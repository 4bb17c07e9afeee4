using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Three lamps over the road and a number: who starts earlier is held. Only levels with a <see cref="Levels.Elements.StartSequence"/> use it.</summary>
internal static class StartLightsScreen
{
    private const int lamps = 3;
    private const float size = 92, pitch = 116, gap = 8, width = lamps * pitch - gap, rim = (pitch - gap - size) / 2;

    public static void Build(SceneObject root) => root.Window<HudWindow>("StartLights", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        var place = page.Held(0.5f, 1).Add<Area>("Lights").At(960 - width / 2, 256, width, 270);
        var lights = place.Object.Add<StartLamps>();
        for (int i = 0; i < lamps; i++)
        {
            var frame = place.Plate("Frame", 24).At(i * pitch, 0, pitch - gap, pitch - gap);
            lights.frames[i] = frame.Object;
            frame.Field("Off", new PlateStyle(Palette.Raised) { Radius = size / 2 }).At(rim, rim, size, size);
            lights.red[i] = Lamp(frame, Palette.Stop);
            lights.green[i] = Lamp(frame, Palette.Go);
            frame.Object.Active = false;
        }

        lights.number = place.Add<StartNumber>("Number").At(0, pitch + 4, width, 132);
        (lights.number.Style, lights.number.Align, lights.number.fitToTransform) = (TextStyles.Strong(112), TextAlign.Centre, false);
    });

    public static void ShowSample(Window window)
    {
        var lights = window.Object.GetInChildren<StartLamps>()!;
        foreach (var frame in lights.frames)
            frame.Active = true;

        foreach (var lamp in lights.green)
            lamp.Active = false;

        lights.red[2].Active = false;
        lights.number.text = "2";
    }

    private static SceneObject Lamp(Area frame, Color color) =>
        frame.Field("On", new PlateStyle(color) { Radius = size / 2, Shadow = color.WithAlpha(0.6f), ShadowBlur = 18 }).At(rim, rim, size, size).Object;
}
