using PM;

/// <summary>Reminders on chosen days of the week, each with other words. They are taken back with all other reminders of the game.</summary>
public static class NotificationWithQuotes
{
    private const int Weeks = 2;

    private static readonly IReadOnlyDictionary<string, DayOfWeek> dayNames = new Dictionary<string, DayOfWeek>
    {
        ["mon"] = DayOfWeek.Monday,
        ["tue"] = DayOfWeek.Tuesday,
        ["wed"] = DayOfWeek.Wednesday,
        ["thu"] = DayOfWeek.Thursday,
        ["fri"] = DayOfWeek.Friday,
        ["sat"] = DayOfWeek.Saturday,
        ["sun"] = DayOfWeek.Sunday,
    }.AsReadOnly();

    /// <param name="daysString">"mon-fri", "sat-sun", "mon-sun", or single days such as "mon;thu". Whatever else stands there is left out.</param>
    public static DayOfWeek[] SetDays(string daysString) => daysString switch
    {
        "mon-fri" => [.. dayNames.Values.Take(5)],
        "sat-sun" => [.. dayNames.Values.Skip(5)],
        "mon-sun" => [.. dayNames.Values],
        _ => [.. daysString.Split(';').Where(dayNames.ContainsKey).Select(day => dayNames[day])]
    };

    public static bool TryStringToDayOfWeek(string day, out DayOfWeek weekday) => dayNames.TryGetValue(day, out weekday);

    /// <param name="days">See <see cref="SetDays"/>.</param>
    /// <param name="hours">Local time of the day.</param>
    /// <param name="minutes">After the full hour.</param>
    /// <param name="quotes">They take turns, day by day.</param>
    public static void SetLocalNotifWithDifferentText(string days, int hours, int minutes, IReadOnlyList<string> quotes) =>
        SetLocalNotifWithDifferentText(SetDays(days), hours, minutes, quotes);

    public static void SetLocalNotifWithDifferentText(DayOfWeek[] days, int hours, int minutes, IReadOnlyList<string> quotes)
    {
        var now = Clock.Wall.GetLocalNow().DateTime;
        var first = now.Date.AddHours(hours).AddMinutes(minutes);
        for (int day = 0; day < 7 * Weeks && quotes.Count > 0; day++)
        {
            var time = first.AddDays(day);
            if (time > now && days.Contains(time.DayOfWeek))
                PluginManager.ScheduleGameNotification(quotes[(time.Date - DateTime.MinValue).Days % quotes.Count], time);
        }
    }
}
