using Velmorin.Hosting;
using Velmorin.Plugins.Social;

namespace PM.CoreModule;

/// <summary>Short messages and following, as the framework sees them. What the platform tells everybody also answers whoever has asked last.</summary>
public sealed class Twitter : ITwitter
{
    private Action<string>? lastFollowSuccessCallback, lastFollowFailCallback, lastFollowCheckFailCallback;
    private Action<string, bool>? lastFollowCheckSuccessCallback;
    private bool isInitialized;

    public event Action<string>? FollowSuccess;

    public event Action<string>? FollowFail;

    public event Action<string, bool>? FollowCheckSuccess;

    public event Action<string>? FollowCheckFail;

    public void Initialize()
    {
        if (isInitialized)
            return;

        isInitialized = true;
        PluginManager.TwitterFollowSuccessEvent += OnFollow;
        PluginManager.TwitterFollowFailEvent += OnFollowFail;
        PluginManager.TwitterCheckFollowSuccessEvent += OnCheck;
        PluginManager.TwitterCheckFollowFailEvent += OnCheckFail;
    }

    public void Deinitialize()
    {
        if (!isInitialized)
            return;

        isInitialized = false;
        PluginManager.TwitterFollowSuccessEvent -= OnFollow;
        PluginManager.TwitterFollowFailEvent -= OnFollowFail;
        PluginManager.TwitterCheckFollowSuccessEvent -= OnCheck;
        PluginManager.TwitterCheckFollowFailEvent -= OnCheckFail;
    }

    public bool CanTweet() => PluginManager.CanUserTweet();

    public void Tweet(string status) => PluginManager.Tweet(status);

    public void Tweet(string status, string pathToImage) => PluginManager.Tweet(status, pathToImage);

    public void Tweet(string status, string pathToImage, string link) => PluginManager.Tweet(status, pathToImage, link);

    public void TweetWithImageUrl(string status, string urlToImage, string link) => PluginManager.TweetWithUrlGraphic(status, urlToImage, link);

    public void Follow(string twitterUser, Action<string>? followSuccess, Action<string>? followFail)
    {
        (lastFollowSuccessCallback, lastFollowFailCallback) = (followSuccess, followFail);
        PluginManager.TwitterFollow(twitterUser);
    }

    public void CheckTwitterFollow(string twitterUser, Action<string, bool>? checkSuccessCallback, Action<string>? checkFailCallback)
    {
        (lastFollowCheckSuccessCallback, lastFollowCheckFailCallback) = (checkSuccessCallback, checkFailCallback);
        PluginManager.CheckTwitterFollow(twitterUser);
    }

    private void OnFollow(string user)
    {
        Take(ref lastFollowSuccessCallback, ref lastFollowFailCallback)?.Invoke(user);
        EachHandler.Call(FollowSuccess, user);
    }

    private void OnFollowFail(string user)
    {
        Take(ref lastFollowFailCallback, ref lastFollowSuccessCallback)?.Invoke(user);
        EachHandler.Call(FollowFail, user);
    }

    private void OnCheck(string user, bool isFollowing)
    {
        Take(ref lastFollowCheckSuccessCallback, ref lastFollowCheckFailCallback)?.Invoke(user, isFollowing);
        EachHandler.Call(FollowCheckSuccess, handler => handler(user, isFollowing));
    }

    private void OnCheckFail(string user)
    {
        Take(ref lastFollowCheckFailCallback, ref lastFollowCheckSuccessCallback)?.Invoke(user);
        EachHandler.Call(FollowCheckFail, user);
    }

    /// <summary>An answer may ask again at once, so both are forgotten before. Without a callback for it the other one goes on waiting.</summary>
    private static T? Take<T, TOther>(ref T? callback, ref TOther? other) where T : class where TOther : class
    {
        var taken = callback;
        if (taken != null)
            (callback, other) = (null, null);

        return taken;
    }
}
