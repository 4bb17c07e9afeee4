namespace PM;

// Messages for later. While the game runs they only wait here: they are scheduled when the player leaves, and taken back on his return.
// In direct mode the game does that itself, and its messages go to the device at once.
public abstract partial class PlatformPluginManager
{
    private const int UsualBonusCount = 10;

    private readonly List<PMGameNotif> gameNotifications = [];

    /// <summary>Null: no reminder.</summary>
    private string? dailyBonusMessage;
    private DateTime dailyBonusData;
    private PMCalendarUnit dailyBonusRepeat;

    private bool IsDirect => GetParameter("PM_DIRECT_NOTIFICATIONS").ToUpperInvariant() == "TRUE";

    public virtual void ScheduleNotificationForDailyBonus(string message, DateTime fireDate, PMCalendarUnit repeatInterval) =>
        (dailyBonusMessage, dailyBonusData, dailyBonusRepeat) = (message, fireDate, repeatInterval);

    public virtual void ClearNotificationForDailyBonus() => dailyBonusMessage = null;

    public virtual void ScheduleGameNotification(string message, DateTime fireDate, IReadOnlyDictionary<string, object>? parameters)
    {
        var notice = new PMGameNotif(message, fireDate, parameters);
        if (IsDirect)
            ScheduleLocalNotif(notice);
        else
            gameNotifications.Add(notice);
    }

    public virtual void ClearGameNotifications()
    {
        if (IsDirect)
            ClearLocalNotifs();
        else
            gameNotifications.Clear();
    }

    /// <summary>Where a device can show messages while the program is away.</summary>
    protected virtual void ScheduleLocalNotif(PMGameNotif notice) { }

    protected virtual void ClearLocalNotifs() { }

    /// <summary>The player leaves.</summary>
    private void SetLocalNotifications()
    {
        if (IsDirect)
            return;

        ClearLocalNotifs(); // quitting may follow upon leaving
        var now = Clock.Wall.GetLocalNow().DateTime;
        if (dailyBonusMessage != null && dailyBonusData >= now)
        {
            int count = int.TryParse(GetRemoteParameter("PM_DB_REPEAT_COUNT"), out int wanted) ? wanted : UsualBonusCount;
            for (int i = 0; i < count; i++)
                ScheduleLocalNotif(new PMGameNotif(dailyBonusMessage, dailyBonusData + i * IntervalOf(dailyBonusRepeat), null));
        }

        foreach (var notice in gameNotifications.Where(notice => notice.fireDate >= now))
            ScheduleLocalNotif(notice);

        foreach (var (message, delay) in gameConfigNotifications)
            ScheduleLocalNotif(new PMGameNotif(message, now + delay, null));
    }

    private void ClearLocalNotifications()
    {
        if (!IsDirect)
            ClearLocalNotifs();
    }

    private static TimeSpan IntervalOf(PMCalendarUnit unit) => unit switch
    {
        PMCalendarUnit.Year => TimeSpan.FromDays(365),
        PMCalendarUnit.Month => TimeSpan.FromDays(31),
        PMCalendarUnit.Week => TimeSpan.FromDays(7),
        PMCalendarUnit.Day => TimeSpan.FromDays(1),
        PMCalendarUnit.Hour => TimeSpan.FromHours(1),
        PMCalendarUnit.Minute => TimeSpan.FromMinutes(1),
        PMCalendarUnit.Second => TimeSpan.FromSeconds(1),
        _ => TimeSpan.Zero
    };
}
