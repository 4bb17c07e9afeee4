using Kerbline.Engine.Drawing;

namespace Velmorin.Plugins.Social;

/// <summary>An account in a network of friends. Every answer comes as an event or to the handler, never inside the call.</summary>
public interface IFacebook
{
    bool IsInitialized { get; }

    bool IsAvailable { get; }

    void Initialize();

    void Deinitialize();

    bool IsLoggedIn();

    /// <summary>Empty: nobody is signed in.</summary>
    string GetUserId();

    /// <summary>Asks friends to come along.</summary>
    /// <param name="message">What they read.</param>
    /// <param name="to">Ids; empty: the player chooses.</param>
    /// <param name="data">Comes back when they accept.</param>
    /// <param name="title">Above the choice.</param>
    /// <param name="excludeIds">Not offered.</param>
    /// <param name="maxRecipents">How many at most; 0: any number.</param>
    /// <param name="completionHandler">A fault, else the answer.</param>
    void AppRequest(
        string message, string[] to, string data, string title, string[] excludeIds, int maxRecipents, Action<string, object?>? completionHandler);

    void Login();

    void Logout();

    void Invite(string subject, string inviteMessage, string inviteLink);

    void Invite(string subject, string inviteMessage, string inviteLink, IReadOnlyList<string> toFacebookUsers);

    /// <param name="path">What is asked for, such as "/me?fields=first_name".</param>
    /// <param name="httpMethod">Whether something is read or written.</param>
    /// <param name="parameters">Further values.</param>
    /// <param name="completionHandler">A fault, else the answer as a map; null: there is none.</param>
    void GraphRequest(string path, HttpMethod httpMethod, IReadOnlyDictionary<string, object> parameters, Action<string, object?>? completionHandler);

    void GraphRequest(string path, HttpMethod httpMethod, Action<string, object?>? completionHandler);

    void GraphRequest(string path, Action<string, object?>? completionHandler);

    void Share(string subject, string link, string pictureUrl, string shareMessage);

    void ShareWithTexture(string subject, string link, Picture picture, string shareMessage);

    /// <summary>The page of the game.</summary>
    void Like();

    event Action? Initialized;

    event Action<FacebookLoginResult>? LoginSuccess;

    event Action? LoginFail;

    event Action? LogoutSuccess;

    event Action? InviteSuccess;

    event Action? InviteFail;

    event Action? AppRequestSuccess;

    event Action? AppRequestFail;
}

public enum HttpMethod
{
    Get = 0,
    Post = 1,
}

public sealed record FacebookLoginResult(FacebookAccessToken accessToken);

/// <summary>Lets the game speak for the player for a while.</summary>
/// <param name="tokenString">The proof itself.</param>
/// <param name="userId">Who he is there.</param>
/// <param name="expirationTime">Until when it counts.</param>
/// <param name="permissions">What he has agreed to.</param>
public sealed record FacebookAccessToken(string tokenString, string userId, DateTime expirationTime, IReadOnlyList<string> permissions);
