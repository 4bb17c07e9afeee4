using Kerbline.Engine.Drawing;
using Velmorin.Hosting;
using Velmorin.Plugins.Social;

namespace PM.CoreModule;

/// <summary>The account in a network of friends, as the framework sees it.</summary>
public sealed class Facebook : IFacebook
{
    private bool isInitializedInternal, isInitializing;

    public event Action? Initialized;

    public event Action<FacebookLoginResult>? LoginSuccess;

    public event Action? LoginFail;

    public event Action? LogoutSuccess;

    public event Action? InviteSuccess;

    public event Action? InviteFail;

    public event Action? AppRequestSuccess;

    public event Action? AppRequestFail;

    public bool IsInitialized => PluginManager.IsFacebookInitialized();

    public bool IsAvailable => true;

    public void Initialize()
    {
        if (isInitializedInternal || isInitializing)
            return;

        isInitializedInternal = isInitializing = true;
        PluginManager.FacebookIsInitializedEvent += OnInitialized;
        PluginManager.FacebookLoginCompletedEvent += OnLogin;
        PluginManager.FacebookLoginFailEvent += OnLoginFail;
        PluginManager.FacebookInviteCompletedEvent += OnInvite;
        PluginManager.FacebookInviteFailEvent += OnInviteFail;
        PluginManager.FacebookAppRequestCompletedEvent += OnAppRequest;
        PluginManager.FacebookAppRequestFailEvent += OnAppRequestFail;
    }

    public void Deinitialize()
    {
        if (!isInitializedInternal)
            return;

        isInitializedInternal = isInitializing = false;
        PluginManager.FacebookIsInitializedEvent -= OnInitialized;
        PluginManager.FacebookLoginCompletedEvent -= OnLogin;
        PluginManager.FacebookLoginFailEvent -= OnLoginFail;
        PluginManager.FacebookInviteCompletedEvent -= OnInvite;
        PluginManager.FacebookInviteFailEvent -= OnInviteFail;
        PluginManager.FacebookAppRequestCompletedEvent -= OnAppRequest;
        PluginManager.FacebookAppRequestFailEvent -= OnAppRequestFail;
    }

    public bool IsLoggedIn() => PluginManager.IsFacebookLoggedIn();

    public string GetUserId() => PluginManager.FacebookUserId();

    public void AppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents, Action<string, object?>? completionHandler) =>
        PluginManager.FacebookAppRequest(message, to, data, title, excludeIds, maxRecipents, completionHandler);

    public void Login() => PluginManager.FacebookLogin();

    public void Logout()
    {
        PluginManager.FacebookLogout();
        EachHandler.Call(LogoutSuccess);
    }

    public void Invite(string subject, string inviteMessage, string inviteLink) => PluginManager.FacebookInvite(subject, inviteMessage, inviteLink);

    public void Invite(string subject, string inviteMessage, string inviteLink, IReadOnlyList<string> toFacebookUsers) =>
        PluginManager.FacebookInvite(subject, inviteMessage, inviteLink, toFacebookUsers);

    public void GraphRequest(
        string path, HttpMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler) =>
        PluginManager.FacebookGraphRequest(path, (HTTPMethod)httpMethod, parameters, completionHandler);

    public void GraphRequest(string path, HttpMethod httpMethod, Action<string, object?>? completionHandler) =>
        PluginManager.FacebookGraphRequest(path, (HTTPMethod)httpMethod, completionHandler);

    public void GraphRequest(string path, Action<string, object?>? completionHandler) => PluginManager.FacebookGraphRequest(path, completionHandler);

    public void Share(string subject, string link, string pictureUrl, string shareMessage) =>
        PluginManager.FacebookShare(subject, link, pictureUrl, shareMessage);

    public void ShareWithTexture(string subject, string link, Picture picture, string shareMessage) =>
        PluginManager.FacebookShareWithTexture(subject, link, picture, shareMessage);

    public void Like() => PluginManager.FacebookLike();

    private void OnInitialized()
    {
        isInitializing = false;
        EachHandler.Call(Initialized);
    }

    private void OnLogin(PMFacebookInfo account)
    {
        const int days = 60; // as long as such a proof usually counts
        var until = Clock.Wall.GetUtcNow().UtcDateTime.AddDays(days);
        EachHandler.Call(LoginSuccess, new FacebookLoginResult(new FacebookAccessToken(PluginManager.FacebookAccessToken(), account.id, until, ["public_profile"])));
    }

    private void OnLoginFail() => EachHandler.Call(LoginFail);

    private void OnInvite() => EachHandler.Call(InviteSuccess);

    private void OnInviteFail() => EachHandler.Call(InviteFail);

    private void OnAppRequest() => EachHandler.Call(AppRequestSuccess);

    private void OnAppRequestFail() => EachHandler.Call(AppRequestFail);
}
