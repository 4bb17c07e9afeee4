using PluginAgents;
using Velmorin;

namespace VirovovIror.Notifications;

/// <summary>Reminders for a player who is away: made when he leaves the game, taken back when he returns.</summary>
public class NotificationsController : CoreModule
{
    private sealed record Reminder(RemoteParamName Days, int UsualDays, [property: KeyOf(KeyKind.Text)] string Text);

    private const string notificationKey4 = "push4", dailyRewardNotificationKey = "DailyNotification";

    /// <summary>In the order in which they are made. Below one day there is none.</summary>
    private static readonly Reminder[] reminders =
    [
        new(RemoteParamName.PUSH4_DAYS, 14, notificationKey4), new(RemoteParamName.PUSH5_DAYS, 4, "push5"),
        new(RemoteParamName.PUSH6_DAYS, 1, "push6"), new(RemoteParamName.PUSH7_DAYS, -1, "push7"),
        new(RemoteParamName.PUSH8_DAYS, 2, "push8"), new(RemoteParamName.PUSH9_DAYS, 7, "push9")
    ];

    [KeyOf(KeyKind.Text)] private static readonly string[] quotes = ["pushQuote1", "pushQuote2", "pushQuote3", "pushQuote4", "pushQuote5"];

    private static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    public static void RegisterNotification(string text, int days, int hours, int minutes) =>
        Core.Plugins.LocalNotification.ScheduleNotification(text, Now.AddMinutes(minutes).AddHours(hours).AddDays(days));

    public static void HandleNotifications()
    {
        foreach (var (parameter, usual, text) in reminders)
        {
            int days = PluginManagerUtil.GetRemoteParameterInt(parameter, usual);
            if (days >= 1)
                RegisterNotification(TextOf(text, days), days, 0, 0);
        }

        var left = PropertyKeys.LastDailyBonusDateLocal.Value - Now;
        if (left > TimeSpan.Zero)
            RegisterNotification(Core.Locale.GetString(dailyRewardNotificationKey), left.Days, left.Hours, left.Minutes);
    }

    /// <summary>At the weekend there is time to drive.</summary>
    public static void HandleQuotes() =>
        NotificationWithQuotes.SetLocalNotifWithDifferentText("sat-sun", 11, 0, [.. quotes.Select(key => Core.Locale.GetString(key))]);

    public static void ClearNotifications() => Core.Plugins.LocalNotification.ClearNotifications();

    protected override void Initialize()
    {
        if (!PropertyKeys.IsFirstPlay.Value)
            Core.Plugins.LocalNotification.RequestNotificationsPermission();

        ClearNotifications();
        Core.BehaviourHost.ApplicationPause += HandlePause;
        Core.BehaviourHost.ApplicationQuit += HandleQuit;
    }

    protected override void Deinitialize()
    {
        Core.BehaviourHost?.ApplicationPause -= HandlePause;
        Core.BehaviourHost?.ApplicationQuit -= HandleQuit;
    }

    /// <summary>The one for the longest time names the game and the days.</summary>
    private static string TextOf(string key, int days) =>
        key == notificationKey4 ? Core.Locale.GetStringFormat(key, Application.Name, $"{days}") : Core.Locale.GetString(key);

    private static void HandlePause(bool isAway)
    {
        ClearNotifications();
        if (!isAway || PropertyKeys.IsFirstPlay.Value)
            return; // whoever has not played yet was never asked whether he wants them

        HandleNotifications();
        HandleQuotes();
    }

    private static void HandleQuit() => HandlePause(isAway: true);
}
