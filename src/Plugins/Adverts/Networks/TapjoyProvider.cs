using PM;
using Velmorin.Hosting;

/// <summary>
/// Tapjoy, without its program: it takes part in sequences, never has anything, and says so. What that program would tell has its
/// handlers; they begin with "Handle".
/// </summary>
public sealed class TapjoyProvider : AdvertProvider, IAdsProvider, IVideoAds, ICachedInterstitial, IManyPlacementsVideo, IVideoTracking,
    IInterstitialTracking, ITouchesDisablingPossible, IOfferWallProvider, IConsent
{
    private const float relaunchTime = 2, shortestVideo = 1; // seconds

    private bool isInitialized;
    private bool whileCacheVideo, whileCachingInterstitial;
    private bool enableSecondVideoPlacement;
    private bool isVideoDisplayed;
    private double videoStartTime;
    private bool shouldCheckForMissingEvent, eventForEndOfAdReceived;

    public event AdAction? EndOfOfferWallEvent;

    public event AdAction? OfferwallDisplayEvent;

    public event AdAction? FailWhileOfferWallEvent;

    public event AdActionInt? EarnOfferWallRewardEvent;

    public event AdAction<int, string>? GetOfferWallPointsEvent;

    public event AdAction? FailToGetOfferWallPointsEvent;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    /// <summary>A second place for videos; the configuration can only switch it on.</summary>
    public bool HasSecondPlacement => enableSecondVideoPlacement;

    protected override string Code => "TJ";

    private static bool IsAllowed => ConsentManager.instance?.HasConsent(ConsentType.advertisements) == true;

    /// <summary>The first time it asks for one; that request is never answered.</summary>
    public bool ShowAd(string variant)
    {
        CacheInterstitial(variant);
        return false;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (!isInitialized || !IsAllowed || whileCachingInterstitial)
            return;

        whileCachingInterstitial = true;
        OnGetInterstitialRequestEvent(variant);
    }

    public bool IsInterstitialCached() => false;

    public bool IsVideoAvailable() => false;

    public bool AreAllPlacementCached() => false;

    public void CacheVideo(string variant)
    {
        if (!isInitialized || !IsAllowed)
            OnVideoCachedFailEvent();
        else if (!whileCacheVideo)
            Request(variant);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (isInitialized)
            Request(variant);

        AtFrameEnd(OnFailWhileWathchingVideo);
    }

    public void ShowOfferWall() => AtFrameEnd(() => Tell(FailWhileOfferWallEvent));

    public void GetOfferWallPoints() => AtFrameEnd(() => Tell(FailToGetOfferWallPointsEvent));

    /// <summary>Nothing is sent.</summary>
    public void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null)
    {
        if (isInitialized)
            PMLogger.Log($"Tapjoy LogEvent {eventName}");
    }

    public void HandleVideoAdStarted() =>
        (isVideoDisplayed, shouldCheckForMissingEvent, videoStartTime) = (true, true, Clock.RealNow);

    public void HandleVideoAdFailed(string message)
    {
        isVideoDisplayed = false;
        OnFailWhileWathchingVideo();
    }

    public void HandleVideoAdCompleted()
    {
        eventForEndOfAdReceived = shouldCheckForMissingEvent;
        HandleViewClosed();
    }

    /// <summary>Nobody sees a video in less than a second.</summary>
    public void HandleViewClosed()
    {
        if (!isVideoDisplayed)
            return;

        isVideoDisplayed = false;
        if (Clock.RealNow - videoStartTime < shortestVideo)
            OnFailWhileWathchingVideo();
        else
            OnVideoWatchedWithSuccess(1);
    }

    public void HandleTapPointsEarned(string currency, int points) => OnVideoClickEvent();

    public void HandleGetTapPointsSucceeded(string currency, int points) => Tell(EarnOfferWallRewardEvent, points);

    protected override void Initialize(string?[] ids)
    {
        if (!HasConsent)
            return;

        new SceneObject("TapjoySarnel", Transform);
        PlatformPluginManager.ConfigurationWasChangedEvent += () =>
            enableSecondVideoPlacement |= PluginManager.GetRemoteParameter("PM_TJ_2ND_VIDEO_PLACEMENT") == "TRUE";
        isInitialized = true;
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (!paused)
            RunTask(FailAfterRelaunch());
    }

    /// <summary>A video that had begun and whose end nobody told was left.</summary>
    private IEnumerator<Wait> FailAfterRelaunch()
    {
        yield return Wait.RealSeconds(relaunchTime);
        bool isMissing = shouldCheckForMissingEvent && !eventForEndOfAdReceived;
        shouldCheckForMissingEvent = eventForEndOfAdReceived = false;
        if (!isMissing)
            yield break;

        isVideoDisplayed = false;
        OnVideoWatchingCaneceled();
    }

    private void Request(string variant)
    {
        whileCacheVideo = true;
        OnGetVideoRequestEvent(variant);
    }
}
