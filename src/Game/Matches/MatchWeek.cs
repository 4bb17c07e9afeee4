using VirovovIror.Multiplayer;

namespace OBRIN;

/// <summary>What matches ask of the service.</summary>
internal sealed class MatchWeek : IMatchWeek
{
    public bool IsInitialized => MultiplayerState.isInitialized;

    public string WeekMode => MultiplayerState.weekMode;

    public string Nickname => PlayerProfile.myNickname;

    public (int World, int Country) BestRanks =>
        PlayerProfile.GetCustomData<BestRanks>() is { } best ? (best.world, best.country) : (-1, -1);

    public void ReportWin(string category) => OBRINHandler.ReportWin(category);

    public void CheckRewards() => Betting.CheckRewards();

    public void ShowLeaderboards(string category, string title) =>
        Betting.ShowBasicLeaderboardsWindow(category, title, ChallengeRankingFilter.Country);
}
