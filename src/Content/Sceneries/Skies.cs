using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries;

/// <summary>Light and weather of the sceneries.</summary>
internal static class Skies
{
    /// <summary>Shade is hardly blue: on asphalt it would look like ink.</summary>
    public static Surroundings Day() => new()
    {
        ToSun = new(-0.72f, 0.50f, -0.30f),
        Sun = new(3.4f, 2.9f, 2.25f),
        LightFromAbove = new(0.68f, 0.68f, 0.70f),
        LightFromBelow = new(0.28f, 0.245f, 0.21f),
        Exposure = 0.8f
    };

    /// <summary>The last hour of sun: long shadows, warm walls, the first lamps.</summary>
    public static Surroundings Evening() => new()
    {
        ToSun = new(-0.62f, 0.20f, -0.60f),
        Sun = new(5.2f, 2.5f, 0.95f),
        SunGlow = new(3.2f, 1.35f, 0.40f),
        Zenith = new(0.055f, 0.12f, 0.40f),
        Horizon = new(1.15f, 0.58f, 0.30f),
        Clouds = 0.4f,
        LightFromAbove = new(0.40f, 0.38f, 0.43f),
        LightFromBelow = new(0.27f, 0.19f, 0.15f),
        Haze = new(0.95f, 0.58f, 0.38f),
        HazeDensity = 0.0013f,
        Exposure = 0.85f,
        TownLights = 0.7f
    };

    public static Surroundings Night() => new()
    {
        ToSun = new(0.35f, 0.75f, 0.35f),
        Sun = new(0.035f, 0.049f, 0.091f),
        SunCastsShadows = false,
        SunGlow = new(0, 0, 0),
        Zenith = new(0.006f, 0.012f, 0.040f),
        Horizon = new(0.070f, 0.062f, 0.090f),
        Clouds = 0.5f,
        LightFromAbove = new(0.076f, 0.083f, 0.118f),
        LightFromBelow = new(0.045f, 0.036f, 0.030f),
        Haze = new(0.040f, 0.044f, 0.075f),
        HazeDensity = 0.0020f,
        Exposure = 1.15f,
        TownLights = 1
    };

    public static Surroundings Rain() => new()
    {
        ToSun = new(-0.3f, 0.8f, -0.3f),
        Sun = new(0.29f, 0.31f, 0.32f),
        SunCastsShadows = false,
        SunGlow = new(0, 0, 0),
        Zenith = new(0.34f, 0.39f, 0.45f),
        Horizon = new(0.56f, 0.61f, 0.66f),
        Clouds = 0.8f,
        LightFromAbove = new(0.58f, 0.64f, 0.72f),
        LightFromBelow = new(0.24f, 0.24f, 0.25f),
        Haze = new(0.52f, 0.57f, 0.62f),
        HazeDensity = 0.0042f,
        Exposure = 0.8f,
        Wetness = 1,
        Rain = 1,
        TownLights = 0.25f
    };

    /// <summary>Grey, and the roads are still damp from the last shower.</summary>
    public static Surroundings BeforeRain() => Rain() with
    {
        Zenith = new(0.40f, 0.47f, 0.57f),
        Horizon = new(0.66f, 0.71f, 0.76f),
        Clouds = 0.7f,
        Haze = new(0.62f, 0.67f, 0.72f),
        Sun = new(0.42f, 0.42f, 0.40f),
        LightFromAbove = new(0.66f, 0.71f, 0.78f),
        HazeDensity = 0.0026f,
        Wetness = 0.3f
    };

    /// <summary>Nearly dark, and the windows are lit.</summary>
    public static Surroundings EveningRain() => Evening() with
    {
        Sun = new(0.12f, 0.13f, 0.17f),
        SunCastsShadows = false,
        SunGlow = new(0, 0, 0),
        Zenith = new(0.105f, 0.13f, 0.19f),
        Horizon = new(0.215f, 0.23f, 0.29f),
        Clouds = 0.85f,
        LightFromAbove = new(0.27f, 0.30f, 0.385f),
        LightFromBelow = new(0.125f, 0.12f, 0.125f),
        Haze = new(0.175f, 0.19f, 0.24f),
        HazeDensity = 0.0040f,
        Exposure = 0.95f,
        Wetness = 1,
        Rain = 1,
        TownLights = 0.8f
    };

    /// <summary>Clear light from the water, sun in the south-west: the avenue lies half in light.</summary>
    public static Surroundings SeaDay() => Day() with
    {
        ToSun = new(-0.62f, 0.56f, -0.48f),
        Sun = new(3.3f, 2.8f, 2.15f),
        Zenith = new(0.05f, 0.27f, 0.66f),
        Horizon = new(0.66f, 0.88f, 0.98f),
        Haze = new(0.74f, 0.87f, 0.92f),
        HazeDensity = 0.0011f,
        Clouds = 0.35f
    };

    /// <summary>As in Halvesk, under a sky that the many lamps colour.</summary>
    public static Surroundings CityNight() => Night() with
    {
        Horizon = new(0.088f, 0.062f, 0.082f),
        Haze = new(0.062f, 0.048f, 0.070f),
        HazeDensity = 0.0016f,
        LightFromAbove = new(0.082f, 0.086f, 0.125f)
    };

    /// <summary>Low sun from the land: it lights the ships, and the sea before them is blue.</summary>
    public static Surroundings DockMorning() => Evening() with
    {
        ToSun = new(0.62f, 0.36f, 0.55f),
        Sun = new(2.9f, 2.35f, 1.75f),
        SunGlow = new(3.0f, 1.9f, 0.95f),
        Zenith = new(0.10f, 0.27f, 0.56f),
        Clouds = 0.3f,
        Horizon = new(0.62f, 0.74f, 0.86f),
        Haze = new(0.62f, 0.72f, 0.82f),
        HazeDensity = 0.0006f,
        LightFromAbove = new(0.52f, 0.56f, 0.63f),
        TownLights = 0
    };

    /// <summary>Low sun, long blue shadows, air like glass.</summary>
    public static Surroundings WinterDay() => Day() with
    {
        ToSun = new(-0.55f, 0.42f, -0.62f),
        Sun = new(2.5f, 1.95f, 1.42f),
        SunGlow = new(1.2f, 0.8f, 0.5f),
        Zenith = new(0.05f, 0.20f, 0.58f),
        Horizon = new(0.70f, 0.84f, 1.0f),
        Clouds = 0.25f,
        LightFromAbove = new(0.40f, 0.51f, 0.74f),
        LightFromBelow = new(0.42f, 0.46f, 0.54f),
        Haze = new(0.76f, 0.85f, 0.96f),
        HazeDensity = 0.0007f,
        Exposure = 0.66f
    };

    /// <summary>The sun is behind the hills; snow falls, and every window is lit.</summary>
    public static Surroundings WinterEvening() => Evening() with
    {
        Sun = new(0.16f, 0.15f, 0.22f),
        SunCastsShadows = false,
        SunGlow = new(0.3f, 0.15f, 0.12f),
        Zenith = new(0.035f, 0.060f, 0.17f),
        Horizon = new(0.42f, 0.24f, 0.30f),
        Clouds = 0.5f,
        LightFromAbove = new(0.115f, 0.15f, 0.27f),
        LightFromBelow = new(0.10f, 0.115f, 0.17f),
        Haze = new(0.17f, 0.16f, 0.25f),
        HazeDensity = 0.0018f,
        Exposure = 1.0f,
        TownLights = 0.95f,
        Snow = 0.8f
    };
}
