using System.Globalization;
using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>
/// Seven days from the first one on which the player has looked. Days that he has missed stay open. When all are signed and the seventh is over,
/// seven new ones begin.
/// </summary>
public static class SignInCalendar
{
    public const int Days = 7;

    private const string key = "SignInArr", aside = key + "Damaged", format = "yyyy-MM-dd";

    /// <summary>The present seven; a new row begins with this question when it is time.</summary>
    public static List<SignInDate> Open()
    {
        var days = Read();
        bool isOver = days.Count != Days || days.All(day => day.sign) && !IsToday(days[^1].dateVal);
        if (isOver || SignNum(days) < 0) // days to come are those of a clock that was wrong
        {
            days = [.. Enumerable.Range(0, Days).Select(day => new SignInDate { dateVal = Now.AddDays(day).ToString(format, CultureInfo.InvariantCulture) })];
            Save(days);
        }

        return days;
    }

    /// <summary>How many have passed since the first one.</summary>
    public static int SignNum(IReadOnlyList<SignInDate> days) =>
        TryRead(days[0].dateVal, out var first) ? (int)Math.Floor((Now - first).TotalDays) : 0;

    /// <summary>False for what is no date.</summary>
    public static bool IsToday(string text) => TryRead(text, out var date) && date.Date == Now.Date;

    /// <summary>The player has had something for this day elsewhere.</summary>
    public static void SignToday()
    {
        var days = Open();
        days.Find(day => IsToday(day.dateVal))?.sign = true;
        Save(days);
    }

    public static void Save(List<SignInDate> days)
    {
        string text = JsonSerializer.Serialize(new Serialization<SignInDate> { target = days });
        Prefs.Set(key, text);
        Prefs.SaveLater();
        Log.Info($"保存成功？{text}");
    }

    private static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    private static bool TryRead(string text, out DateTime date) =>
        DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);

    /// <summary>Nothing when nothing is kept. What cannot be read is put aside, and a new row begins.</summary>
    private static List<SignInDate> Read()
    {
        string text = Prefs.GetText(key);
        if (text == "")
            return [];

        try
        {
            if (JsonSerializer.Deserialize<Serialization<SignInDate>>(text)?.ToList() is { Count: 0 or Days } days
                && days.TrueForAll(day => day is not null && TryRead(day.dateVal, out _)))
                return days;
        }
        catch (JsonException error)
        {
            Log.WarningFormat("The calendar cannot be read: {0}", error.Message);
        }

        Log.Warning($"The calendar was damaged and is kept as '{aside}'.");
        Prefs.Set(aside, text);
        return [];
    }
}
