using System.Runtime.CompilerServices;
using PM;
using Velmorin.Hosting;

/// <summary>
/// Tapjoy, without its program: it takes part in sequences, never has anything, and says so. What that program would tell has its
/// handlers; they begin with "Handle" or "TapjoyConnect".
/// </summary>
public sealed class TapjoyProvider : AdvertProvider, IAdsProvider, IVideoAds, ICachedInterstitial, IManyPlacementsVideo, IVideoTracking,
    IInterstitialTracking, ITouchesDisablingPossible, IOfferWallProvider, IConsent
{
    private const float relaunchTime = 2, shortestVideo = 1, offerwallTime = 1; // seconds

    private bool isInitialized;
    private bool whileCacheVideo, whileCachingInterstitial;
    private bool enableSecondVideoPlacement;
    private bool offerwallReady;

    /// <summary>The next balance says what the offers have brought.</summary>
    private bool waitingForOfferwallReward;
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

    /// <summary>The next balance belongs to a video, which is paid already. Whoever joins the program sets it when he asks for that balance.</summary>
    public bool WaitingForVideoReward { get; set; }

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

    /// <summary>For the second place.</summary>
    public void CacheVideoAd_2(string variant) => OnGetVideoRequestEvent(variant);

    public void ShowVideoForCoin(string variant)
    {
        if (isInitialized)
            Request(variant);

        AtFrameEnd(OnFailWhileWathchingVideo);
    }

    /// <summary>Once it is ready, it is open until the next balance.</summary>
    public void ShowOfferWall()
    {
        if (isInitialized && offerwallReady)
            waitingForOfferwallReward = true;
        else
            AtFrameEnd(() => Tell(FailWhileOfferWallEvent));
    }

    /// <summary>After a moment.</summary>
    public void SetOfferwallReady()
    {
        RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.RealSeconds(offerwallTime);
            offerwallReady = true;
        }
    }

    public void GetOfferWallPoints() => AtFrameEnd(() => Tell(FailToGetOfferWallPointsEvent));

    /// <summary>Nothing is sent.</summary>
    public void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null)
    {
        if (isInitialized)
            PMLogger.Log($"Tapjoy LogEvent {eventName}");
    }

    public void TapjoyConnectInitSuccess() => Note("");

    public void TapjoyConnectInitFail() => Note("");

    public void HandleVideoAdStarted() =>
        (isVideoDisplayed, shouldCheckForMissingEvent, videoStartTime) = (true, true, Clock.RealNow);

    public void HandleVideoAdFailed(string message)
    {
        Note(message);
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

    public void HandleGetTapPointsSucceeded(string currency, int points)
    {
        Note($"{points} {currency}");
        TakeBalance(points);
    }

    public void HandleGetTapPointsFailed(string message)
    {
        Note(message);
        TakeBalance(0);
    }

    public void HandleSpendTapPointsSucceeded(string currency, int points) => Note($"{points} {currency}");

    public void HandleSpendTapPointsFailed(string message) => Note(message);

    public void HandleAwardTapPointsSucceeded(string currency, int balance) => Note($"{balance} {currency}");

    public void HandleAwardTapPointsFailed(string message) => Note(message);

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

        Note("It has not told the end of its video.");
        isVideoDisplayed = false;
        OnVideoWatchingCaneceled();
    }

    private void TakeBalance(int points)
    {
        bool isOfOffers = waitingForOfferwallReward && !WaitingForVideoReward;
        WaitingForVideoReward = false;
        if (!isOfOffers)
            return;

        waitingForOfferwallReward = false;
        if (points > 0)
            Tell(EarnOfferWallRewardEvent, points);

        Tell(EndOfOfferWallEvent);
    }

    private static void Note(string text, [CallerMemberName] string name = "") => PMLogger.Log($"Tapjoy {name} {text}");

    private void Request(string variant)
    {
        whileCacheVideo = true;
        OnGetVideoRequestEvent(variant);
    }
}
