using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Tunes shadows, light and haze of the present scene; nothing of it is saved.</summary>
public sealed class ChangeLightSettings() : DeveloperPanel("Light")
{
    private Surroundings? known;
    private float strength, bias, normalBias, nearPlane, shadowDistance;
    private float sun, above, exposure, hazeStart, hazeDensity;

    protected override void Draw(PanelTools tools)
    {
        if (Scenes.Active.Surroundings is not { } air)
            return;

        if (air != known)
            Read(air);

        tools.Slider("STRENGTH", ref strength, 0, 1);
        tools.Slider("BIAS", ref bias, 0, 2);
        tools.Slider("NORMAL BIAS", ref normalBias, 0, 3);
        tools.Slider("CLIPPING PLANE", ref nearPlane, 0.1f, 10);
        tools.Slider("SHADOWDISTANCE", ref shadowDistance, 0, 120);
        tools.Slider("SUN", ref sun, 0, 3);
        tools.Slider("FROM ABOVE", ref above, 0, 3);
        tools.Slider("EXPOSURE", ref exposure, 0.2f, 2);
        tools.Slider("HAZE FROM", ref hazeStart, 0, 200);
        tools.Slider("HAZE", ref hazeDensity, 0, 0.02f);
        if (!tools.Button("APPLY"))
            return;

        air.Shadows = new ShadowLook { Strength = strength, Bias = bias, NormalBias = normalBias, NearPlane = nearPlane };
        Quality.Current = Quality.Current with { ShadowDistance = shadowDistance };
        (air.Sun, air.LightFromAbove) = (Scale(air.Sun, sun), Scale(air.LightFromAbove, above));
        (air.Exposure, air.HazeStart, air.HazeDensity) = (exposure, hazeStart, hazeDensity);
        Read(air);
    }

    private static Color Scale(Color light, float factor) => new(light.R * factor, light.G * factor, light.B * factor);

    private void Read(Surroundings air)
    {
        known = air;
        (strength, bias, normalBias, nearPlane) = (air.Shadows.Strength, air.Shadows.Bias, air.Shadows.NormalBias, air.Shadows.NearPlane);
        shadowDistance = Quality.Current.ShadowDistance;
        (sun, above) = (1, 1); // factors of what is
        (exposure, hazeStart, hazeDensity) = (air.Exposure, air.HazeStart, air.HazeDensity);
    }
}
