using Kerbline.Engine.Drawing;

namespace PM;

// The events that every platform manager has. They are those of PluginManagerEvents; a new one need not stand here.
public partial interface IPlatformPluginManager
{
    static abstract event PMAction?
        PluginManagerIsReadyEvent, BackFromBackgroundEvent, RefreshConfigSuccessEvent, RefreshConfigFailEvent, EndOfAdEvent,
        AdFailEvent, InterstitialWillShowEvent, FailWhileWathchingVideoEvent, VideoWatchingCancelledEvent,
        FailWhileShowingOfferWallEvent, FailToGetOfferWallPointsEvent, DisableAllTouchesEvent, EnableAllTouchesEvent,
        LoginInGCSuccessfullEvent, LoginInGCFailEvent, LoggedOutGC, GetWorldRankFailEvent, GetBestRankFailEvent,
        CheckCloudFailEvent, LoadCloudFailEvent, SaveCloudSuccessEvent, SaveCloudFailEvent, SelectCloudFailEvent,
        InitInappsSuccessfullEvent, InitInappsFailEvent, RestoreInappsSuccessfullEvent, RestoreInappsFailEvent,
        StoreFailToOpenEvent, ThumbnailLoadErrorEvent, LaunchAfterRemoteNotificationEvent, RateThisAppSuccessEvent,
        RateThisAppFailEvent, RateThisAppWasOpenEvent;

    static abstract event PMActionString?
        StartWithShortcutItemEvent, InterstitialRequestedEvent, InterstitialAvailableEvent, InterstitialDisplayedEvent,
        InterstitialClickedEvent, VideoRequestedEvent, VideoAvailableEvent, VideoDisplayedEvent, VideoClickedEvent,
        GetWorldRankSucesfullEvent, GetBestRankSuccessEvent, SelectCloudSuccessEvent, PurchaseInappFailEvent, StoreIsOpenEvent,
        StoreWasClosedEvent;

    static abstract event PMActionStrings? CheckAppsInstalledEvent;

    static abstract event PMActionInt?
        VideoWatchedWithSuccessEvent, EarnPointsByOfferWallEvent, GetAllOfferWallPointsEvent, CheckCloudSuccessEvent;

    static abstract event PMAction<int, string>? GetOfferWallPointsEvent;

    static abstract event PMAction<int, int>? InteractiveIconWasShownEvent, InteractiveIconWasHiddenEvent;

    static abstract event PMAction<string, string>? GetWorldRankWithLeaderboardKeyEvent, GetBestRankWithLeaderboardEvent;

    static abstract event PMAction<byte[]>? LoadCloudSuccessEvent;

    static abstract event PMAction<string, bool>? PurchaseInappSucesfullEvent;

    static abstract event PMAction<string>? ThumbnailReadyAtFilePathEvent;

    static abstract event PMAction<Picture>? ThumbnailLoadSuccessEvent;

    static abstract event PMAction<IReadOnlyDictionary<string, object>>? LaunchAfterLocalNotificationEvent;

    static abstract event PMAction<IReadOnlyDictionary<string, string>>? LaunchAfterRemoteNotificationWithParamsEvent;

    static abstract event AdAction?
        PluginManagerMakePauseEvent, PopupCancelledEvent, PromptCancelledEvent, UpdatePopupFinnishedEvent,
        LaunchAfterFBNotificationEvent;

    static abstract event AdActionString?
        TwitterFollowFailEvent, TwitterFollowSuccessEvent, TwitterCheckFollowFailEvent, FailToGetRewardEvent,
        PopupButtonClickEvent, PromptWithOneFieldFinishedEvent;

    static abstract event AdAction<string, bool>? TwitterCheckFollowSuccessEvent;

    static abstract event AdAction<string, int>? GetRewardSuccessEvent;

    static abstract event AdActionDoubleString? PromptWithTwoFieldFinishedEvent, ReceivePushEvent;

    static abstract event AdActionTripleString? ReceivePushWithParamsEvent;
}
