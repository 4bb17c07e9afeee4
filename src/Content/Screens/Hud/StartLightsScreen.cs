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
    private const float size = 92, pitch = 116;

    public static void Build(SceneObject root) => root.Window<HudWindow>("StartLights", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true;
        var place = page.Held(0.5f, 1).Add<Area>("Lights").At(960 - lamps * pitch / 2, 256, lamps * pitch, 270);
        var lights = place.Object.Add<StartLamps>();
        for (int i = 0; i < lamps; i++)
        {
            var frame = place.Plate("Frame", 24).At(i * pitch, 0, pitch - 8, pitch - 8);
            lights.frames[i] = frame.Object;
            lights.red[i] = Lamp(frame, Palette.Stop);
            lights.green[i] = Lamp(frame, Palette.Go);
            frame.Object.Active = false;
        }

        lights.number = place.Text(Caption.Plain(""), TextStyles.Strong(130) with { Edge = Palette.DeepInk, EdgeWidth = 9 })
            .At(-100, 122, lamps * pitch + 200, 140);
        lights.number.Align = TextAlign.Centre;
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

    private static SceneObject Lamp(Area frame, Color color)
    {
        const float rim = (pitch - 8 - size) / 2;
        frame.Field("Off", new PlateStyle(Color.Hex(0x1D2536)) { Radius = size / 2 }).At(rim, rim, size, size);
        return frame.Field("On", new PlateStyle(color) { Radius = size / 2, Shadow = color.WithAlpha(0.6f), ShadowBlur = 18 }).At(rim, rim, size, size).Object;
    }
}
