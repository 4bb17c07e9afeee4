namespace OBRIN;

/// <summary>
/// Two players drive the same mission, at the same time or one after the other; the better run wins. Every reader sees himself as
/// the player and the other one as the opponent.
/// </summary>
public sealed class Battle
{
    public string id { get; set; } = "";

    /// <summary>The stake's level id.</summary>
    public string category { get; set; } = "";

    /// <summary>"pack/mission". The service chooses it, the same for both.</summary>
    public string mission { get; set; } = "";

    /// <summary>Start of all chance in the mission: traffic and people are the same for both.</summary>
    public int seed { get; set; }

    public PlayerData opponent { get; set; } = new();

    /// <summary>Link of a run that drives beside the player; null: there is none.</summary>
    public string? opponentRun { get; set; }

    /// <summary>Null: he has not arrived yet.</summary>
    public float? score { get; set; }

    /// <summary>Null until the player has arrived, too.</summary>
    public float? opponentScore { get; set; }

    /// <summary>How long they took; of two with the same points the faster one wins.</summary>
    public float? seconds { get; set; }

    public float? opponentSeconds { get; set; }

    /// <summary>Whoever has not arrived by then has lost. When the other one has never begun, both get their stakes back.</summary>
    public int secondsLeft { get; set; }

    /// <summary>Null: it is not over.</summary>
    public EloWinner? winner { get; set; }

    public RageQuit rageQuit { get; set; }
}

public enum EloWinner
{
    Player = 0,
    Opponent = 1,
    Draw = 2,
}

/// <summary>Who went before the end.</summary>
public enum RageQuit
{
    None = 0,
    Player = 1,
    Opponent = 2,
    ConnectionLost = 3,
}
