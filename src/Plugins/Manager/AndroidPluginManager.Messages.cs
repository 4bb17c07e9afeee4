using System.Text.Json;

namespace PM;

// Messages of the makers.
public sealed partial class AndroidPluginManager
{
    private PushNotificationsAmazon pushes = null!;

    public override void RegisterPush() => pushes.registerForPushNotifications();

    private void InitPushes()
    {
        pushes = Make<PushNotificationsAmazon>(nameof(PushNotificationsAmazon));
        PushNotificationsAmazon.ReceivePushEvent += Receive;
        PushNotificationsAmazon.ReceivePushWithParamsEvent += OnReceivePushWithParams;
    }

    /// <summary>Whoever starts the game from a message may find something in it.</summary>
    private static void Receive(string json, string when)
    {
        OnReceivePush(json, when);
        if (when != "START")
            return;

        OnLaunchAfterRemoteNotification();
        if (GiftsIn(json) is { Count: > 0 } gifts)
            OnLaunchAfterRemoteNotificationWithParams(gifts);
    }

    /// <summary>Its texts below "u".</summary>
    private static IReadOnlyDictionary<string, string>? GiftsIn(string json)
    {
        try
        {
            using var whole = JsonDocument.Parse(json);
            return whole.RootElement.ValueKind == JsonValueKind.Object && whole.RootElement.TryGetProperty("u", out var gifts) && gifts.ValueKind == JsonValueKind.Object
                ? gifts.EnumerateObject().DistinctBy(gift => gift.Name).ToDictionary(gift => gift.Name, gift => gift.Value.ToString())
                : null;
        }
        catch (Exception problem) when (problem is JsonException or InvalidOperationException) // half a letter is the second
        {
            Log.Warning($"A message from outside cannot be read: {problem.Message}");
            return null;
        }
    }
}
