namespace VirovovIror.Weather;

/// <summary>What the sky does in a scenery.</summary>
public class Weather
{
    public bool Rain { get; set; }

    /// <summary>0: none, 1: as hard as it can.</summary>
    public float MaxRainIntenesity { get; set; }
}
