using Kerbline.Engine.Drawing;

namespace PM;

public partial interface IPlatformPluginManager
{
    // Start, return and configuration.
    event AdAction? PluginManagerIsReadyEvent;

    event AdAction? BackFromBackgroundEvent;

    event AdAction? PluginManagerMakePauseEvent;

    event AdActionString? StartWithShortcutItemEvent;

    event AdActionStrings? CheckAppsInstalledEvent;

    event AdAction? RefreshConfigSuccessEvent;

    event AdAction? RefreshConfigFailEvent;

    // Adverts, videos, offer walls and icons. Texts are provider tags.
    event AdAction? EndOfAdEvent;

    event AdAction? AdFailEvent;

    event AdAction? InterstitialWillShowEvent;

    event PMActionString? InterstitialRequestedEvent;

    event PMActionString? InterstitialAvailableEvent;

    event AdActionString? InterstitialDisplayedEvent;

    event AdActionString? InterstitialClickedEvent;

    event PMActionString? VideoRequestedEvent;

    event PMActionString? VideoAvailableEvent;

    event AdActionString? VideoDisplayedEvent;

    event AdActionString? VideoClickedEvent;

    event AdActionInt? VideoWatchedWithSuccessEvent;

    event AdAction? FailWhileWathchingVideoEvent;

    event AdAction? VideoWatchingCancelledEvent;

    event AdAction? FailWhileShowingOfferWallEvent;

    event AdActionInt? EarnPointsByOfferWallEvent;

    event AdAction<int, string>? GetOfferWallPointsEvent;

    event AdActionInt? GetAllOfferWallPointsEvent;

    event AdAction? FailToGetOfferWallPointsEvent;

    event AdAction? DisableAllTouchesEvent;

    event AdAction? EnableAllTouchesEvent;

    event AdAction<int, int>? InteractiveIconWasShownEvent;

    event AdAction<int, int>? InteractiveIconWasHiddenEvent;

    // Accounts, ranks, saved games and social networks.
    event AdAction? LoginInGCSuccessfullEvent;

    event AdAction? LoginInGCFailEvent;

    event AdAction? LoggedOutGCEvent;

    event AdActionString? GetWorldRankSucesfullEvent;

    event AdActionDoubleString? GetWorldRankWithLeaderboardKeyEvent;

    event AdAction? GetWorldRankFailEvent;

    event AdActionString? GetBestRankSuccessEvent;

    event AdActionDoubleString? GetBestRankWithLeaderboardEvent;

    event AdAction? GetBestRankFailEvent;

    event AdActionInt? CheckCloudSuccessEvent;

    event AdAction? CheckCloudFailEvent;

    event AdAction<byte[]>? LoadCloudSuccessEvent;

    event AdAction? LoadCloudFailEvent;

    event AdAction? SaveCloudSuccessEvent;

    event AdAction? SaveCloudFailEvent;

    event AdActionString? SelectCloudSuccessEvent;

    event AdAction? SelectCloudFailEvent;

    event AdActionString? TwitterFollowFailEvent;

    event AdActionString? TwitterFollowSuccessEvent;

    event AdActionString? TwitterCheckFollowFailEvent;

    event AdAction<string, bool>? TwitterCheckFollowSuccessEvent;

    // Purchases, store pages and codes.
    event AdAction? InitInappsSuccessfullEvent;

    event AdAction? InitInappsFailEvent;

    event AdAction<string, bool>? PurchaseSucesfullEvent;

    event AdActionString? PurchaseFailEvent;

    event AdAction? RestoreInappsSuccessfullEvent;

    event AdAction? RestoreInappsFailEvent;

    event AdActionString? StoreIsOpenEvent;

    event AdActionString? StoreFailToOpenEvent;

    event AdActionString? StoreWasClosedEvent;

    event AdAction<string, int>? GetRewardSuccessEvent;

    event AdActionString? FailToGetRewardEvent;

    // Popups, prompts, pictures, ratings and messages.
    event AdActionString? PopupButtonClickEvent;

    event AdAction? PopupCancelledEvent;

    event AdActionString? PromptWithOneFieldFinishedEvent;

    event AdActionDoubleString? PromptWithTwoFieldFinishedEvent;

    event AdAction? PromptCancelledEvent;

    event AdActionString? ThumbnailReadyAtFilePathEvent;

    event AdAction? ThumbnailLoadErrorEvent;

    event AdAction<Picture>? ThumbnailLoadSuccessEvent;

    event AdAction? StartRecordingVideoEvent;

    event AdAction? StopRecordingVideoEvent;

    event AdAction? LaunchAfterFBNotificationEvent;

    event AdAction<IReadOnlyDictionary<string, object>>? LaunchAfterLocalNotificationEvent;

    event AdAction? LaunchAfterRemoteNotificationEvent;

    event AdAction<IReadOnlyDictionary<string, string>>? LaunchAfterRemoteNotificationWithParamsEvent;

    event AdActionDoubleString? ReceivePushEvent;

    event AdActionTripleString? ReceivePushWithParamsEvent;

    event AdAction? RateThisAppSuccessEvent;

    event AdAction? RateThisAppFailEvent;

    event AdAction? RateThisAppWasOpenEvent;
}
