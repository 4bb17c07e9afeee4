using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>Asks for the player's place in this week's league; with a level he gets one when he has none.</summary>
public sealed class LeagueQuestion
{
    /// <summary>Null: <see cref="ScoreReport.OpenLeague"/>.</summary>
    public string? category { get; set; }

    /// <summary>League wanted. The service gives at most one more than last week's, and only to the first three.</summary>
    public int? level { get; set; }
}

public sealed class ManageHighscoreLeagueArgs
{
    /// <summary>By category; of the latest week before this one in which the player had a place.</summary>
    public Dictionary<string, LeagueResult> lastWeekResults { get; set; } = [];

    public Dictionary<string, LeagueResult> currentWeekResults { get; set; } = [];

    /// <summary>Seconds.</summary>
    public int remainingLeaguetime { get; set; }

    [JsonIgnore]
    public bool isPlayerAssigned => currentWeekResults.Count > 0;
}
