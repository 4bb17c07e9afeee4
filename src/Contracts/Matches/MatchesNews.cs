namespace OBRIN;

/// <summary>What is the same for all players now. Comes with the sign-in and whenever it is asked for.</summary>
public sealed class MatchesNews
{
    /// <summary>Rises by one with each week.</summary>
    public int week { get; set; }

    /// <summary>Scenery of this week, part of the name of a mission pack for matches. Never empty.</summary>
    public string weekMode { get; set; } = "";

    /// <summary>"pack/mission" that all drive for the league this week.</summary>
    public string leagueMission { get; set; } = "";

    /// <summary>Seconds to the end of the week.</summary>
    public int remainingLeagueTime { get; set; }

    /// <summary>Names and pictures for partners that the game makes itself when no service answers.</summary>
    public List<BotAvatar> avatarsForBots { get; set; } = [];

    /// <summary>Players who wait or play now, by category.</summary>
    public Dictionary<string, int> players { get; set; } = [];
}

/// <param name="pictureLink">A small picture, over https.</param>
public sealed record BotAvatar(string name, string pictureLink);
