using Velmorin.Hosting;
using Velmorin.Plugins.PushNotifications;

namespace PM.CoreModule.PushNotifications;

/// <summary>Messages of the makers, as the framework sees them.</summary>
public sealed class PushNotification : IPushNotification
{
    public event Action<string, string, string>? NotificationReceived;

    public event Action<string>? RegisterForPushNotifications;

    public event Action<IReadOnlyDictionary<string, string>>? LaunchAfterNotificationWithParams;

    /// <summary>All that have come in this run.</summary>
    public List<Push> Notifications =>
    [
        .. PluginManager.PMPushes.Select(push => new Push
        {
            text = push.text,
            additionalData = push.additionalData,
            when = push.when,
            type = push.isOBRIN ? "OBRIN" : "PM"
        })
    ];

    public string PushToken => PushNotificationsAmazon.PushToken;

    public void Initialize()
    {
        PluginManager.ReceivePushWithParamsEvent += OnReceived;
        PushNotificationsAmazon.OnRegisteredForPushNotificationsEvent += OnRegistered;
        PluginManager.LaunchAfterRemoteNotificationWithParamsEvent += OnLaunch;
    }

    public void Deinitialize()
    {
        PluginManager.ReceivePushWithParamsEvent -= OnReceived;
        PushNotificationsAmazon.OnRegisteredForPushNotificationsEvent -= OnRegistered;
        PluginManager.LaunchAfterRemoteNotificationWithParamsEvent -= OnLaunch;
    }

    public void SetNotificationAlert(bool enable) => PluginManager.SetPushNotificationAlert(enable);

    private void OnReceived(string text, string additionalData, string type) =>
        EachHandler.Call(NotificationReceived, handler => handler(text, additionalData, type));

    private void OnRegistered(string token) => EachHandler.Call(RegisterForPushNotifications, token);

    private void OnLaunch(IReadOnlyDictionary<string, string> parameters) => EachHandler.Call(LaunchAfterNotificationWithParams, parameters);
}
