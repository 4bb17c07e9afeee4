namespace OBRIN;

/// <summary>Asks for somebody who wants to drive the same.</summary>
public sealed class OpponentQuestion
{
    public string category { get; set; } = "";

    /// <summary>Not the first time for this search: better a practice partner than nobody.</summary>
    public bool force { get; set; }

    public bool forceBot { get; set; }

    public string? eloCategory { get; set; }

    public LeagueType leagueType { get; set; }

    public int deckId { get; set; }

    public bool noTrophies { get; set; }

    public bool noHighscore { get; set; }
}

public enum LeagueType
{
    Standard = 0,
    Darts = 1,
    DartsNoLeague = 2,
    Thornvale = 3,
}
