namespace PM;

// Accounts, ranks, saved games and social networks.
public abstract partial class PluginManagerEvents
{
    public static event PMAction? LoginInGCSuccessfullEvent { add => Add(value); remove => Remove(value); }

    public static void OnLoginInGCSuccessfull() => Tell<PMAction>(nameof(LoginInGCSuccessfullEvent), handler => handler());

    public static event PMAction? LoginInGCFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnLoginInGCFail() => Tell<PMAction>(nameof(LoginInGCFailEvent), handler => handler());

    public static event PMAction? LoggedOutGC { add => Add(value); remove => Remove(value); }

    public static void OnLoggedOutGC() => Tell<PMAction>(nameof(LoggedOutGC), handler => handler());

    public static event PMActionString? GetWorldRankSucesfullEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetWorldRankSucesfull(string score) =>
        Tell<PMActionString>(nameof(GetWorldRankSucesfullEvent), handler => handler(score));

    public static event PMAction<string, string>? GetWorldRankWithLeaderboardKeyEvent
    {
        add => Add(value);
        remove => Remove(value);
    }

    public static void OnGetWorldRankSucesfull(string score, string leaderboard) =>
        Tell<PMAction<string, string>>(nameof(GetWorldRankWithLeaderboardKeyEvent), handler => handler(score, leaderboard));

    public static event PMAction? GetWorldRankFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetWorldRankFail() => Tell<PMAction>(nameof(GetWorldRankFailEvent), handler => handler());

    public static event PMActionString? GetBestRankSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetBestRankSuccess(string score) =>
        Tell<PMActionString>(nameof(GetBestRankSuccessEvent), handler => handler(score));

    public static event PMAction<string, string>? GetBestRankWithLeaderboardEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetBestRankSuccess(string score, string leaderboard) =>
        Tell<PMAction<string, string>>(nameof(GetBestRankWithLeaderboardEvent), handler => handler(score, leaderboard));

    public static event PMAction? GetBestRankFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnGetBestRankFail() => Tell<PMAction>(nameof(GetBestRankFailEvent), handler => handler());

    public static event PMActionInt? CheckCloudSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnCheckCloudSuccess(int listCount) =>
        Tell<PMActionInt>(nameof(CheckCloudSuccessEvent), handler => handler(listCount));

    public static event PMAction? CheckCloudFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnCheckCloudFail() => Tell<PMAction>(nameof(CheckCloudFailEvent), handler => handler());

    public static event PMAction<byte[]>? LoadCloudSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnLoadCloudSuccess(byte[] data) =>
        Tell<PMAction<byte[]>>(nameof(LoadCloudSuccessEvent), handler => handler(data));

    public static event PMAction? LoadCloudFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnLoadCloudFail() => Tell<PMAction>(nameof(LoadCloudFailEvent), handler => handler());

    public static event PMAction? SaveCloudSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnSaveCloudSuccess() => Tell<PMAction>(nameof(SaveCloudSuccessEvent), handler => handler());

    public static event PMAction? SaveCloudFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnSaveCloudFail() => Tell<PMAction>(nameof(SaveCloudFailEvent), handler => handler());

    public static event PMAction? DeleteCloudSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnDeleteCloudSuccess() => Tell<PMAction>(nameof(DeleteCloudSuccessEvent), handler => handler());

    public static event PMAction? DeleteCloudFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnDeleteCloudFail() => Tell<PMAction>(nameof(DeleteCloudFailEvent), handler => handler());

    public static event PMActionString? SelectCloudSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnSelectCloudSuccess(string fileName) =>
        Tell<PMActionString>(nameof(SelectCloudSuccessEvent), handler => handler(fileName));

    public static event PMAction? SelectCloudFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnSelectCloudFail() => Tell<PMAction>(nameof(SelectCloudFailEvent), handler => handler());

    public static event AdActionString? TwitterFollowFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnTwitterFollowFail(string twitterUser) =>
        Tell<AdActionString>(nameof(TwitterFollowFailEvent), handler => handler(twitterUser));

    public static event AdActionString? TwitterFollowSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnTwitterFollowSuccess(string twitterUser) =>
        Tell<AdActionString>(nameof(TwitterFollowSuccessEvent), handler => handler(twitterUser));

    public static event AdActionString? TwitterCheckFollowFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnTwitterCheckFollowFail(string twitterUser) =>
        Tell<AdActionString>(nameof(TwitterCheckFollowFailEvent), handler => handler(twitterUser));

    public static event AdAction<string, bool>? TwitterCheckFollowSuccessEvent { add => Add(value); remove => Remove(value); }

    public static void OnTwitterCheckFollowSuccess(string twitterUser, bool isFollowing) =>
        Tell<AdAction<string, bool>>(nameof(TwitterCheckFollowSuccessEvent), handler => handler(twitterUser, isFollowing));

    public static event PMAction? FacebookIsInitializedEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookIsInitialized() => Tell<PMAction>(nameof(FacebookIsInitializedEvent), handler => handler());

    public static event PMAction<PMFacebookInfo>? FacebookLoginCompletedEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookLoginCompleted(PMFacebookInfo info) =>
        Tell<PMAction<PMFacebookInfo>>(nameof(FacebookLoginCompletedEvent), handler => handler(info));

    public static event PMAction? FacebookLoginFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookLoginFail() => Tell<PMAction>(nameof(FacebookLoginFailEvent), handler => handler());

    public static event AdAction? FacebookLogoutEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookLogout() => Tell<AdAction>(nameof(FacebookLogoutEvent), handler => handler());

    public static event PMAction? FacebookInviteCompletedEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookInviteCompleted() => Tell<PMAction>(nameof(FacebookInviteCompletedEvent), handler => handler());

    public static event PMAction? FacebookInviteFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookInviteFail() => Tell<PMAction>(nameof(FacebookInviteFailEvent), handler => handler());

    public static event PMAction? FacebookShareCompletedEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookShareCompleted() => Tell<PMAction>(nameof(FacebookShareCompletedEvent), handler => handler());

    public static event PMAction? FacebookShareFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookShareFail() => Tell<PMAction>(nameof(FacebookShareFailEvent), handler => handler());

    public static event PMAction? FacebookAppRequestCompletedEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookAppRequestCompleted() =>
        Tell<PMAction>(nameof(FacebookAppRequestCompletedEvent), handler => handler());

    public static event PMAction? FacebookAppRequestFailEvent { add => Add(value); remove => Remove(value); }

    public static void OnFacebookAppRequestFail() => Tell<PMAction>(nameof(FacebookAppRequestFailEvent), handler => handler());

    public static event PMActionString? FacebookDeepLinkingEvent { add => Add(value); remove => Remove(value); }

    /// <summary>Kept for later when nobody listens.</summary>
    public static void OnFacebookDeepLinking(string payload)
    {
        if (handlers.Value.GetValueOrDefault(nameof(FacebookDeepLinkingEvent)) == null)
            FacebookDeepLinkingMessage = payload;
        else
            Tell<PMActionString>(nameof(FacebookDeepLinkingEvent), handler => handler(payload));
    }

    /// <summary>A payload that came while nobody listened. Reading takes it away.</summary>
    public static string FacebookDeepLinkingMessage
    {
        get
        {
            string message = deepLink.Value;
            deepLink.Value = "";
            return message;
        }
        set => deepLink.Value = value;
    }

    private static readonly PerRun<string> deepLink = new(() => "");
}
