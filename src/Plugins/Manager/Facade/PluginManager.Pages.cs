namespace PM;

// Store pages, questions to the player, ratings and codes.
public sealed partial class PluginManager
{
    public static void DisplayAppInStore(string appId) => Platform?.DisplayAppInStore(appId);

    public static void DisplayAppInStore(string appId, string campaignId, string affiliateId) =>
        Platform?.DisplayAppInStore(appId, campaignId, affiliateId);

    public static void DisplayAppInStore(string appId, bool banner) => Platform?.DisplayAppInStore(appId, banner);

    public static void DisplayAppReviewPage(string appId) => Platform?.DisplayAppReviewPage(appId);

    public static void RequestReview() => Platform?.RequestReview();

    public static void OpenWebView(string url) => Platform?.OpenWebView(url);

    public static void OpenSupport() => Platform?.OpenSupport();

    public static void ShowUpdatePopup() => Platform?.ShowUpdatePopup();

    public static void ShowPopup(string title, string message, params string[] buttons) =>
        Platform?.ShowPopup(title, message, buttons);

    public static void GetRewardForCode() => Platform?.GetRewardForCode();

    public static bool CanShowRateThisApp() => Platform?.CanShowRateThisApp() ?? false;

    public static void ShowRateThisApp() => Platform?.ShowRateThisApp();

    public static void CloseRateThisApp() => Platform?.CloseRateThisApp();
}
