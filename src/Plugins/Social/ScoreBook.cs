using System.Globalization;
using OBRIN;
using PM;

namespace Kerbline.Plugins.Social;

/// <summary>The player's own figures for lists of the best: of today, this week and always. Kept among his settings.</summary>
public static class ScoreBook
{
    private const string Prefix = "BEST_";
    private const int weekLength = 7;

    private static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc); // a Monday; services count from there, too

    private static int Today => (Clock.Wall.GetUtcNow().UtcDateTime - first).Days;

    public static void Report(string list, long score)
    {
        if (score <= 0)
            return;

        var known = Read(list);
        bool isAdded = list.StartsWith(ScoreReport.Additive, StringComparison.Ordinal);
        Prefs.Set(Prefix + list, string.Create(
            CultureInfo.InvariantCulture, $"{Today};{Join(known.Today)};{Join(known.Week)};{Join(known.Always)}"));
        Prefs.SaveLater();

        long Join(long before) => isAdded ? before + score : Math.Max(before, score);
    }

    /// <summary>0: nothing yet.</summary>
    public static long ScoreOf(string list, LeaderboardTimeScope scope)
    {
        var known = Read(list);
        return scope switch { LeaderboardTimeScope.today => known.Today, LeaderboardTimeScope.week => known.Week, _ => known.Always };
    }

    private static (long Today, long Week, long Always) Read(string list)
    {
        string[] parts = Prefs.GetText(Prefix + list).Split(';');
        long[] numbers = [.. parts.Select(part => long.TryParse(part, CultureInfo.InvariantCulture, out long number) ? number : 0)];
        if (numbers is not [var day, var today, var week, var always])
            return default;

        return (day == Today ? today : 0, day / weekLength == Today / weekLength ? week : 0, always);
    }
}
