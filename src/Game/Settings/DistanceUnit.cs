using System.Globalization;
using Kerbline.Engine.Interface;

namespace VirovovIror;

/// <summary>
/// Distances as signs and instruments tell them: metres, or yards for players who drive in miles. The farther, the rounder.
/// </summary>
public static class DistanceUnit
{
    /// <summary>Enough for any distance.</summary>
    public const int Room = 16;

    private static readonly Units metric = new(1, "m", Far: 1000, FarUnit: 1000, "km");
    private static readonly Units imperial = new(0.9144f, "yd", Far: 880, FarUnit: 1760, "mi");

    /// <summary>For distances that run: no garbage, and nothing is painted anew while the text stays the same.</summary>
    public static void Write(float metres, TextWidget label)
    {
        Span<char> text = stackalloc char[Room];
        label.SetText(text[..Write(metres, text)]);
    }

    /// <summary>Writes the number with its unit, and returns how long it is.</summary>
    public static int Write(float metres, Span<char> text)
    {
        var units = SpeedUnitSettings.IsMphUnit.Value ? imperial : metric;
        float distance = Math.Max(0, metres / units.Metres);
        int length;
        if (distance < units.Far)
            text.TryWrite($"{Round(distance)} {units.Name}", out length);
        else
            text.TryWrite(CultureInfo.InvariantCulture, $"{distance / units.FarUnit:0.0} {units.FarName}", out length);

        return length;
    }

    /// <summary>Less than a few metres, as one would show it with the hands.</summary>
    public static string Short(float metres) =>
        SpeedUnitSettings.IsMphUnit.Value ? $"{MathF.Round(metres / 0.0254f):0} in" : $"{MathF.Round(metres * 10) * 10:0} cm";

    private static int Round(float distance)
    {
        int step = distance < 20 ? 1 : distance < 100 ? 5 : 10;
        return (int)MathF.Round(distance / step) * step;
    }

    /// <param name="Far">From here on the larger unit is used.</param>
    private sealed record Units(float Metres, string Name, float Far, float FarUnit, string FarName);
}
