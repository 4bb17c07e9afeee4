namespace PM;

/// <summary>
/// For developers who want nothing outside at all: no advert ever comes, every purchase is free, and all else is answered in a fixed way.
/// </summary>
public sealed class EditorPluginManager : PlatformPluginManager
{
    /// <summary>Seconds that a shop would take.</summary>
    private const float ShopDelay = 0.5f;

    private readonly HashSet<string> bought = [];

    public override void BlockBackFromBackground() { }

    public override void ShowUpdatePopup() => AtFrameEnd(OnUpdatePopupFinnished);

    public override void InitInapps(string[] keys) => Core.BehaviourHost.InvokeAfterRealtime(OnInitInappsSuccessfull, ShopDelay);

    public override void BuyInapp(string key)
    {
        bought.Add(key);
        AtFrameEnd(() => OnPurchaseSucesfull(key, isRestored: false));
    }

    public override bool IsInappBought(string key) => bought.Contains(key);

    public override void RestoreInapps() => AtFrameEnd(OnRestoreInappsSuccesssfull);

    public override string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol)
    {
        priceSymbol = "";
        return "0";
    }

    public override string GetAppLink() => "";

    public override void DisplayAppInStore(string appId) => AtFrameEnd(() => OnStoreFailToOpen(appId));

    public override void DisplayAppInStore(string appId, string campaignId, string affiliateId) => DisplayAppInStore(appId);

    public override bool IsSocialGamingSignedIn() => true;

    public override string GetGameCenterPlayerName() => "";

    public override void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope) => Refuse(nameof(ShowLeaderboard));

    public override void ShowLeaderboards(LeaderboardTimeScope timeScope) => Refuse(nameof(ShowLeaderboards));

    public override void ShowAchievements() => Refuse(nameof(ShowAchievements));

    public override void ReportScore(int score, string leaderboardId) => Refuse(nameof(ReportScore));

    public override void GetWorldRank(string leaderboard) => AtFrameEnd(() => OnGetWorldRankSucesfull("100"));

    public override bool IsAchievementReached(string achievementId) => false;

    public override void ReportAchievement(string achievementId, float percent) { }

    public override void ResetAchievements() => Refuse(nameof(ResetAchievements));

    public override bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML) => false;

    public override bool ShowMailComposerWithAttachment(
        string filePathToAttachment,
        string attachmentMimeType,
        string attachmentFilename,
        string toAddress,
        string subject,
        string body,
        bool isHTML) => false;

    protected override void InitUtilityProviders() { }

    protected override void InitAdProviders() { }

    protected override bool TryShowAd(Ad ad) => false;

    protected override bool TryShowMoreGames(Ad ad) => false;

    private static void Refuse(string call) => PMLogger.Log($"{call} NOT IMPLEMENTED FOR EDITOR");
}
