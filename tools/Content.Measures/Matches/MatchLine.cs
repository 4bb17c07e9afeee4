using System.Globalization;

namespace Kerbline.Content.Measures.Matches;

/// <summary>What one player saw of one object at one moment; one line of his log.</summary>
/// <param name="Wall">Milliseconds of the computer's clock, the same for all who run on it.</param>
/// <param name="Time">Seconds of the match.</param>
/// <param name="Own">The number of the one who saw it.</param>
/// <param name="View">Of the object; below 0 for the traffic.</param>
/// <param name="IsLed">Another player's program moves it.</param>
internal readonly record struct MatchLine(long Wall, float Time, int Own, int View, bool IsLed, Vector3 Place)
{
    public const string FileName = "match.log";

    /// <summary>Values of a line, each with a ";" behind it.</summary>
    private const int parts = 8;

    public bool IsTraffic => View < 0;

    /// <summary>The one who drives it; of the traffic the master does.</summary>
    public int Driver => View / 1000;

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"{Wall};{Time};{Own};{View};{(IsLed ? 1 : 0)};{Place.X};{Place.Y};{Place.Z};");

    /// <summary>False for the last line of a player who was killed.</summary>
    public static bool IsWhole(string line) => line.AsSpan().Count(';') == parts;

    public static MatchLine Read(string line)
    {
        string[] values = line.Split(';');
        return new MatchLine(
            long.Parse(values[0], CultureInfo.InvariantCulture), Number(1), (int)Number(2), (int)Number(3), Number(4) == 1,
            new Vector3(Number(5), Number(6), Number(7)));

        float Number(int part) => float.Parse(values[part], CultureInfo.InvariantCulture);
    }
}
