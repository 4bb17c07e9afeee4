using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>Where somebody stood in his league at the end of a week, or stands now.</summary>
public sealed class LeagueResult
{
    public int? league { get; set; }

    /// <summary>The group of players.</summary>
    public string chunkId { get; set; } = "";

    /// <summary>From 1.</summary>
    public int rank { get; set; }

    public int week { get; set; }
}

/// <summary>The same for all rankings of last week.</summary>
public sealed class WeeklyLeaderboardsResult
{
    [JsonPropertyName("l_lpos")]
    public int leagueRank { get; set; }

    [JsonPropertyName("l_co")]
    public int countryRank { get; set; }

    [JsonPropertyName("l_gl")]
    public int globalRank { get; set; }

    [JsonPropertyName("l_pts")]
    public float score { get; set; }

    [JsonPropertyName("l_cl")]
    public LeagueResult? leagueResult { get; set; }
}
