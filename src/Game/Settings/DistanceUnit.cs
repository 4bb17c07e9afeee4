namespace VirovovIror;

/// <summary>
/// Distances as signs and instruments tell them: metres, or yards for players who drive in miles. The farther, the rounder.
/// </summary>
public static class DistanceUnit
{
    /// <summary>Enough for any distance.</summary>
    public const int Room = 16;

    private const float yard = 0.9144f;
    private const float mile = 1760;

    /// <summary>Writes the number with its unit, and returns how long it is.</summary>
    public static int Write(float metres, Span<char> text)
    {
        bool isInMiles = SpeedUnitSettings.IsMphUnit.Value;
        float units = Math.Max(0, isInMiles ? metres / yard : metres);
        float far = isInMiles ? mile / 2 : 1000;
        int length;
        if (units >= far)
            text.TryWrite(System.Globalization.CultureInfo.InvariantCulture, $"{units / (2 * far) * (isInMiles ? 1 : 2):0.0} {(isInMiles ? "mi" : "km")}", out length);
        else
            text.TryWrite($"{Round(units)} {(isInMiles ? "yd" : "m")}", out length);

        return length;
    }

    private static int Round(float units)
    {
        int step = units < 20 ? 1 : units < 100 ? 5 : 10;
        return (int)MathF.Round(units / step) * step;
    }
}
