using System.Collections.ObjectModel;
using Kerbline.Engine.Drawing;

namespace PM;

// Sharing and social networks. What a platform does not offer is named in the log.
public abstract partial class PlatformPluginManager
{
    public virtual void OpenSharePanel(string[] items) => PMLogger.LogWarning("METHOD ShowSharePanel IS NOT IMPLEMENTED");

    public virtual void OpenSharePanel(string[] items, string mailTitle) =>
        PMLogger.LogWarning("METHOD ShowSharePanel IS NOT IMPLEMENTED");

    public virtual void OpenSharePanel(string[] items, Vector2 position) =>
        PMLogger.LogWarning("METHOD ShowSharePanel IS NOT IMPLEMENTED");

    public virtual void OpenSharePanel(string[] items, string mailTitle, Vector2 position) =>
        PMLogger.LogWarning("METHOD ShowSharePanel IS NOT IMPLEMENTED");

    public virtual void OpenSharePanel(string[] items, Picture tex, string mailTitle) =>
        PMLogger.LogWarning("METHOD ShowSharePanel IN NOT IMPLEMENTED");

    public virtual void OpenSharePanel(string message, Picture tex, string mailTitle) =>
        PMLogger.LogWarning("METHOD ShowSharePanel IN NOT IMPLEMENTED");

    public virtual void OpenShareWithGif(string[] items, string gifPath) =>
        PMLogger.LogWarning("METHOD OpenShareWithGif IS NOT IMPLEMENTED");

    public virtual void OpenShareWithGif(string[] items, string gifPath, Vector2 position) =>
        PMLogger.LogWarning("METHOD OpenShareWithGif IS NOT IMPLEMENTED");

    public virtual void FacebookLogin() => PMLogger.Log("FacebookLogin not implemented for this platform");

    public virtual void FacebookLogout() => PMLogger.Log("FacebookLogout not implemented for this platform");

    public virtual void FacebookLike() { }

    public virtual void FacebookLike(string fbPageUrl) { }

    /// <summary>The maker's page is the one that the configuration names.</summary>
    public virtual void FacebookLike(PMFBSite site) => FacebookLike();

    public virtual void FacebookInvite(string subject, string inviteMessage, string inviteLink) =>
        PMLogger.Log("FacebookInvite not implemented for this platform");

    public virtual void FacebookInvite(
        string subject,
        string inviteMessage,
        string inviteLink,
        IReadOnlyList<string> toFBUsers) =>
        PMLogger.Log("FacebookInvite not implemented for this platform");

    public virtual void FacebookShare(string subject, string link, string picture, string shareMessage) =>
        PMLogger.Log("FacebookShare not implemented for this platform");

    public virtual void FacebookShareWithTexture(string subject, string link, Picture pictureUrl, string shareMessage) =>
        PMLogger.Log("FacebookShareWithTexture not implemented for this platform");

    public virtual void FacebookShareForMacOS(string shareMessage, string shareLink) =>
        PMLogger.Log("FacebookShare not implemented for this platform");

    public virtual void FacebookShareForMacOS(string subject, string link, string picture, string shareMessage, string redirectLink) =>
        PMLogger.Log("FacebookShare not implemented for this platform");

    public virtual void FacebookGraphRequest(
        string path, HTTPMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler) =>
        PMLogger.Log("FacebookGraphRequest not implemented for this platform");

    public void FacebookGraphRequest(string path, HTTPMethod httpMethod, Action<string, object?>? completionHandler) =>
        FacebookGraphRequest(path, httpMethod, ReadOnlyDictionary<string, object>.Empty, completionHandler);

    public void FacebookGraphRequest(string path, Action<string, object?>? completionHandler) =>
        FacebookGraphRequest(path, HTTPMethod.GET, completionHandler);

    public virtual void FacebookAppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents, Action<string, object?>? completionHandler)
    {
    }

    public virtual string FacebookUserId() => "";

    public virtual string FacebookAccessToken() => Missing("FacebookAccessToken not implemented for this platform", "");

    public virtual bool IsFacebookLoggedIn() => false;

    public virtual bool IsFacebookInitialized() => false;

    public virtual bool CanUserTweet() => Missing("METHOD CanUserTweet IS NOT IMPLEMENTED", false);

    public virtual void Tweet(string status) => PMLogger.LogWarning("METHOD Tweet IS NOT IMPLEMENTED");

    public virtual void Tweet(string status, string pathToImage) => PMLogger.LogWarning("METHOD Tweet IS NOT IMPLEMENTED");

    public virtual void Tweet(string status, string pathToImage, string link) =>
        PMLogger.LogWarning("METHOD Tweet IS NOT IMPLEMENTED");

    public virtual void TweetWithTexture(string status, Picture texture, string link) =>
        PMLogger.LogWarning("METHOD TweetWithTexture IS NOT IMPLEMENTED");

    public virtual void TweetWithUrlGraphic(string status, string urlToImage, string link) =>
        PMLogger.LogWarning("METHOD TweetWithUrlGraphic IS NOT IMPLEMENTED");

    public virtual void TwitterFollow(string twitterUser) => PMLogger.LogWarning("METHOD TwitterFollow IS NOT IMPLEMENTED");

    public virtual void CheckTwitterFollow(string twitterUser) =>
        PMLogger.LogWarning("METHOD CheckTwitterFollow IS NOT IMPLEMENTED");
}
