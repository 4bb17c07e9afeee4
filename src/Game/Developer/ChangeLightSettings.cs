using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Tunes light, shadows and haze of the present scene; nothing of it is saved.</summary>
public sealed class ChangeLightSettings() : DeveloperPanel("Light")
{
    private Surroundings? known;
    private float strength, above, exposure, hazeStart, hazeDensity, shadowDistance;

    protected override void Draw(PanelTools tools)
    {
        if (Scenes.Active.Surroundings is not { } air)
            return;

        if (air != known)
            Read(air);

        tools.Slider("STRENGTH", ref strength, 0, 3);
        tools.Slider("FROM ABOVE", ref above, 0, 3);
        tools.Slider("EXPOSURE", ref exposure, 0.2f, 2);
        tools.Slider("HAZE FROM", ref hazeStart, 0, 200);
        tools.Slider("HAZE", ref hazeDensity, 0, 0.02f);
        tools.Slider("SHADOWDISTANCE", ref shadowDistance, 0, 200);
        if (!tools.Button("APPLY"))
            return;

        (air.Sun, air.LightFromAbove) = (Scale(air.Sun, strength), Scale(air.LightFromAbove, above));
        (air.Exposure, air.HazeStart, air.HazeDensity) = (exposure, hazeStart, hazeDensity);
        Quality.Current = Quality.Current with { ShadowDistance = shadowDistance };
        Read(air);
    }

    private static Color Scale(Color light, float factor) => new(light.R * factor, light.G * factor, light.B * factor);

    private void Read(Surroundings air)
    {
        known = air;
        (strength, above, shadowDistance) = (1, 1, Quality.Current.ShadowDistance); // factors of what is
        (exposure, hazeStart, hazeDensity) = (air.Exposure, air.HazeStart, air.HazeDensity);
    }
}
