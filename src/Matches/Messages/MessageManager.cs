using Velmorin.Hosting;

namespace OBRIN;

/// <summary>
/// What players' games tell each other. Sending goes through the request queue; what arrives is told on the main thread, each
/// message once.
/// </summary>
public static class MessageManager
{
    /// <summary>Somebody wants to drive against the player; <see cref="GameConnectionData.rematch"/>: once more.</summary>
    public static event Action<GameConnectionData>? DirectInvitationReceived
    {
        add => invitation.Value += value;
        remove => invitation.Value -= value;
    }

    public static event Action<GameConnectionData, bool>? InvitationResponseReceived
    {
        add => response.Value += value;
        remove => response.Value -= value;
    }

    public static event Action<GameConnectionData, bool>? InvitationConfirmReceived
    {
        add => confirm.Value += value;
        remove => confirm.Value -= value;
    }

    /// <summary>The service has given somebody to this player, who waits.</summary>
    public static event Action<GameConnectionData>? RandomInvitationReceived
    {
        add => random.Value += value;
        remove => random.Value -= value;
    }

    /// <summary>Id, name, settings.</summary>
    public static event Action<string, string, string>? PlayerSettingsReceived
    {
        add => settings.Value += value;
        remove => settings.Value -= value;
    }

    /// <summary>Key, category, sender's name, sender's id.</summary>
    public static event Action<string, string, string, string>? TextMessageReceived
    {
        add => text.Value += value;
        remove => text.Value -= value;
    }

    /// <summary>The same.</summary>
    public static event Action<string, string, string, string>? ImageMessageReceived
    {
        add => image.Value += value;
        remove => image.Value -= value;
    }

    /// <summary>Room id of a battle that has been decided.</summary>
    public static event Action<string>? BattleOver { add => battle.Value += value; remove => battle.Value -= value; }

    /// <summary>Friends or rewards have changed: ask for them.</summary>
    public static event Action? NewsReceived { add => news.Value += value; remove => news.Value -= value; }

    public static void SendFirebaseResponse(GameConnectionData data, bool result) => Send(MessageKind.Response, data, result);

    public static void SendFirebaseConfirmation(GameConnectionData data, bool result) => Send(MessageKind.Confirm, data, result);

    /// <summary>The request, which may fail.</summary>
    public static Request SendFirebaseRematchProposal(GameConnectionData data) => Send(MessageKind.Invitation, data, true);

    public static void SendPlayerSettings(string receiver, string settings) => Send(MessageKind.Settings, receiver, settings, "");

    public static void SendFirebaseTextMessage(string receiverId, string key, string? category) =>
        Send(MessageKind.Text, receiverId, key, category);

    public static void SendFirebaseImageMessage(string receiverId, string key, string? category) =>
        Send(MessageKind.Image, receiverId, key, category);

    /// <summary>The room id is the same on both sides: both may invite each other at once.</summary>
    public static GameConnectionData GetFirebaseInvitation(string opponentId, string category, bool rematch)
    {
        string own = OBRINRequests.playerID;
        string[] players = [own, opponentId];
        Array.Sort(players, StringComparer.Ordinal);
        string room = $"{players[0]}_{players[1]}_{category}";
        return new GameConnectionData(ConnectionState.Play, room, own, PlayerProfile.myNickname, category, null, opponentId, null)
        {
            rematch = rematch,
        };
    }

    internal static void Take(Message message)
    {
        string key = message.key ?? "", category = message.category ?? "";
        switch (message.kind)
        {
            case MessageKind.Invitation when message.connection != null:
                EachHandler.Call(invitation.Value, message.connection);
                break;
            case MessageKind.Response when message.connection != null:
                EachHandler.Call(response.Value, handler => handler(message.connection, message.result));
                break;
            case MessageKind.Confirm when message.connection != null:
                EachHandler.Call(confirm.Value, handler => handler(message.connection, message.result));
                break;
            case MessageKind.Random when message.connection != null:
                EachHandler.Call(random.Value, message.connection);
                break;
            case MessageKind.Settings:
                EachHandler.Call(settings.Value, handler => handler(message.sender, message.senderName, key));
                break;
            case MessageKind.Text:
                GiftManager.Take(message);
                EachHandler.Call(text.Value, handler => handler(key, category, message.senderName, message.sender));
                break;
            case MessageKind.Image:
                EachHandler.Call(image.Value, handler => handler(key, category, message.senderName, message.sender));
                break;
            case MessageKind.BattleOver when message.connection?.roomId is { } room:
                EachHandler.Call(battle.Value, room);
                break;
            case MessageKind.News:
                EachHandler.Call(news.Value);
                break;
        }
    }

    private static Request Send(MessageKind kind, GameConnectionData data, bool result) =>
        Send(new Message { kind = kind, receiver = data.opponentId, connection = data, result = result });

    private static void Send(MessageKind kind, string receiver, string key, string? category) =>
        Send(new Message { kind = kind, receiver = receiver, key = key, category = category });

    private static Request Send(Message message)
    {
        var request = OBRINRequests.Send(message);
        Client.Instance?.requestQueue.Add(request);
        return request;
    }

    private static readonly PerRun<Action<GameConnectionData>?> invitation = new();
    private static readonly PerRun<Action<GameConnectionData, bool>?> response = new();
    private static readonly PerRun<Action<GameConnectionData, bool>?> confirm = new();
    private static readonly PerRun<Action<GameConnectionData>?> random = new();
    private static readonly PerRun<Action<string, string, string>?> settings = new();
    private static readonly PerRun<Action<string, string, string, string>?> text = new();
    private static readonly PerRun<Action<string, string, string, string>?> image = new();
    private static readonly PerRun<Action<string>?> battle = new();
    private static readonly PerRun<Action?> news = new();
}
