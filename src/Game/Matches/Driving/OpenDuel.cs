namespace OBRIN;

/// <summary>A duel whose stake was taken and whose pot was not paid.</summary>
public class OpenDuel
{
    public const string Key = "BETTING_OPEN_DUELS";

    /// <summary>Tells duels apart, see <see cref="BattleQuestion.entry"/>.</summary>
    public string entry { get; set; } = "";

    /// <summary>The player's id where it is driven. A service that has lost its data knows him by another one.</summary>
    public string playerId { get; set; } = "";

    /// <summary>Its address; empty: the game's own one. Null in duels that an older game has kept.</summary>
    public string? service { get; set; }

    /// <summary>Empty until the service has named it.</summary>
    public string roomId { get; set; } = "";

    public string levelId { get; set; } = "";

    public int stake { get; set; }

    /// <summary>What the player has put in himself.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int Paid => isFree ? 0 : stake;

    /// <summary>A clip has paid the player's part: only the pot of a won duel is his.</summary>
    public bool isFree { get; set; }

    /// <summary>Share of the pot that nobody gets.</summary>
    public float tax { get; set; }

    /// <summary>The other one may drive days later: nobody waits for him.</summary>
    public bool isChallenge { get; set; }

    /// <summary>What the player has reached, until the service has heard it.</summary>
    public float? score { get; set; }

    public byte[]? run { get; set; }
}
