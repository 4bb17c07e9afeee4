using System.Text.Json;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands in for the service that brings messages of the makers to phones. Only the trial has one: "Messages" among the developer panels makes it send.
/// Whatever else it is told becomes a line in the file of events.
/// </summary>
public sealed class PushDesk : IForeignClass
{
    public const string ClassName = "com.arellomobile.android.push.PushwooshProxy";

    private const string Token = "trial-push";

    private string listener = "";
    private bool isRegistered;

    public static PushDesk Current => current.Value;

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "instance":
                return PM.OutsideChoice.Current.IsTrial ? this : null;
            case "setListenerName":
                listener = (string)arguments[0]!;
                return null;
            case "registerForPushNotifications":
                TrialRules.Ask(isDone =>
                {
                    isRegistered |= isDone;
                    Tell(isDone ? "onRegisteredForPushNotifications" : "onFailedToRegisteredForPushNotifications", isDone ? Token : "no connection");
                });
                return null;
            case "unregisterFromPushNotifications":
                isRegistered = false;
                Tell("onUnRegisteredForPushNotifications", Token);
                return null;
            case "getPushToken":
                return isRegistered ? Token : "";
            case "getPushwooshHWID":
                return Device.Id;
            case "clearLocalNotifications" or "onPause" or "onResume":
                return null;
            default:
                EventFile.Add("Pushwoosh", method, arguments.Index().ToDictionary(pair => $"{pair.Index}", pair => $"{pair.Item}"));
                return null;
        }
    }

    /// <summary>A message comes. Whoever has not registered gets none.</summary>
    /// <param name="isStart">The player has started the game from it.</param>
    /// <param name="gifts">What he gets then: amounts by currency, or "1" for a thing of the store.</param>
    public bool Send(string title, bool isStart = false, IReadOnlyDictionary<string, string>? gifts = null)
    {
        if (!isRegistered)
            return false;

        if (!isStart)
            ShortMessage.Show(title); // as a phone would

        Tell(
            isStart ? "onStartPushNotificationsReceived" : "onPushNotificationsReceived",
            JsonSerializer.Serialize(new { title, type = isStart ? "gift" : "news", u = gifts ?? new Dictionary<string, string>() }, plain));
        return true;
    }

    private void Tell(string method, string text) => ForeignMessages.Send(listener, method, text);

    /// <summary>Signs of other languages stand as they are: readers search in the text.</summary>
    private static readonly JsonSerializerOptions plain = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly PerRun<PushDesk> current = new(() => new PushDesk());
}
