namespace Velmorin.Plugins.Social;

/// <summary>Short public messages, and whom the player follows there.</summary>
public interface ITwitter
{
    event Action<string>? FollowSuccess;

    event Action<string>? FollowFail;

    /// <summary>Whom, and whether he follows.</summary>
    event Action<string, bool>? FollowCheckSuccess;

    event Action<string>? FollowCheckFail;

    void Initialize();

    void Deinitialize();

    bool CanTweet();

    void Tweet(string status);

    void Tweet(string status, string pathToImage);

    void Tweet(string status, string pathToImage, string link);

    void TweetWithImageUrl(string status, string urlToImage, string link);

    /// <summary>One of the two is told, once; the next call takes the place of this one.</summary>
    void Follow(string twitterUser, Action<string>? followSuccess, Action<string>? followFail);

    /// <summary>Like <see cref="Follow"/>.</summary>
    void CheckTwitterFollow(string twitterUser, Action<string, bool>? checkSuccessCallback, Action<string>? checkFailCallback);
}
