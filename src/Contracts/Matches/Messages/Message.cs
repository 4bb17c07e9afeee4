namespace OBRIN;

/// <summary>
/// Something that one player's game tells another's. The service names the sender; what the game writes there is not believed.
/// </summary>
public sealed class Message
{
    /// <summary>Given by the service. A message may come twice: what was seen is passed over.</summary>
    public long id { get; set; }

    public MessageKind kind { get; set; }

    /// <summary>Player id.</summary>
    public string receiver { get; set; } = "";

    public string sender { get; set; } = "";

    public string senderName { get; set; } = "";

    /// <summary>
    /// Number of a configured text or picture, "g" or "r" for gifts, "exitGame", or the player's settings. At most 500 letters.
    /// </summary>
    public string? key { get; set; }

    /// <summary>Empty for talk, else "gift" or "control".</summary>
    public string? category { get; set; }

    public GameConnectionData? connection { get; set; }

    /// <summary>Yes or no, for responses and confirmations.</summary>
    public bool result { get; set; }
}

public enum MessageKind
{
    /// <summary>Somebody wants to drive against the player, or once more.</summary>
    Invitation = 0,
    Response = 1,
    Confirm = 2,

    /// <summary>The service has found somebody for a player who waits.</summary>
    Random = 3,
    Settings = 4,
    Text = 5,
    Image = 6,

    /// <summary>From the service: the battle <see cref="GameConnectionData.roomId"/> is over.</summary>
    BattleOver = 7,

    /// <summary>From the service: friends, rewards or gifts have changed; ask for them.</summary>
    News = 8,
}
