using Kerbline.Contracts;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Coins that friends send each other for nothing.</summary>
public static class GiftManager
{
    private const string key = "OBRIN_gift", knownKey = "OBRIN_known_gifts", sentKey = "OBRIN_sent_gifts", category = "gift", gift = "g", request = "r";
    private const int mostKnown = 100;

    /// <summary>Received and not yet accepted. The stored list itself; set it after a change.</summary>
    public static List<GiftMessage> gifts { get => BettingData.List<GiftMessage>(key); set => BettingData.SetList(key, value); }

    /// <summary>A gift or a request has just come.</summary>
    public static event Action<GiftMessage>? GiftRecieved { add => received.Value += value; remove => received.Value -= value; }

    /// <summary>No service has heard of a gift or a wish: the friend can get it still.</summary>
    public static event Action? NotSent { add => lost.Value += value; remove => lost.Value -= value; }

    /// <param name="id">Of a friend.</param>
    public static void Send(GiftType type, string id) => Client.Instance?.requestQueue.Add(Sending(type, id));

    /// <summary>Each friend can get one gift a day, and be asked for one.</summary>
    public static bool IsSentToday(GiftType type, string id) => BettingData.List<string>(sentKey).Contains(MarkOf(type, id));

    /// <summary>A gift for a wish. Whoever has had enough today keeps his wish for tomorrow.</summary>
    public static void Grant(GiftMessage wish)
    {
        gifts = [.. gifts.Where(other => other != wish)];
        var sending = Sending(GiftType.Standard, wish.friendId);
        sending.RequestFailed += () =>
        {
            if (sending.Refusal is not (null or Refusal.TooOften))
                return;

            wish.refused = sending.Refusal == null ? 0 : Today;
            gifts = [.. gifts, wish];
            EachHandler.Call(received.Value, wish);
        };
        Client.Instance?.requestQueue.Add(sending);
    }

    /// <summary>Pays it, once: one that is no longer stored brings nothing.</summary>
    public static void AcceptGift(GiftMessage message)
    {
        owed.Pay(message, () => Core.Store.AddCurrency(BettingConfig.Current.bettingCurrency, message.giftAmount));
    }

    /// <summary>
    /// On disk when it returns, since the service then forgets the message. One that comes once more, after a break, is known.
    /// </summary>
    internal static void Take(Message message)
    {
        string id = $"{message.receiver}:{message.id}";
        var known = BettingData.List<string>(knownKey);
        if (message.category != category || message.key is not (gift or request) || known.Contains(id))
            return;

        var present = new GiftMessage
        {
            type = message.key == gift ? GiftType.Standard : GiftType.Request,
            friendId = message.sender,
            friendName = message.senderName,
            giftAmount = BettingConfig.Current.giftAmount,
        };
        owed.Add(present, () => BettingData.SetList<string>(knownKey, [.. known.TakeLast(mostKnown - 1), id]));
        EachHandler.Call(received.Value, present);
    }

    /// <summary>It counts as sent at once, and no longer when no service has heard of it.</summary>
    private static Request Sending(GiftType type, string id)
    {
        string key = type == GiftType.Standard ? gift : request, mark = MarkOf(type, id);
        var sending = OBRINRequests.Send(new Message { kind = MessageKind.Text, receiver = id, key = key, category = category });
        BettingData.SetList<string>(
            sentKey, [.. BettingData.List<string>(sentKey).Where(other => other.StartsWith($"{Today}:", StringComparison.Ordinal)), mark]);
        sending.RequestFailed += () =>
        {
            if (sending.Refusal != null)
                return;

            BettingData.SetList<string>(sentKey, [.. BettingData.List<string>(sentKey).Where(other => other != mark)]);
            EachHandler.Call(lost.Value);
        };
        return sending;
    }

    private static string MarkOf(GiftType type, string id) => $"{Today}:{type}:{id}";

    internal static int Today => DateOnly.FromDateTime(Clock.Wall.GetUtcNow().UtcDateTime).DayNumber;

    private static readonly Owed<GiftMessage> owed = new(key);
    private static readonly PerRun<Action<GiftMessage>?> received = new();
    private static readonly PerRun<Action?> lost = new();
}

public class GiftMessage
{
    public GiftType type { get; set; }

    /// <summary>Who has sent it; all else about him stands among the friends.</summary>
    public string friendId { get; set; } = "";

    public string friendName { get; set; } = "";

    public int giftAmount { get; set; }

    /// <summary>Number of the day on which the friend could get nothing more; 0: never.</summary>
    public int refused { get; set; }

    [System.Text.Json.Serialization.JsonIgnore]
    public bool IsForTomorrow => refused == GiftManager.Today;
}

public enum GiftType
{
    Request = 0,
    Standard = 1,
}
