using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;

namespace PM;

// Account for games, reminders and figures: all of it stays on this computer.
public sealed partial class AndroidPluginManager
{
    private AndroidGameCenterProvider gameCenter = null!;

    public override bool IsSocialGamingSignedIn() => gameCenter.IsSignedIn();

    public override bool GameCenterIsSignedIn() => gameCenter.IsSignedIn();

    public override void GameCenterLogIn() => gameCenter.LogIn();

    public override void GameCenterLogOut() => gameCenter.LogOut();

    public override string GetGameCenterPlayerName() => gameCenter.GetGameCenterPlayerName();

    public override void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope)
    {
        if (MakesRoom())
            gameCenter.ShowLeaderboard(leaderboardId, timeScope);
    }

    public override void ShowLeaderboards(LeaderboardTimeScope timeScope)
    {
        if (MakesRoom())
            gameCenter.ShowLeaderboards(timeScope);
    }

    public override void ShowAchievements()
    {
        if (MakesRoom())
            gameCenter.ShowAchievements();
    }

    public override void ReportScore(int score, string leaderboardId) => gameCenter.ReportScore(score, leaderboardId);

    /// <summary>Places are a matter of the page that shows them.</summary>
    public override void GetWorldRank(string leaderboard) => AtFrameEnd(OnGetWorldRankFail);

    public override void GetLeaderboardBestScore(string leaderboardId, LeaderboardTimeScope timeScope)
    {
        PMLogger.Log("NOT IMPLEMENTED ON ANDROID: GetLeaderboardBestScore");
        AtFrameEnd(OnGetBestRankFail);
    }

    public override bool IsAchievementReached(string achievementId) =>
        AndroidGameCenterProvider.TryGetAchievement(achievementId, out string id) && TrophyCabinet.ShareOf(id) >= 1;

    public override void ReportAchievement(string achievementId, float percent) => gameCenter.ReportAchievement(achievementId, percent);

    public override void ReportAchievementStep(string achievementId, int step) => gameCenter.ReportAchievement(achievementId, step);

    public override void ResetAchievements() => PMLogger.Log("NOT IMPLEMENTED ON ANDROID: ResetAchievements");

    /// <summary>One network of adverts may hear it, too.</summary>
    public override void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters)
    {
        UsageFile.Add(eventName, parameters);
        if (UsageFile.IsWanted && GetRemoteParameter("DISABLE_TJ_TRACKING") != "TRUE")
            (providers.GetProviders().GetValueOrDefault("TJ") as TapjoyProvider)?.LogEvent(eventName, parameters);
    }

    protected override bool gameCenterDisplayed => GamesAccount.IsPageOpen;

    protected override void ScheduleLocalNotif(PMGameNotif notice) => ScheduledNotices.Add(notice);

    protected override void ClearLocalNotifs() => ScheduledNotices.Clear();

    /// <summary>No banner lies over a page of the account.</summary>
    private bool MakesRoom()
    {
        if (!IsShowingLeaderboardPossible())
            return false;

        bannersMechanism.HideBannerIfShowed();
        return true;
    }

    private void InitAccounts()
    {
        gameCenter = Make<AndroidGameCenterProvider>("GameCenterProivider");
        gameCenter.LoginInGCSuccessfullEvent += OnLoginInGCSuccessfull;
        gameCenter.LoginInGCFailEvent += OnLoginInGCFail;
        gameCenter.SignOutEvent += OnLoggedOutGC;
    }

    protected override void OnPluginManagerIsReady()
    {
        base.OnPluginManagerIsReady();
        BeginAccounts();
    }

    /// <summary>The player has still to say what he allows.</summary>
    private static bool IsWaitingForConsent => ConsentManager.instance is { ConsentsReady: false };

    /// <summary>Whoever has signed out, or could not sign in, is not signed in by himself.</summary>
    private void BeginAccounts()
    {
        gameCenter.Initialize();
        if (AndroidGameCenterProvider.IsCloudSaveEnabled)
            AndroidSave.Open();

        int usual = GetParameter("PM_GPGS_AUTO_LOGIN").ToUpperInvariant() == "FALSE" ? 0 : 1;
        if (Prefs.GetInt(AndroidGameCenterProvider.AutomaticKey, usual) == 1)
            RunTask(LoginGCAfterConsent());
    }

    private IEnumerator<Wait> LoginGCAfterConsent()
    {
        yield return Wait.Until(static () => Core.IsInitialized && !IsWaitingForConsent); // before, another configuration may come
        gameCenter.LogIn();
    }
}
