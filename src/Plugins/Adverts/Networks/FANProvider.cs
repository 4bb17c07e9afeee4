using System.Globalization;
using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Audience Network: one banner that lives half a minute, one interstitial, and videos by place through <see cref="PMFANBinding"/>. When the
/// network had nothing, it is left in peace for a while.
/// </summary>
public sealed class FANProvider : NetworkProvider, IAdsProvider, IBannerProvider, ICachedInterstitial, ITouchesDisablingPossible,
    IInterstitialTracking, IVideoAds, IVideoTracking, IVideoLocation
{
    private const float usualDelay = 30, bannerLife = 30; // seconds
    private const float largeScreen = 6.5f; // inches from corner to corner

    private string bannerPlacementID = "", interstitialPlacementID = "", videoId = "";
    private bool isInitialized;
    private bool isVideoShowed, wasRewarded;
    private float interstitialDelay = usualDelay, bannerDelay = usualDelay;
    private double lastNoFillInterstitial = double.MinValue, lastNoFillBanner = double.MinValue;
    private int banners;
    private bool isBannerLoading;

    /// <summary>It goes as soon as it has come.</summary>
    private bool isBannerUnwanted;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "FB";

    public bool ShowAd(string variant)
    {
        if (!isInitialized || IsAdShowed || Clock.RealNow - lastNoFillInterstitial < interstitialDelay)
            return false;

        PMLogger.Log($"FANProvider : ShowAd : isInterstitialLoaded={IsInterstitialCached()}");
        if (IsInterstitialCached())
        {
            OnFalseBackFromBackground();
            ShowInterstitial(interstitialPlacementID, variant);
        }
        else
        {
            CacheInterstitial(variant);
            AtFrameEnd(OnAdFail);
        }

        return true;
    }

    public bool ShowMoreGames(string variant)
    {
        Log.Warning("MORE GAMES IS NOT IMPLEMENTED!!!");
        return false;
    }

    public void CacheInterstitial(string variant) => LoadInterstitial(interstitialPlacementID, variant);

    public bool IsInterstitialCached() => Network.IsLoaded(interstitialPlacementID);

    public bool ShowBanner(BannerPosition bannerPosition)
    {
        if (!isInitialized || IsBannerShowed || Clock.RealNow - lastNoFillBanner < bannerDelay)
            return false;

        if (isBannerLoading)
            return true;

        isBannerLoading = true;
        var size = new Vector2(Display.Width, Display.Height) / Display.DotsPerInch;
        Network.ShowBanner($"{bannerPlacementID} {(size.Length() > largeScreen ? 90 : 50)}", bannerPosition);
        return true;
    }

    public bool HideBanner()
    {
        if (!IsBannerShowed)
        {
            isBannerUnwanted = isBannerLoading;
            return false;
        }

        EndBanner();
        AtFrameEnd(OnBannerHide);
        return true;
    }

    public bool IsVideoAvailable() => IsVideoAvailable(videoId);

    public void CacheVideo(string variant) => CacheVideo(variant, videoId);

    public void ShowVideoForCoin(string variant) => ShowVideoForCoin(variant, videoId);

    public bool IsVideoAvailable(string placement) => PMFANBinding.IsVideoReady(placement);

    public void CacheVideo(string variant, string placement)
    {
        if (IsVideoAvailable(placement))
            return;

        OnGetVideoRequestEvent(variant);
        PMFANBinding.CacheVideo(placement);
    }

    public void ShowVideoForCoin(string variant, string placement)
    {
        if (!IsVideoAvailable(placement))
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        (isVideoShowed, wasRewarded) = (true, false);
        PMFANBinding.ShowVideo(placement);
    }

    [Callable]
    public void VideoDidLoad(string placement) => OnVideoCachedSuccessfulEvent();

    [Callable]
    public void VideoDidFail(string placement)
    {
        bool wasShown = isVideoShowed;
        isVideoShowed = wasRewarded = false;
        if (wasShown)
            OnFailWhileWathchingVideo();
        else
            OnVideoCachedFailEvent();
    }

    [Callable]
    public void VideoDidClick(string placement) => OnVideoClickEvent();

    [Callable]
    public void VideoWillLogImpression(string placement) => OnVideoDisplayEvent();

    [Callable]
    public void VideoDidComplete(string placement) => wasRewarded = isVideoShowed;

    [Callable]
    public void VideoDidClose(string placement)
    {
        if (!isVideoShowed)
            return;

        isVideoShowed = false;
        AtFrameEnd(wasRewarded ? () => OnVideoWatchedWithSuccess(1) : OnVideoWatchingCaneceled);
    }

    /// <summary>The third one is a place for videos; those for banner and interstitial have names of their own.</summary>
    protected override void Initialize(string?[] ids)
    {
        videoId = PluginManager.GetRemoteParameter("fan_video_id") is { Length: > 0 } video ? video : Id(ids, 2);
        (interstitialDelay, bannerDelay) = (Seconds("PM_FAN_INTER_DELAY"), Seconds("PM_FAN_BANNER_DELAY"));

        // Both from the same place, or none.
        isInitialized = TakeIds(PluginManager.GetRemoteParameter) || TakeIds(PluginManager.GetLocalParameter);
    }

    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        if (news == AdvertNews.LoadFailed)
            lastNoFillInterstitial = Clock.RealNow;

        base.HearInterstitial(news, unit);
    }

    protected override void HearBanner(AdvertNews news, string unit)
    {
        if (news is AdvertNews.Loaded or AdvertNews.LoadFailed)
        {
            bool isWanted = !isBannerUnwanted;
            (isBannerLoading, isBannerUnwanted, IsBannerShowed) = (false, false, news == AdvertNews.Loaded);
            if (news == AdvertNews.LoadFailed)
                lastNoFillBanner = Clock.RealNow;
            else if (isWanted)
                RunTask(RefreshBanner(++banners));
            else
                HideBanner();
        }

        base.HearBanner(news, unit);
    }

    private static float Seconds(string key) =>
        float.TryParse(PluginManager.GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : usualDelay;

    private bool TakeIds(Func<string, string> read)
    {
        (bannerPlacementID, interstitialPlacementID) = (read("fan_banner_id"), read("fan_interstital_id"));
        return bannerPlacementID != "" && interstitialPlacementID != "";
    }

    private IEnumerator<Wait> RefreshBanner(int banner)
    {
        yield return Wait.RealSeconds(bannerLife);
        if (banner != banners || !IsBannerShowed)
            yield break;

        EndBanner();
        OnBannerNotShown();
    }

    private void EndBanner()
    {
        banners++;
        IsBannerShowed = false;
        Network.HideBanner();
    }
}
