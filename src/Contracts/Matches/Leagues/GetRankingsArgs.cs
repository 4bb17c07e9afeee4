using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>A part of a ranking, in order of places.</summary>
public class GetRankingsArgs
{
    public Ranking[] rankings { get; set; } = [];

    /// <summary>The asker's own row, also when it lies outside of this part. Null: he has no score yet.</summary>
    public Ranking? userRanking { get; set; }

    /// <summary>Rows of the whole ranking.</summary>
    public int totalRecordsCount { get; set; }

    public int? league { get; set; }

    public int? secondsToEnd { get; set; }

    public int? week { get; set; }

    public WeeklyLeaderboardsResult? lastWeekResults { get; set; }

    [JsonIgnore]
    public RewardRange[] rewardRanges => RewardRange.In(rankings, row => row.rewardAmount);

    [JsonIgnore]
    public RewardRange[] secondaryRewardRanges => RewardRange.In(rankings, row => row.secondaryRewardAmount);
}

/// <summary>The players with whom the asker shares a league this week.</summary>
public sealed class GetHighscoreLeagueListArgs : GetRankingsArgs
{
    /// <summary>Names this group of players.</summary>
    public string chunkId { get; set; } = "";
}
