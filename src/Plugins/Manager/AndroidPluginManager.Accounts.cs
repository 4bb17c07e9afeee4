namespace PM;

// Nobody can sign in yet, and there is no other program to write a mail in.
public sealed partial class AndroidPluginManager
{
    public override bool IsSocialGamingSignedIn() => false;

    public override bool GameCenterIsSignedIn() => false;

    public override void GameCenterLogIn() => AtFrameEnd(OnLoginInGCFail);

    public override string GetGameCenterPlayerName() => "";

    public override void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope) { }

    public override void ShowLeaderboards(LeaderboardTimeScope timeScope) { }

    public override void ShowAchievements() { }

    public override void ReportScore(int score, string leaderboardId) { }

    public override void GetWorldRank(string leaderboard) => AtFrameEnd(OnGetWorldRankFail);

    public override bool IsAchievementReached(string achievementId) => false;

    public override void ReportAchievement(string achievementId, float percent) { }

    public override void ResetAchievements() { }

    public override bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML) => false;

    public override bool ShowMailComposerWithAttachment(
        string filePathToAttachment,
        string attachmentMimeType,
        string attachmentFilename,
        string toAddress,
        string subject,
        string body,
        bool isHTML) => false;
}
