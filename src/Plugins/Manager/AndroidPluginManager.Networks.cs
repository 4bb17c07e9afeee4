using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;

namespace PM;

// Accounts in social networks. The game has none; in the trial somebody plays their part, as the trial rules say.
public sealed partial class AndroidPluginManager
{
    private const string followsKey = "TRIAL_FOLLOWS", noAnswer = "The network did not answer.";

    private static AndroidTwitterProvider? Twitter => PMProvidersManager.instance?.GetProviders().GetValueOrDefault(AndroidTwitterProvider.Tag) as AndroidTwitterProvider;

    public override bool IsFacebookInitialized() => FriendsAccount.Exists;

    public override bool IsFacebookLoggedIn() => FriendsAccount.IsSignedIn;

    public override string FacebookUserId() => FriendsAccount.IsSignedIn ? FriendsAccount.Owner.id : "";

    public override string FacebookAccessToken() => FriendsAccount.IsSignedIn ? "trial" : "";

    public override void FacebookLogin() => TrialRules.Ask(isDone =>
    {
        if (!isDone)
        {
            PluginManager.OnFacebookLoginFail();
            return;
        }

        FriendsAccount.IsSignedIn = true;
        PluginManager.OnFacebookLoginCompleted(FriendsAccount.Owner);
    });

    public override void FacebookLogout()
    {
        if (!FriendsAccount.IsSignedIn)
            return;

        FriendsAccount.IsSignedIn = false;
        AtFrameEnd(PluginManager.OnFacebookLogout);
    }

    public override void FacebookLike() => FacebookLike(GetParameter("PM_FB_SITE_TO_LIKE"));

    /// <summary>Whoever has not signed in is asked to do that first.</summary>
    public override void FacebookLike(string fbPageUrl)
    {
        if (!FriendsAccount.Exists)
            return;

        FriendsAccount.Do("like", ("page", fbPageUrl));
        if (!FriendsAccount.IsSignedIn)
            FacebookLogin();
    }

    public override void FacebookInvite(string subject, string inviteMessage, string inviteLink) => FacebookInvite(subject, inviteMessage, inviteLink, []);

    public override void FacebookInvite(string subject, string inviteMessage, string inviteLink, IReadOnlyList<string> toFBUsers) => TrialRules.Ask(isDone =>
    {
        if (!isDone || !FriendsAccount.IsSignedIn)
        {
            PluginManager.OnFacebookInviteFail();
            return;
        }

        FriendsAccount.Do("invite", ("subject", subject), ("message", inviteMessage), ("link", inviteLink), ("to", string.Join(',', toFBUsers)));
        PluginManager.OnFacebookInviteCompleted();
    });

    public override void FacebookAppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents,
        Action<string, object?>? completionHandler) => TrialRules.Ask(isDone =>
    {
        if (!isDone || !FriendsAccount.IsSignedIn)
        {
            completionHandler?.Invoke(noAnswer, null);
            PluginManager.OnFacebookAppRequestFail();
            return;
        }

        string[] asked = [.. to.Except(excludeIds).Take(maxRecipents > 0 ? maxRecipents : int.MaxValue)];
        FriendsAccount.Do("request", ("title", title), ("message", message), ("data", data), ("to", string.Join(',', asked)));
        completionHandler?.Invoke("", new Dictionary<string, object> { ["to"] = asked });
        PluginManager.OnFacebookAppRequestCompleted();
    });

    public override void FacebookGraphRequest(
        string path, HTTPMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler) => TrialRules.Ask(isDone =>
    {
        var answer = isDone && FriendsAccount.IsSignedIn && httpMethod == HTTPMethod.GET ? FriendsAccount.Read(path) : null;
        completionHandler?.Invoke(answer == null ? noAnswer : "", answer);
    });

    /// <summary>The player takes it himself: nobody can see what he does with it.</summary>
    public override void FacebookShare(string subject, string link, string picture, string shareMessage) => Share(subject, link, null, shareMessage);

    public override void FacebookShareWithTexture(string subject, string link, Picture pictureUrl, string shareMessage) =>
        Share(subject, link, pictureUrl, shareMessage);

    public override bool CanUserTweet() => Twitter?.CanUserTweet() ?? false;

    public override void Tweet(string status) => Twitter?.Tweet(status);

    public override void Tweet(string status, string pathToImage) => Twitter?.Tweet(status, pathToImage);

    public override void Tweet(string status, string pathToImage, string link) => Twitter?.Tweet(status, pathToImage, link);

    public override void TweetWithUrlGraphic(string status, string urlToImage, string link) => Twitter?.TweetWithUrlGraphic(status, urlToImage, link);

    public override void TwitterFollow(string twitterUser) => TrialRules.Ask(isDone =>
    {
        if (!isDone)
        {
            OnTwitterFollowFail(twitterUser);
            return;
        }

        Prefs.Set(followsKey, 1);
        OnTwitterFollowSuccess(twitterUser);
    });

    public override void CheckTwitterFollow(string twitterUser) => TrialRules.Ask(isDone =>
    {
        if (isDone)
            OnTwitterCheckFollowSuccess(twitterUser, Prefs.GetInt(followsKey) == 1);
        else
            OnTwitterCheckFollowFail(twitterUser);
    });

    private void Share(string subject, string link, Picture? picture, string shareMessage)
    {
        OutsideDevice.Share(link == "" ? shareMessage : $"{shareMessage}\n{link}", subject, picture);
        AtFrameEnd(PluginManager.OnFacebookShareCompleted);
    }
}
