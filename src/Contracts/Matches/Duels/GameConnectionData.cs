using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>Two players who are to meet, and how far they have come.</summary>
public sealed class GameConnectionData
{
    public const string BotPrefix = "g_bot", FakeBotPrefix = "g_fakebot";

    public GameConnectionData()
    {
    }

    public GameConnectionData(
        ConnectionState state,
        string? roomId,
        string? sender,
        string? senderName,
        string? category,
        string? region,
        string? receiver,
        PlayerData? opponentData)
    {
        (this.state, this.roomId, this.sender, this.senderName) = (state, roomId, sender, senderName);
        (this.category, this.region, this.receiver, this.opponentData) = (category, region, receiver, opponentData);
    }

    public ConnectionState state { get; set; }

    /// <summary>Also the id of their <see cref="Battle"/>. Null: the service knows nothing of this match.</summary>
    public string? roomId { get; set; }

    public string? sender { get; set; }

    public string? senderName { get; set; }

    public string? category { get; set; }

    public string? region { get; set; }

    public string? receiver { get; set; }

    /// <summary>As the reader sees it: the other one.</summary>
    public PlayerData? opponentData { get; set; }

    public int winPoints { get; set; }

    public int losePoints { get; set; }

    public int currentOpponentPoints { get; set; }

    public int opponentWinPoints { get; set; }

    public int opponentLosePoints { get; set; }

    /// <summary>They have just driven against each other.</summary>
    public bool rematch { get; set; }

    public string? OpponentOf(string playerId) => sender == playerId ? receiver : sender;

    public static bool IsBot(string? id) =>
        id != null && (id.StartsWith(BotPrefix, StringComparison.Ordinal) || id.StartsWith(FakeBotPrefix, StringComparison.Ordinal));
}

public enum ConnectionState
{
    /// <summary>Nobody yet: ask again.</summary>
    Wait = 0,

    /// <summary>Somebody who waited; he still has to confirm.</summary>
    Play = 1,

    /// <summary>Nobody is there: a practice partner drives.</summary>
    Bot = 2,
}
