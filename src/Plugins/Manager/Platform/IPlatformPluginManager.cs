using Kerbline.Engine.Drawing;

namespace PM;

/// <summary>
/// Everything that <see cref="PluginManager"/> hands on. Answers that take time come as events, never inside
/// the call.
/// </summary>
public partial interface IPlatformPluginManager
{
    // Start, configuration and parameters.
    bool IsPluginManagerReady { get; }

    bool IsFirstSession { get; }

    List<PMPush> PMPushes { get; }

    bool displayGameCenterIcon { get; }

    void SetGameState(PMGameState state);

    PMGameState GetGameState();

    void SetInGameplay(bool inGameplay);

    void RefreshConfig();

    bool RefreshConfig(string configUrl);

    bool RefreshConfig(IReadOnlyDictionary<string, string> config);

    bool IsInReview();

    bool DoIHaveNewestVersion();

    bool IsFunctionalityEnable(PMFunctionality functionality);

    bool IsFunctionalityEnableInReview(PMFunctionality functionality);

    string GetRemoteParameter(string key);

    string GetLocalParameter(string key);

    string GetParameter(string key);

    string GetLocalParameterKey(string value);

    void ChangeConsents();

    // The computer and its own programs.
    PMDeviceType GetDeviceType();

    string GetDeviceTypeString();

    bool IsOpenGL2Enabled();

    string GetDeviceLocalization();

    string GetDeviceLanguage();

    bool AppIsInstalled(string appId);

    void CheckThatAppsAreInstalled(string[] appIds);

    void CopyToClipboard(string text);

    string PasteFromClipboard();

    bool IsWhatsAppAvailable();

    void SendWhatsAppMessage(string message);

    bool ShowMailComposer(string toAddress, string subject, string text, bool isHTML);

    bool ShowMailComposer(string toAddress, string subject, string text, string imageUrl);

    bool ShowMailComposerWithAttachment(
        string filePathToAttachment,
        string attachmentMimeType,
        string attachmentFilename,
        string toAddress,
        string subject,
        string body,
        bool isHTML);

    bool ShowSMSComposer(string body);

    bool ShowSMSComposer(string[] recipients, string body);

    bool IsSMSAvailable();

    bool IsEmailAvaileable();

    // Adverts, banners, videos, offer walls, icons.
    void ShowAdIfPossible(bool rateIsAppAvailable);

    void ShowAdWithVariant(string adVariant, bool alwaysShow);

    void ShowCachedAdWithVariant(string adVariant);

    void CacheAdWithVariant(string adVariant);

    bool IsAdCached(string adVariant);

    bool IsAdVisible();

    void BlockAllAds();

    void UnlockAllAds();

    void BlockAdsAfterBuyingInapp();

    void ShowBanner(BannerPosition bannerPosition);

    void ShowBannerWithVariant(string bannerVariant, BannerPosition bannerPosition);

    void HideBanner();

    void ShowScreenAd();

    void HideScreenAd();

    void ShowMoreGames();

    int CountMoreGames();

    bool IsAnyVideoAdAvaileable(string variant);

    void ShowVideoForCoin(string variant, bool ignoreBlockAllAds);

    void CacheVideo(string variant);

    void ShowOfferWall(string variant);

    void GetOfferWallPoints(string variant);

    void RegisterInteractiveIconPlace(int x, int y, int iconSize);

    void RegisterSceneInteractiveIcon(int iconID);

    void UnregisterInteractiveIconPlace(int x, int y, float timeToHide);

    void UnregisterSceneInteractiveIcon(int iconId, float timeToHide);

    void UnregisterAllInteractiveIconPlaces(float timeToHide);

    void UnregisterAllInteractiveIcons(float timeToHide);

    int GetAvailableIconsCount();

    // Purchases for real money. Results come as events.
    void InitInapps(string[] keys);

    void BuyInapp(string key);

    void BuyInapp(string key, string type, string offerName);

    void BuyInapp(string key, bool isConsumable);

    void ConsumeInapp(string key);

    bool IsInappBought(string key);

    bool IsInappInited(string key);

    bool IsInappLock(string key);

    void RestoreInapps();

    string GetInappCurrencyCode(string key);

