using System.Globalization;
using System.Text;

namespace VirovovIror.UI;

/// <summary>How all screens write times, numbers and lists.</summary>
public static class TextUtils
{
    /// <summary>Minutes, seconds and hundredths, as in 1:05.43. Whole hours are left out.</summary>
    public static string TimeFormater(float spanSeconds) => TimeFormater(spanSeconds, new StringBuilder(10));

    /// <param name="spanSeconds">Seconds.</param>
    /// <param name="sb">Cleared first; keep it where the time changes in every frame.</param>
    public static string TimeFormater(float spanSeconds, StringBuilder sb)
    {
        sb.Clear();
        var span = TimeSpan.FromMilliseconds(Math.Round((double)spanSeconds * 1000, MidpointRounding.AwayFromZero));
        return sb.Append(CultureInfo.InvariantCulture, $"{span.Minutes}:{span.Seconds:00}.{span.Milliseconds / 10:00}").ToString();
    }

    /// <summary>Grouped thousands in the way of the device's region, no decimals.</summary>
    public static string IntFormater(float val) => (MathF.Round(val) + 0f).ToString("n0", CultureInfo.CurrentCulture);

    /// <summary>The same with its sign, for gains and losses.</summary>
    public static string Signed(int val) => (val < 0 ? "−" : val > 0 ? "+" : "") + Math.Abs((long)val).ToString("n0", CultureInfo.CurrentCulture);

    /// <summary>One after the other, parted as the player's language does it.</summary>
    public static string List(IEnumerable<string> words) => string.Join(Core.Locale.GetString("listComma"), words);
}
