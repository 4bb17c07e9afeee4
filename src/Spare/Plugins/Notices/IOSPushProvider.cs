using PM;
using Velmorin.Hosting;

/// <summary>Makes <see cref="PushNotificationsIOS"/>, and tells on whatever that hears.</summary>
public sealed class IOSPushProvider : Behaviour, IProvider
{
    public bool IsProviderEnable { get; set; } = true;

    /// <summary>Nothing of it ever covers the game.</summary>
    public event AdAction? FalseBackFromBackgroundEvent { add { } remove { } }

    public event PushNotificationsDouble? ReceivePushEvent;

    public event PushNotificationsParams? ReceivePushWithParamsEvent;

    public event PushNotificationsUseInfo? ReceivedLocalNotifEvent;

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (parent != null)
            Transform.SetParent(parent);

        new SceneObject(nameof(PushNotificationsIOS), parent).Add<PushNotificationsIOS>();
        Listen(() => PushNotificationsIOS.ReceivePushEvent += OnPush, () => PushNotificationsIOS.ReceivePushEvent -= OnPush);
        Listen(() => PushNotificationsIOS.ReceivePushWithParamsEvent += OnParts, () => PushNotificationsIOS.ReceivePushWithParamsEvent -= OnParts);
        Listen(() => PushNotificationsIOS.ReceivedLocalNotifEvent += OnReminder, () => PushNotificationsIOS.ReceivedLocalNotifEvent -= OnReminder);
    }

    private void OnPush(string json, string when) => EachHandler.Call(ReceivePushEvent, handler => handler(json, when));

    private void OnParts(string text, string additionalData, string type) =>
        EachHandler.Call(ReceivePushWithParamsEvent, handler => handler(text, additionalData, type));

    private void OnReminder(string when, System.Text.Json.Nodes.JsonObject? userInfo) =>
        EachHandler.Call(ReceivedLocalNotifEvent, handler => handler(when, userInfo));
}
