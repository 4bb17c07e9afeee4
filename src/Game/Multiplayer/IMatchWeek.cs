namespace VirovovIror.Multiplayer;

/// <summary>What matches want to know of the service for weeks, leagues and profiles.</summary>
public interface IMatchWeek
{
    /// <summary>It answers. Without it the week has no name, and nobody counts wins.</summary>
    bool IsInitialized { get; }

    /// <summary>The week's category as the service names it; never null.</summary>
    string WeekMode { get; }

    string Nickname { get; }

    /// <summary>Best place of a week, 1 for the first; -1 for none.</summary>
    (int World, int Country) BestRanks { get; }

    void ReportWin(string category);

    /// <summary>Gives what past weeks have earned.</summary>
    void CheckRewards();

    void ShowLeaderboards(string category, string title);
}
