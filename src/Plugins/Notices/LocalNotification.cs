using Velmorin.Hosting;
using Velmorin.Plugins;

namespace PM.CoreModule.PushNotifications;

/// <summary>Reminders for a player who is away, as the framework sees them.</summary>
public sealed class LocalNotification : ILocalNotification
{
    public event Action<IReadOnlyDictionary<string, object>>? LaunchAfterLocalNotification;

    public void Initialize() => PluginManager.LaunchAfterLocalNotificationEvent += OnLaunch;

    public void Deinitialize() => PluginManager.LaunchAfterLocalNotificationEvent -= OnLaunch;

    public void RequestNotificationsPermission() => PluginManager.RegisterPush();

    public void ScheduleNotification(string message, DateTime notificationDate, IReadOnlyDictionary<string, string>? parameters = null) =>
        PluginManager.ScheduleGameNotification(message, notificationDate, parameters?.ToDictionary(pair => pair.Key, object (pair) => pair.Value));

    public void ClearNotifications() => PluginManager.ClearGameNotifications();

    private void OnLaunch(IReadOnlyDictionary<string, object> parameters) => EachHandler.Call(LaunchAfterLocalNotification, parameters);
}
