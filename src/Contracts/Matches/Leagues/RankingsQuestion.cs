namespace OBRIN;

/// <summary>Asks for a part of a ranking.</summary>
public sealed class RankingsQuestion
{
    /// <summary>At most so many rows come at once.</summary>
    public const int Most = 100;

    public ChallengeRankingFilter filter { get; set; }

    /// <summary>Null: the league of the week, <see cref="ScoreReport.OpenLeague"/>.</summary>
    public string? category { get; set; }

    /// <summary>First place wanted, from 1. Null: from the top.</summary>
    public int? from { get; set; }

    public int top { get; set; } = Most;

    /// <summary>0: this week.</summary>
    public int weeksAgo { get; set; }

    /// <summary>Best scores since the beginning, whatever the week.</summary>
    public bool isAllTime { get; set; }
}

public enum ChallengeRankingFilter
{
    Global = 0,
    Country = 1,
    Friends = 2,

    /// <summary>The asker's own group.</summary>
    League = 3,
}
