namespace Kerbline.Plugins.Outside;

/// <summary>
/// Texts that programs beside the game send to an object by name. Only methods that carry <see cref="CallableAttribute"/> hear them, and
/// only of objects in this list. They arrive on the main thread, in order; without a receiver they are dropped.
/// </summary>
public static class ForeignMessages
{
    /// <summary>Names of receiving objects. A new one is a line here.</summary>
    public static IReadOnlyList<string> Receivers { get; } = Array.AsReadOnly(
    [
        "AppLovinProvider", // onAppLovinEventReceived
        "AdBuddizListener", // failToLoadAd
        "AndroidVungleProvider", // from AdWasDisplayed to VideoPlaybackEnd
        "FANProvider", // VideoDidLoad, VideoDidFail, VideoDidClick, VideoWillLogImpression, VideoDidComplete, VideoDidClose
        "PMTagsManager", // TagLoadDidSucceed, LoadTagDidFail, TagDisplayDidSuccedd
        "PMWKTagsManager", // TagLoadDidSucceed, LoadTagDidFail, TagDisplayDidSucceed
        "PMUAProvider",
        "AOBManager",
        "CrossPromoAdsManager", // rewarded videos of our own promotion
        "CrossPromoInterstitialVideoAdsManager", // its videos between other things
        "PMConsentManager", // UserChooseConsent, ConsentClose, LoadConsentFail
        "FBNotificationObserver",
        "PushNotificationsAmazon", // registration, and messages of the makers
        "AndroidUtilitiesManager", // onPopupButtonPressed, onPromptCanceled and their like
        "AndroidPauseCollector", // CollectPause
        "ClientIdeMessage", // the channel's present bridge
        "AndroidObject" // its older one: AdAndroidMessage
    ]);

    /// <summary>From any thread.</summary>
    public static void Send(string objectName, string method, object? argument = null) => MainThread.Post(() =>
    {
        if (!Receivers.Contains(objectName))
            Log.Error($"'{objectName}' takes no messages from outside.");
        else if (World.FindNamed(objectName) is { } receiver)
            receiver.Send(method, argument);
    });
}
