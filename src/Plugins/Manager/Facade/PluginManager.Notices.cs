namespace PM;

// Messages that reach the player while the game is closed.
public sealed partial class PluginManager
{
    public static void RegisterPush() => Platform?.RegisterPush();

    public static void SetPushNotificationAlert(bool enable) => Platform?.SetPushNotificationAlert(enable);

    public static void ChangeNotificationText(string text) => Platform?.ChangeNotificationText(text);

    public static void ScheduleNotificationForDailyBonus(string message, DateTime fireDate, PMCalendarUnit repeatInterval) =>
        Platform?.ScheduleNotificationForDailyBonus(message, fireDate, repeatInterval);

    public static void ScheduleGameNotification(
        string message,
        DateTime fireDate,
        IReadOnlyDictionary<string, object>? parameters = null) =>
        Platform?.ScheduleGameNotification(message, fireDate, parameters);

    public static void ClearNotificationForDailyBonus() => Platform?.ClearNotificationForDailyBonus();

    public static void ClearGameNotifications() => Platform?.ClearGameNotifications();

    public static void ClearReceivedLocalNotifications() => Platform?.ClearReceivedLocalNotifications();
}
