using Kerbline.Engine.Drawing;

namespace PM;

// Sharing and social networks.
public sealed partial class PluginManager
{
    public static void OpenSharePanel(string[] items) => Platform?.OpenSharePanel(items);

    public static void OpenSharePanel(string[] items, string mailTitle) => Platform?.OpenSharePanel(items, mailTitle);

    public static void OpenSharePanel(string[] items, Vector2 position) => Platform?.OpenSharePanel(items, position);

    public static void OpenSharePanel(string[] items, string mailTitle, Vector2 position) =>
        Platform?.OpenSharePanel(items, mailTitle, position);

    public static void OpenSharePanel(string[] items, Picture tex, string mailTitle) =>
        Platform?.OpenSharePanel(items, tex, mailTitle);

    public static void OpenSharePanel(string message, Picture tex, string mailTitle) =>
        Platform?.OpenSharePanel(message, tex, mailTitle);

    public static void OpenShareWithGif(string[] items, string gifPath) => Platform?.OpenShareWithGif(items, gifPath);

    public static void OpenShareWithGif(string[] items, string gifPath, Vector2 position) =>
        Platform?.OpenShareWithGif(items, gifPath, position);

    public static void FacebookLogin() => Platform?.FacebookLogin();

    public static void FacebookLogout() => Platform?.FacebookLogout();

    public static void FacebookLike() => Platform?.FacebookLike();

    public static void FacebookLike(string fbPageUrl) => Platform?.FacebookLike(fbPageUrl);

    public static void FacebookLike(PMFBSite site) => Platform?.FacebookLike(site);

    public static void FacebookInvite(string subject, string inviteMessage, string inviteLink) =>
        Platform?.FacebookInvite(subject, inviteMessage, inviteLink);

    public static void FacebookInvite(string subject, string inviteMessage, string inviteLink, IReadOnlyList<string> toFBUsers) =>
        Platform?.FacebookInvite(subject, inviteMessage, inviteLink, toFBUsers);

    public static void FacebookShare(string subject, string link, string picture, string shareMessage) =>
        Platform?.FacebookShare(subject, link, picture, shareMessage);

    public static void FacebookShareWithTexture(string subject, string link, Picture pictureUrl, string shareMessage) =>
        Platform?.FacebookShareWithTexture(subject, link, pictureUrl, shareMessage);

    public static void FacebookShareForMacOS(string shareMessage, string shareLink) => Platform?.FacebookShareForMacOS(shareMessage, shareLink);

    public static void FacebookShareForMacOS(string subject, string link, string picture, string shareMessage, string redirectLink) =>
        Platform?.FacebookShareForMacOS(subject, link, picture, shareMessage, redirectLink);

    /// <param name="completionHandler">A fault, else the answer; null: there is none.</param>
    public static void FacebookGraphRequest(
        string path, HTTPMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler) =>
        Platform?.FacebookGraphRequest(path, httpMethod, parameters, completionHandler);

    public static void FacebookGraphRequest(string path, HTTPMethod httpMethod, Action<string, object?>? completionHandler) =>
        Platform?.FacebookGraphRequest(path, httpMethod, completionHandler);

    public static void FacebookGraphRequest(string path, Action<string, object?>? completionHandler) =>
        Platform?.FacebookGraphRequest(path, completionHandler);

    public static void FacebookAppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents, Action<string, object?>? completionHandler) =>
        Platform?.FacebookAppRequest(message, to, data, title, excludeIds, maxRecipents, completionHandler);

    public static string FacebookUserId() => Platform?.FacebookUserId() ?? "";

    public static string FacebookAccessToken() => Platform?.FacebookAccessToken() ?? "";

    public static bool IsFacebookLoggedIn() => Platform?.IsFacebookLoggedIn() ?? false;

    public static bool IsFacebookInitialized() => Platform?.IsFacebookInitialized() ?? false;

    public static bool CanUserTweet() => Platform?.CanUserTweet() ?? false;

    public static void Tweet(string status) => Platform?.Tweet(status);

    public static void Tweet(string status, string pathToImage) => Platform?.Tweet(status, pathToImage);

    public static void Tweet(string status, string pathToImage, string link) => Platform?.Tweet(status, pathToImage, link);

    public static void TweetWithTexture(string status, Picture texture, string link) =>
        Platform?.TweetWithTexture(status, texture, link);

    public static void TweetWithUrlGraphic(string status, string urlToImage, string link) =>
        Platform?.TweetWithUrlGraphic(status, urlToImage, link);

    public static void TwitterFollow(string twitterUser) => Platform?.TwitterFollow(twitterUser);

    public static void CheckTwitterFollow(string twitterUser) => Platform?.CheckTwitterFollow(twitterUser);
}
