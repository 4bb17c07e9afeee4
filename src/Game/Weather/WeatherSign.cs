using VirovovIror.Scoring;

namespace VirovovIror.Weather;

/// <summary>Shows the player what the weather is, in levels that have some.</summary>
public sealed class WeatherSign : Behaviour
{
    /// <summary>Holds them; hidden where it never rains.</summary>
    public SceneObject plate = null!;

    /// <summary>Stands in their place where it never rains.</summary>
    public SceneObject? otherwise;

    /// <summary>Clear day, rain by day, clear night, rain at night.</summary>
    public SceneObject[] weatherIcons = [];

    private int currentIcon = -2;

    protected override void Frame()
    {
        int index = RainSystem.Instance is not { } rain ? -1
            : (rain.stormPower > 0 ? 1 : 0) + (ComfortPoints.Instance is { isNightScenery: true } ? 2 : 0);
        if (index == currentIcon)
            return;

        currentIcon = index;
        plate.Active = index >= 0;
        otherwise?.Active = index < 0;
        for (int i = 0; i < weatherIcons.Length; i++)
            weatherIcons[i].Active = i == index;
    }
}
