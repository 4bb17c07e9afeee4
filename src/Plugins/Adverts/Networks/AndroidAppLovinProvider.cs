using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// AppLovin. Its program speaks in single words, which may also come by name from outside. A failure does not say what has failed: what
/// covers the game comes first. Every video that stops pays.
/// </summary>
public sealed class AndroidAppLovinProvider : NetworkProvider, IAdsProvider, IBannerProvider, IKillShowedAd, IVideoAds, ICachedInterstitial,
    IVideoTracking, IInterstitialTracking
{
    private const string interstitial = "interstitial", rewarded = "rewarded", banner = "banner";

    private bool videoForCoinShowed;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "AL";

    public bool ShowAd(string variant)
    {
        if (!IsInterstitialCached())
        {
            CacheInterstitial(variant);
            return false;
        }

        ShowInterstitial(interstitial, variant);
        return true;
    }

    public bool ShowMoreGames(string variant) => ShowAd(variant);

    public void CacheInterstitial(string variant) => LoadInterstitial(interstitial, variant);

    public bool IsInterstitialCached() => Network.IsLoaded(interstitial);

    public bool ShowBanner(BannerPosition bannerPosition)
    {
        IsBannerShowed = true;
        Network.ShowBanner(banner, bannerPosition);
        return true;
    }

    public bool HideBanner()
    {
        if (!IsBannerShowed)
            return false;

        IsBannerShowed = false;
        Network.HideBanner();
        OnBannerHide();
        return true;
    }

    public void KillShowedAd() => EndInterstitial();

    public bool IsVideoAvailable() => Network.IsLoaded(rewarded);

    public void CacheVideo(string variant) => LoadVideo(rewarded, variant);

    public void ShowVideoForCoin(string variant)
    {
        PMLogger.Log($"-----> ShowVideoForCoin: isVideoAdCached: {IsVideoAvailable()}, whileCaching {Network.IsLoading(rewarded)}");
        if (!IsVideoAvailable())
        {
            CacheVideo(variant);
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        videoForCoinShowed = true;
        Network.Show(rewarded, variant);
    }

    /// <summary>Other words mean nothing here.</summary>
    [Callable]
    public void onAppLovinEventReceived(string evt)
    {
        PMLogger.Log($"PM_AppLovin EVENT: {evt}");
        switch (evt)
        {
            case "HIDDENINTER":
                EndInterstitial();
                break;
            case "CLICKED":
                OnFalseBackFromBackground();
                if (EndInterstitial())
                    OnInterstitialClickedEvent();

                break;
            case "LOADFAILED":
                Fail();
                break;
            case "LOADEDBANNER" when !IsBannerShowed:
                Network.HideBanner();
                break;
            case "LOADEDINTER":
                OnInterstitialCachedSuccessfulEvent();
                break;
            case "DISPLAYEDINTER":
                OnInterstitialDisplayEvent();
                break;
            case "LOADEDREWARDED":
                OnVideoCachedSuccessfulEvent();
                break;
            case "LOADREWARDEDFAILED":
                OnVideoCachedFailEvent();
                break;
            case "VIDEOBEGAN":
                OnVideoDisplayEvent();
                break;
            case "VIDEOSTOPPED":
                EndInterstitial();
                EndVideo();
                break;
        }
    }

    /// <summary>The key of the account.</summary>
    protected override void Initialize(string?[] ids) => Object.Name = "AppLovinProvider";

    protected override void HearInterstitial(AdvertNews news, string unit) => onAppLovinEventReceived(news switch
    {
        AdvertNews.Loaded => "LOADEDINTER",
        AdvertNews.Opened => "DISPLAYEDINTER",
        AdvertNews.Clicked => "CLICKED",
        AdvertNews.Completed or AdvertNews.Left => "HIDDENINTER",
        AdvertNews.ShowFailed => "LOADFAILED",
        _ => "LOADINTERFAILED"
    });

    protected override void HearVideo(AdvertNews news, string unit) => onAppLovinEventReceived(news switch
    {
        AdvertNews.Loaded => "LOADEDREWARDED",
        AdvertNews.Opened => "VIDEOBEGAN",
        AdvertNews.Clicked => "",
        AdvertNews.Completed or AdvertNews.Left => "VIDEOSTOPPED",
        AdvertNews.ShowFailed => "LOADFAILED",
        _ => "LOADREWARDEDFAILED"
    });

    protected override void HearBanner(AdvertNews news, string unit)
    {
        if (news == AdvertNews.Left)
            HideBanner();
        else
            onAppLovinEventReceived(news switch { AdvertNews.Loaded => "LOADEDBANNER", AdvertNews.LoadFailed => "LOADFAILED", _ => "" });
    }

    private bool EndInterstitial()
    {
        if (!IsAdShowed)
            return false;

        IsAdShowed = false;
        OnEndOfAd();
        return true;
    }

    private void EndVideo()
    {
        if (!videoForCoinShowed)
            return;

        videoForCoinShowed = false;
        OnFalseBackFromBackground();
        OnVideoWatchedWithSuccess(PointsForVideo);
    }

    private void Fail()
    {
        if (IsAdShowed)
        {
            IsAdShowed = false;
            OnAdFail();
        }
        else if (videoForCoinShowed)
        {
            videoForCoinShowed = false;
            OnFailWhileWathchingVideo();
        }
        else if (IsBannerShowed)
        {
            IsBannerShowed = false;
            OnBannerNotShown();
        }
    }
}
