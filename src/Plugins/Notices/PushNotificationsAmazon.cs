using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

public delegate void PushNotifications(string token);

public delegate void PushNotificationsDouble(string json, string when);

public delegate void PushNotificationsParams(string text, string additionalData, string type);

/// <summary>
/// Messages of the makers, as a phone's service for them brings them. Without such a service nothing comes.
/// </summary>
public sealed class PushNotificationsAmazon : Behaviour
{
    private const string registerKey = "PM_REGISTER_FOR_PUSH_NOTIFICATIONS";

    private readonly JavaWrapper pushes = new() { ClassName = PushDesk.ClassName, InstanceGetter = "instance" };

    /// <summary>Where to reach this player. Empty: nowhere.</summary>
    public static string PushToken => pushToken.Value;

    public static event PushNotifications? OnRegisteredForPushNotificationsEvent { add => registered.Value += value; remove => registered.Value -= value; }

    public static event PushNotifications? OnUnRegisteredForPushNotificationsEvent { add => unregistered.Value += value; remove => unregistered.Value -= value; }

    /// <summary>The whole message, and "NORMAL", "START" or "BACKGROUND".</summary>
    public static event PushNotificationsDouble? ReceivePushEvent { add => received.Value += value; remove => received.Value -= value; }

    /// <summary>Its title, what belongs to it, and who sent it in which state, such as "OBRIN_START".</summary>
    public static event PushNotificationsParams? ReceivePushWithParamsEvent { add => receivedParts.Value += value; remove => receivedParts.Value -= value; }

    /// <summary>Saved: the next start registers him by itself. After a failure only somebody who asks anew does.</summary>
    public bool isRegisteredForPushNotifications
    {
        get => Prefs.GetInt(registerKey, 1) == 1;
        private set => Prefs.Set(registerKey, value ? 1 : 0);
    }

    public void registerForPushNotifications()
    {
        if (Connect())
            pushes.Call("registerForPushNotifications");
    }

    public void unregisterForPushNotifications() => pushes.Call("unregisterFromPushNotifications");

    public string getPushToken() => pushes.Get<string>(nameof(getPushToken)) ?? "";

    public string getPushesHWID() => pushes.Get<string>("getPushwooshHWID") ?? "";

    /// <summary>Marks this player, so that the makers can write to some of them only.</summary>
    public void setIntTag(string tagName, int tagValue) => pushes.Call(nameof(setIntTag), tagName, tagValue);

    public void setStringTag(string tagName, string tagValue) => pushes.Call(nameof(setStringTag), tagName, tagValue);

    public void setListTag(string tagName, IEnumerable<string> tagValues) => pushes.Call(nameof(setListTag), [tagName, .. tagValues]);

    /// <summary>So that messages can wait until he is at a certain place.</summary>
    public void startTrackingGeoPushes() => pushes.Call(nameof(startTrackingGeoPushes));

    public void stopTrackingGeoPushes() => pushes.Call(nameof(stopTrackingGeoPushes));

    public void sendLocation(double lat, double lon) => pushes.Call(nameof(sendLocation), lat, lon);

    /// <summary>All messages stay to be read, or only the last one.</summary>
    public void setMultiNotificationMode() => pushes.Call(nameof(setMultiNotificationMode));

    public void setSimpleNotificationMode() => pushes.Call(nameof(setSimpleNotificationMode));

    public void setSoundNotificationType(int type) => pushes.Call(nameof(setSoundNotificationType), type);

    public void setVibrateNotificationType(int type) => pushes.Call(nameof(setVibrateNotificationType), type);

    public void setLightScreenOnNotification(bool on) => pushes.Call(nameof(setLightScreenOnNotification), on);

    public void setEnableLED(bool on) => pushes.Call(nameof(setEnableLED), on);

    public void scheduleLocalNotification(string message, int seconds) => pushes.Call(nameof(scheduleLocalNotification), message, seconds);

    public void scheduleLocalNotification(string message, int seconds, string userdata) =>
        pushes.Call(nameof(scheduleLocalNotification), message, seconds, userdata);

    public void clearLocalNotifications() => pushes.Call(nameof(clearLocalNotifications));

    [Callable]
    public void onRegisteredForPushNotifications(string token)
    {
        PMLogger.Log($"REGISTERED FOR PUSH NOTIFICATIONS! {token}");
        isRegisteredForPushNotifications = true;
        pushToken.Value = token;
        EachHandler.Call(registered.Value, handler => handler(token));
    }

    [Callable]
    public void onUnRegisteredForPushNotifications(string token)
    {
        PMLogger.Log("UNREGISTERED FROM PUSH NOTIFICATIONS");
        isRegisteredForPushNotifications = false;
        pushToken.Value = "";
        EachHandler.Call(unregistered.Value, handler => handler(token));
    }

    [Callable]
    public void onFailedToRegisteredForPushNotifications(string error)
    {
        PMLogger.Log($"FAILED TO REGISTER PUSH NOTIFICATION {error}");
        isRegisteredForPushNotifications = false;
    }

    [Callable]
    public void onPushNotificationsReceived(string payload) => Receive(payload, "NORMAL");

    [Callable]
    public void onStartPushNotificationsReceived(string payload) => Receive(payload, "START");

    [Callable]
    public void onPausePushNotificationsReceived(string payload) => Receive(payload, "BACKGROUND");

    protected override void Started()
    {
        if (isRegisteredForPushNotifications)
            registerForPushNotifications();
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (pushes.GetInstance() != null)
            pushes.Call(paused ? "onPause" : "onResume");
    }

    /// <summary>The service calls back by the name of this object.</summary>
    private bool Connect()
    {
        if (pushes.GetInstance() == null)
            return false;

        pushes.Call("setListenerName", Object.Name);
        return true;
    }

    private void Receive(string payload, string state)
    {
        EachHandler.Call(received.Value, handler => handler(payload, state));
        string additional = string.Concat(((string[])["P", "C", "O"]).Select(key => PushText.MemberOf(payload, key)))
            + PushText.MemberOf(payload, "type").TrimEnd(',');
        if (PushText.ValueOf(payload, "title") is { Length: > 0 } title)
        {
            if (receivedParts.Value == null)
                PMLogger.Log("PushNotificationsAmazon ReceivePushWithParamsEvent == null");

            string told = string.Concat(additional.Where(sign => sign is not ('\\' or '{' or '}')));
            EachHandler.Call(receivedParts.Value, handler => handler(title, told, PushText.TypeOf(payload, state)));
        }

        clearLocalNotifications();
    }

    private static readonly PerRun<string> pushToken = new(() => "");
    private static readonly PerRun<PushNotifications?> registered = new();
    private static readonly PerRun<PushNotifications?> unregistered = new();
    private static readonly PerRun<PushNotificationsDouble?> received = new();
    private static readonly PerRun<PushNotificationsParams?> receivedParts = new();
}
