using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using PM;
using Velmorin.Hosting;

/// <summary>When it came, and the values that belong to it. Null: they are no list of values.</summary>
public delegate void PushNotificationsUseInfo(string when, JsonObject? userInfo);

/// <summary>
/// Messages of the makers as another kind of phone brings them, and reminders with the values that they carry. Its service calls by the names
/// of object and methods.
/// </summary>
public sealed class PushNotificationsIOS : Behaviour
{
    private const string Running = "NORMAL", Start = "START", Away = "BACKGROUND";

    /// <summary>Where to reach this player. Empty: nowhere.</summary>
    public static string PushToken => pushToken.Value;

    public static event PushNotifications? OnRegisteredForPushNotificationsEvent { add => registered.Value += value; remove => registered.Value -= value; }

    /// <summary>The whole message, and when it came.</summary>
    public static event PushNotificationsDouble? ReceivePushEvent { add => received.Value += value; remove => received.Value -= value; }

    /// <summary>Its words, what belongs to it, and who sent it in which state.</summary>
    public static event PushNotificationsParams? ReceivePushWithParamsEvent { add => receivedParts.Value += value; remove => receivedParts.Value -= value; }

    public static event PushNotificationsUseInfo? ReceivedLocalNotifEvent { add => reminded.Value += value; remove => reminded.Value -= value; }

    [Callable]
    public void onRegisteredForPushNotifications(string token)
    {
        PMLogger.Log($"onRegisteredforPush: {token}");
        pushToken.Value = token;
        EachHandler.Call(registered.Value, handler => handler(token));
    }

    [Callable]
    public void onFailedToRegisteredForPushNotifications(string error) => PMLogger.Log(error);

    [Callable]
    public void onPushNotificationsReceived(string payload) => Receive(payload, Running);

    [Callable]
    public void onStartPushNotificationsReceived(string payload) => Receive(payload, Start);

    [Callable]
    public void onPausePushNotificationsReceived(string payload) => Receive(payload, Away);

    [Callable]
    public void onLocalNotificationsReceived(string userInfo) => Remind(userInfo, Running);

    [Callable]
    public void onStartLocalNotificationsReceived(string userInfo) => Remind(userInfo, Start);

    [Callable]
    public void onPauseLocalNotificationsReceived(string userInfo) => Remind(userInfo, Away);

    private static void Receive(string payload, string state)
    {
        EachHandler.Call(received.Value, handler => handler(payload, state));
        const string start = "\"u\":{";
        string[] parts = payload.Split(start, 2);
        string additional = parts.Length == 2 && parts[1].Contains('}') ? parts[1].Split('}')[0] : "";
        if (PushText.ValueOf(payload, "alert") is { Length: > 0 } words)
            EachHandler.Call(receivedParts.Value, handler => handler(words, additional, PushText.TypeOf(payload, state)));
    }

    private static void Remind(string userInfo, string state, [CallerMemberName] string name = "")
    {
        PMLogger.Log($"PushNotificationIOS :: {name}");
        var values = ParseUserInfo(userInfo);
        EachHandler.Call(reminded.Value, handler => handler(state, values));
    }

    private static JsonObject? ParseUserInfo(string json)
    {
        try
        {
            return json == "" ? [] : JsonNode.Parse(json) as JsonObject;
        }
        catch (JsonException)
        {
            PMLogger.LogWarning($"PushNotificationIOS :: ParseUserInfo Can't decode json ={json}");
            return [];
        }
    }

    private static readonly PerRun<string> pushToken = new(() => "");
    private static readonly PerRun<PushNotifications?> registered = new();
    private static readonly PerRun<PushNotificationsDouble?> received = new();
    private static readonly PerRun<PushNotificationsParams?> receivedParts = new();
    private static readonly PerRun<PushNotificationsUseInfo?> reminded = new();
}
