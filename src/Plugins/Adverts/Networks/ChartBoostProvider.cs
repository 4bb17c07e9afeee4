using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Chartboost: adverts at named places. One that is wanted and not loaded is shown as soon as it comes. <see cref="CPChartBoostProvider"/>
/// works through it with a place of its own.
/// </summary>
public sealed class ChartBoostProvider : NetworkProvider, IAdsProvider, ILocationAdsProvider, IVideoAds, ICachedInterstitial, IVideoTracking,
    IInterstitialTracking, ITouchesDisablingPossible, IConsent
{
    private const string videoStem = "video/";
    private const string byItself = "auto", secondTry = "save";
    private const float clickPause = 1; // seconds between two clicks that count

    private readonly HashSet<string> knownPlaces = []; // the network has answered for them
    private string cbLocation = "Default";
    private bool cacheAndShow;
    private double lastTimeOfVideoClick = double.MinValue;

    public static ChartBoostProvider? Instance => live.Value.Alive();

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "CB";

    protected override bool WantsConsent => true;

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        OnGetInterstitialRequestEvent(variant);
        if (IsInterstitialCached())
        {
            ShowAndLoadNext(cbLocation, variant);
            return true;
        }

        PMLogger.Log("DO NOT HAS CACHED INTERESTITIAL, CACHE AND SHOW");
        cacheAndShow = IsAdShowed = true;
        Network.Load(cbLocation, AdvertKind.Interstitial);
        return true;
    }

    public bool ShowAdWithLocation(string location)
    {
        if (IsAdShowed)
            return false;

        if (!Network.IsLoaded(location))
        {
            PMLogger.Log($"DO NOT HAS CACHED INTERESTITIAL for location {location}");
            Network.Load(location, AdvertKind.Interstitial);
            return false;
        }

        ShowAndLoadNext(location, location);
        return true;
    }

    public bool ShowMoreGames(string variant)
    {
        Log.Info("More Games are not implemented on Chartboost anymore");
        return false;
    }

    public bool ShowMoreGamesWithLocation(string location) => ShowMoreGames(location);

    public void CacheInterstitial(string variant) => LoadInterstitial(cbLocation, variant);

    public bool IsInterstitialCached() => Network.IsLoaded(cbLocation);

    public bool IsVideoAvailable() => HasVideo(cbLocation);

    public void CacheVideo(string variant) => CacheVideoAt(cbLocation, variant);

    public void ShowVideoForCoin(string variant) => ShowVideoAt(cbLocation, variant);

    public bool HasVideo(string location) => Network.IsLoaded(videoStem + location);

    public void CacheVideoAt(string location, string variant) => LoadVideo(videoStem + location, variant);

    public void ShowVideoAt(string location, string variant)
    {
        if (!HasVideo(location))
        {
            PMLogger.Log("ChartBoostProvider :: ShowVideoForCoin :: HASN'T RewardedVideo");
            CacheVideoAt(location, variant);
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        Network.Show(videoStem + location, variant);
        OnVideoDisplayEvent();
    }

    /// <summary>Application and signature.</summary>
    protected override void Initialize(string?[] ids)
    {
        live.Value = this;
        if (PluginManager.GetRemoteParameter("CB_LOCATION") is { Length: > 0 } place)
            cbLocation = place;

        LoadInterstitial(cbLocation, byItself);
    }

    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        bool isAwaited = cacheAndShow && unit == cbLocation;
        switch (news)
        {
            case AdvertNews.Loaded when isAwaited:
                cacheAndShow = false;
                OnInterstitialCachedSuccessfulEvent();
                OnGetInterstitialRequestEvent(byItself);
                ShowAndLoadNext(unit, byItself);
                break;
            case AdvertNews.LoadFailed when isAwaited:
                cacheAndShow = IsAdShowed = false;
                OnInterstitialCachedFailEvent();
                OnAdFail();
                break;
            case AdvertNews.Opened:
                break; // told when it closes
            case AdvertNews.Clicked when IsAdShowed:
                OnFalseBackFromBackground();
                OnInterstitialClickedEvent();
                IsAdShowed = false;
                OnEndOfAd();
                break;
            case AdvertNews.Completed or AdvertNews.Left when IsAdShowed:
                OnInterstitialDisplayEvent();
                base.HearInterstitial(news, unit);
                break;
            case AdvertNews.Loaded or AdvertNews.LoadFailed or AdvertNews.ShowFailed:
                base.HearInterstitial(news, unit);
                if (unit != cbLocation && knownPlaces.Add(unit) && news == AdvertNews.LoadFailed)
                    LoadInterstitial(unit, secondTry);

                break;
        }
    }

    protected override void HearVideo(AdvertNews news, string unit)
    {
        if (news == AdvertNews.Completed)
        {
            OnVideoWatchedWithSuccess(Network.PointsForVideo);
        }
        else if (news == AdvertNews.Clicked)
        {
            if (Clock.RealNow - lastTimeOfVideoClick <= clickPause)
            {
                PMLogger.Log("CB VIDEO didClickRewardedVideo : DOUBLE CLICK");
                return;
            }

            lastTimeOfVideoClick = Clock.RealNow;
            OnVideoClickEvent();
        }
        else if (news != AdvertNews.Opened)
        {
            base.HearVideo(news, unit);
        }
    }

    private void ShowAndLoadNext(string location, string variant)
    {
        ShowInterstitial(location, variant);
        Network.Load(location, AdvertKind.Interstitial);
    }

    private static readonly PerRun<ChartBoostProvider?> live = new();
}
