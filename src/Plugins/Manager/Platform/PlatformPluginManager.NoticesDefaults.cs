namespace PM;

// Messages that reach the player while the game is closed. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public virtual void RegisterPush() => PMLogger.Log("RegisterPush NOT IMPLEMENTED ON THIS PLATFORM");

    public virtual void SetPushNotificationAlert(bool enable) =>
        PMLogger.Log("SetPushNotificationAlert not implemented for this platform");

    public virtual void ChangeNotificationText(string text) { }

    public virtual void ClearReceivedLocalNotifications() { }
}
