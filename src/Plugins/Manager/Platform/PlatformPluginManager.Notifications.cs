using Velmorin.Hosting;

namespace PM;

// Messages for later. While the game runs they only wait here: they are scheduled when the player leaves, and taken back on his return.
public abstract partial class PlatformPluginManager
{
    private readonly List<PMGameNotif> gameNotifications = [];

    public virtual void ScheduleNotificationForDailyBonus(string message, DateTime fireDate, PMCalendarUnit repeatInterval) =>
        throw new NotImplementedException();

    public virtual void ClearNotificationForDailyBonus() => throw new NotImplementedException();

    public virtual void ScheduleGameNotification(string message, DateTime fireDate, IReadOnlyDictionary<string, object>? parameters) =>
        gameNotifications.Add(new PMGameNotif(message, fireDate, parameters));

    public virtual void ClearGameNotifications() => gameNotifications.Clear();

    /// <summary>"TYPE_KIND": who sent it, and in which state of the program it came.</summary>
    public void OnReceivePushWithParams(string text, string additionalData, string type)
    {
        EachHandler.Call(ReceivePushWithParamsEvent, handler => handler(text, additionalData, type));
        PMPushes.Add(type.Split('_') is [var sender, var kind]
            ? new PMPush(text, additionalData, kind, sender == "OBRIN")
            : new PMPush(text, additionalData, "NORMAL", false));
    }
}
