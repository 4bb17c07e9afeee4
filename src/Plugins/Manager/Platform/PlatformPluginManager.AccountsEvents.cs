using Velmorin.Hosting;

namespace PM;

// Accounts, ranks, saved games and social networks.
public abstract partial class PlatformPluginManager
{
    public event AdAction? LoginInGCSuccessfullEvent;

    public virtual void OnLoginInGCSuccessfull() => EachHandler.Call(LoginInGCSuccessfullEvent, handler => handler());

    public event AdAction? LoginInGCFailEvent;

    public virtual void OnLoginInGCFail() => EachHandler.Call(LoginInGCFailEvent, handler => handler());

    public event AdAction? LoggedOutGCEvent;

    public virtual void OnLoggedOutGC() => EachHandler.Call(LoggedOutGCEvent, handler => handler());

    public event AdActionString? GetWorldRankSucesfullEvent;

    public virtual void OnGetWorldRankSucesfull(string score) =>
        EachHandler.Call(GetWorldRankSucesfullEvent, handler => handler(score));

    public event AdActionDoubleString? GetWorldRankWithLeaderboardKeyEvent;

    public virtual void OnGetWorldRankSucesfull(string score, string leaderboard) =>
        EachHandler.Call(GetWorldRankWithLeaderboardKeyEvent, handler => handler(score, leaderboard));

    public event AdAction? GetWorldRankFailEvent;

    public virtual void OnGetWorldRankFail() => EachHandler.Call(GetWorldRankFailEvent, handler => handler());

    public event AdActionString? GetBestRankSuccessEvent;

    public virtual void OnGetBestRankSuccess(string score) =>
        EachHandler.Call(GetBestRankSuccessEvent, handler => handler(score));

    public event AdActionDoubleString? GetBestRankWithLeaderboardEvent;

    public virtual void OnGetBestRankSuccess(string score, string leaderboard) =>
        EachHandler.Call(GetBestRankWithLeaderboardEvent, handler => handler(score, leaderboard));

    public event AdAction? GetBestRankFailEvent;

    public virtual void OnGetBestRankFail() => EachHandler.Call(GetBestRankFailEvent, handler => handler());

    public event AdActionInt? CheckCloudSuccessEvent;

    public virtual void OnCheckCloudSuccess(int listCount) =>
        EachHandler.Call(CheckCloudSuccessEvent, handler => handler(listCount));

    public event AdAction? CheckCloudFailEvent;

    public virtual void OnCheckCloudFail() => EachHandler.Call(CheckCloudFailEvent, handler => handler());

    public event AdAction<byte[]>? LoadCloudSuccessEvent;

    public virtual void OnLoadCloudSuccess(byte[] data) => EachHandler.Call(LoadCloudSuccessEvent, handler => handler(data));

    public event AdAction? LoadCloudFailEvent;

    public virtual void OnLoadCloudFail() => EachHandler.Call(LoadCloudFailEvent, handler => handler());

    public event AdAction? SaveCloudSuccessEvent;

    public virtual void OnSaveCloudSuccess() => EachHandler.Call(SaveCloudSuccessEvent, handler => handler());

    public event AdAction? SaveCloudFailEvent;

    public virtual void OnSaveCloudFail() => EachHandler.Call(SaveCloudFailEvent, handler => handler());

    public event AdAction? DeleteCloudSuccessEvent;

    public virtual void OnDeleteCloudSuccess() => EachHandler.Call(DeleteCloudSuccessEvent, handler => handler());

    public event AdAction? DeleteCloudFailEvent;

    public virtual void OnDeleteCloudFail() => EachHandler.Call(DeleteCloudFailEvent, handler => handler());

    public event AdActionString? SelectCloudSuccessEvent;

    public virtual void OnSelectCloudSuccess(string fileName) =>
        EachHandler.Call(SelectCloudSuccessEvent, handler => handler(fileName));

    public event AdAction? SelectCloudFailEvent;

    public virtual void OnSelectCloudFail() => EachHandler.Call(SelectCloudFailEvent, handler => handler());

    public event AdActionString? TwitterFollowFailEvent;

    public virtual void OnTwitterFollowFail(string twitterUser) =>
        EachHandler.Call(TwitterFollowFailEvent, handler => handler(twitterUser));

    public event AdActionString? TwitterFollowSuccessEvent;

    public virtual void OnTwitterFollowSuccess(string twitterUser) =>
        EachHandler.Call(TwitterFollowSuccessEvent, handler => handler(twitterUser));

    public event AdActionString? TwitterCheckFollowFailEvent;

    public virtual void OnTwitterCheckFollowFail(string twitterUser) =>
        EachHandler.Call(TwitterCheckFollowFailEvent, handler => handler(twitterUser));

    public event AdAction<string, bool>? TwitterCheckFollowSuccessEvent;

    public virtual void OnTwitterCheckFollowSuccess(string twitterUser, bool isFollowing) =>
        EachHandler.Call(TwitterCheckFollowSuccessEvent, handler => handler(twitterUser, isFollowing));
}
