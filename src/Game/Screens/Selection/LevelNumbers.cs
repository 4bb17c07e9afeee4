using System.Globalization;

namespace VirovovIror.UI;

/// <summary>Levels are named "level01" and so on, and players read the number.</summary>
internal static class LevelNumbers
{
    /// <summary>Null for a name without a number.</summary>
    public static int? Find(string levelName)
    {
        string rest = levelName.Replace("level", "", StringComparison.Ordinal);
        return int.TryParse(rest, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    public static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