    string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol);

    string GetInappPriceWithoutSpecialCharacters(string key);

    string GetAppLink();

    // Store pages, questions to the player, ratings and codes.
    void DisplayAppInStore(string appId);

    void DisplayAppInStore(string appId, string campaignId, string affiliateId);

    void DisplayAppInStore(string appId, bool banner);

    void DisplayAppReviewPage(string appId);

    void RequestReview();

    void OpenWebView(string url);

    void OpenSupport();

    void ShowUpdatePopup();

    void ShowPopup(string title, string message, params string[] buttons);

    void ShowPrompt(string title, string message, string[] placeHolders, bool autocomplete);

    void GetRewardForCode();

    bool CanShowRateThisApp();

    void ShowRateThisApp();

    void CloseRateThisApp();

    // Sharing and social networks.
    void OpenSharePanel(string[] items);

    void OpenSharePanel(string[] items, string mailTitle);

    void OpenSharePanel(string[] items, Vector2 position);

    void OpenSharePanel(string[] items, string mailTitle, Vector2 position);

    void OpenSharePanel(string[] items, Picture tex, string mailTitle);

    void OpenSharePanel(string message, Picture tex, string mailTitle);

    void OpenShareWithGif(string[] items, string gifPath);

    void OpenShareWithGif(string[] items, string gifPath, Vector2 position);

    void FacebookLogin();

    void FacebookLogout();

    void FacebookLike();

    void FacebookLike(string fbPageUrl);

    void FacebookLike(PMFBSite site);

    void FacebookInvite(string subject, string inviteMessage, string inviteLink);

    void FacebookInvite(string subject, string inviteMessage, string inviteLink, IReadOnlyList<string> toFBUsers);

    void FacebookShare(string subject, string link, string picture, string shareMessage);

    void FacebookShareWithTexture(string subject, string link, Picture pictureUrl, string shareMessage);

    void FacebookShareForMacOS(string shareMessage, string shareLink);

    void FacebookShareForMacOS(string subject, string link, string picture, string shareMessage, string redirectLink);

    void FacebookGraphRequest(
        string path, HTTPMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler);

    void FacebookGraphRequest(string path, HTTPMethod httpMethod, Action<string, object?>? completionHandler);

    void FacebookGraphRequest(string path, Action<string, object?>? completionHandler);

    void FacebookAppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents, Action<string, object?>? completionHandler);

    string FacebookUserId();

    string FacebookAccessToken();

    bool IsFacebookLoggedIn();

    bool IsFacebookInitialized();

    bool CanUserTweet();

    void Tweet(string status);

    void Tweet(string status, string pathToImage);

    void Tweet(string status, string pathToImage, string link);

    void TweetWithTexture(string status, Picture texture, string link);

    void TweetWithUrlGraphic(string status, string urlToImage, string link);

    void TwitterFollow(string twitterUser);

    void CheckTwitterFollow(string twitterUser);

    // Leaderboards, achievements and saved games. Results come as events.
    void GameCenterLogIn();

    void GameCenterLogOut();

    bool GameCenterIsSignedIn();

    bool IsSocialGamingSignedIn();

    string GetGameCenterPlayerName();

    void ShowLeaderboard(string leaderboardId, LeaderboardTimeScope timeScope);

    void ShowLeaderboards(LeaderboardTimeScope timeScope);

    void ShowAchievements();

    void ReportScore(int score, string leaderboardId);

    void GetWorldRank(string leaderboard);

    void GetLeaderboardBestScore(string leaderboardId, LeaderboardTimeScope timeScope);

    bool IsAchievementReached(string achievementId);

    void ReportAchievement(string achievementId, float percent);

    void ReportAchievementStep(string achievementId, int step);

    void ResetAchievements();

    void CheckCloudSaves();

    void ShowSelectUI();

    void SaveGame(string fileName, byte[] data);

    void SaveGame(string fileName, byte[] data, Picture texture);

    void DeleteGame(string fileName);

    void LoadGameData(string fileName);

    // Messages that reach the player while the game is closed.
    void RegisterPush();

    void SetPushNotificationAlert(bool enable);

    void ChangeNotificationText(string text);

    void ScheduleNotificationForDailyBonus(string message, DateTime fireDate, PMCalendarUnit repeatInterval);

    void ScheduleGameNotification(string message, DateTime fireDate, IReadOnlyDictionary<string, object>? parameters);

    void ClearNotificationForDailyBonus();

    void ClearGameNotifications();

    void ClearReceivedLocalNotifications();

    // Reports about usage, sent only with consent.
    void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters);

    void LogGAEvent(string[] parameters);

    void LogGAEventWithValue(string[] parameters, float value);

    void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus, string progression1, string progression2, string progression3, int score);

    void LogGAProgressionEvent(
        GAProgressionStatus progressionStatus, string progression1, string progression2, string progression3);

    void LogGAResourcessEvent(GAResourceFlowType flowType, string currency, int amount, string itemType, string itemId);

    void LogGABusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, string receipt);

    void SetGADimension1(GADimensionDef1 value);

    void SetGADimension2(GADimensionDef2 value);

    void SetGADimension3(GADimensionDef3 value);

    void LogFiksuEvent(string eventName);

    void SendView(string appScreen);

    void SendEvent(string category, string action, string label);

    void SendEvent(string category, string action, string label, long value, string key, string val);

    void SendTiming(string category, long intervalInMilliseconds);

    void SetKey(string key, string value);

    void ClearKey(string key);

    void EnableAdvertisingIdCollection();

    void SetLogLevel(GPLogLevel logLevel);

    void SetDryRun(bool mode);

    void CreateTransaction(
        string transactionId, string affiliation, double revenue, double tax, double shipping, string currencyCode);

    void CreateItem(
        string transactionId, string name, string sku, string category, double price, int quantity, string currencyCode);
}
