using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;

namespace PM;

// Trophies, reminders and figures stay on this computer. Nobody can sign in yet, and there is no other program to write a mail in.
public sealed partial class AndroidPluginManager
{
    /// <summary>Key of the window that shows them; it comes with the menu.</summary>
    public const string TrophiesWindow = "Trophies";

    public override bool IsSocialGamingSignedIn() => false;

    public override bool GameCenterIsSignedIn() => false;

    public override void GameCenterLogIn() => AtFrameEnd(OnLoginInGCFail);

    public override string GetGameCenterPlayerName() => "";

    public override void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope) { }

    public override void ShowLeaderboards(LeaderboardTimeScope timeScope) { }

    public override void ShowAchievements()
    {
        if (!IsCovered)
            Core.UI.ShowWindow(TrophiesWindow);
    }

    public override void ReportScore(int score, string leaderboardId) { }

    public override void GetWorldRank(string leaderboard) => AtFrameEnd(OnGetWorldRankFail);

    public override bool IsAchievementReached(string achievementId) => TrophyCabinet.ShareOf(achievementId) >= 1;

    public override void ReportAchievement(string achievementId, float percent) => TrophyCabinet.Report(achievementId, percent);

    public override void ResetAchievements() { }

    public override void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters) => UsageFile.Add(eventName, parameters);

    protected override void ScheduleOnDevice(PMGameNotif notice) => ScheduledNotices.Add(notice);

    protected override void CancelOnDevice() => ScheduledNotices.Clear();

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
