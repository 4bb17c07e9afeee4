namespace VirovovIror.Multiplayer;

/// <summary>There is no service.</summary>
internal sealed class QuietWeek : IMatchWeek
{
    public bool IsInitialized => false;

    public string WeekMode => "";

    public string Nickname => "";

    public (int World, int Country) BestRanks => (-1, -1);

    public void ReportWin(string category) { }

    public void CheckRewards() { }

    public void ShowLeaderboards(string category, string title) { }
}
