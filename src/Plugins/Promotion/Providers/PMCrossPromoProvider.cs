using PM;

/// <summary>The game's own promotion as one more network: pictures over the game, strips, and videos that pay.</summary>
public sealed class PMCrossPromoProvider : AdvertProvider, IAdsProvider, ITouchesDisablingPossible, ICachedInterstitial, IBannerProvider, IVideoAds, IVideoTracking
{
    /// <summary>Its usual name in sequences. There are two more.</summary>
    public const string Tag = "AA";

    private const string Place = "DEFAULT";

    private PMCrossPromoMechanism crossPromoMechanism = null!;
    private string lastVideoVariant = "", videoAdAppId = "";
    private bool isVideoAvailable, isVideoOnScreen;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => Tag;

    /// <summary>The real set-up; it needs no account.</summary>
    public void InitializeOnStart(Transform? parent)
    {
        PMLogger.Log("Start PM Cross Promo Provider Initialization");
        if (parent != null)
            Transform.SetParent(parent);

        var player = new SceneObject("CrossPromoAdsManager", parent).Add<CrossPromoAdsManager>();
        PMCrossPromoMechanism.StartCrossPromoMechanism(Transform);
        crossPromoMechanism = PMCrossPromoMechanism.instance!;
        crossPromoMechanism.TouchesDisableEvent += OnTouchesDisable;
        crossPromoMechanism.InterstitialFailEvent += _ => Finish(OnAdFail);
        crossPromoMechanism.InterstitialFinnishedEvent += _ => Finish(OnEndOfAd);
        crossPromoMechanism.VideoCacheSucces += OnVideoPrepared;
        crossPromoMechanism.VideoCacheFailEvent += _ => OnNoVideo();
        crossPromoMechanism.BannerFailEvent += _ => EndBanner(OnBannerNotShown);
        crossPromoMechanism.BannerClickedEvent += _ => OnClickOnBanner("CP");
        crossPromoMechanism.BannerHideEvent += _ => EndBanner(OnBannerHide);
        crossPromoMechanism.CrossPromoInitSuccessEvent += CacheFirst;

        player.CrossPromoAdsManagerVideoClickEvent += OnVideoClick;
        player.CrossPromoAdsManagerVideoSuccessEvent += OnVideoSeen;
        player.CrossPromoAdsManagerVideoCloseEvent += OnVideoSeen;
        player.CrossPromoAdsManagerVideoCanceledEvent += () => EndVideo(OnVideoWatchingCaneceled, mayBeFirst: true);
        player.CrossPromoAdsManagerVideoFailEvent += OnStreamingFailed;
        PMLogger.Log("End PM Cross Promo Provider Initialization");
    }

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        IsAdShowed = true;
        WhenCovered(() => crossPromoMechanism.ShowInterstitial(Place, isFirstAd: false));
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (!IsInterstitialCached())
            crossPromoMechanism.CacheInterstitial(Place, variant);
    }

    public bool IsInterstitialCached() => crossPromoMechanism.IsCachedInterstitial(Place);

    /// <summary>Always below.</summary>
    public bool ShowBanner(BannerPosition bannerPosition)
    {
        IsBannerShowed = true;
        crossPromoMechanism.ShowBanner(Place);
        return true;
    }

    public bool HideBanner()
    {
        if (IsBannerShowed)
            crossPromoMechanism.HideBanner();

        return true;
    }

    public bool IsVideoAvailable() => isVideoAvailable;

    public void CacheVideo(string variant)
    {
        if (PluginManager.GetParameter("PM_CROSS_PROMO_VIDEOS").Equals("FALSE", StringComparison.OrdinalIgnoreCase))
            OnNoVideo();
        else
            crossPromoMechanism.CacheVideo(Place, variant);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (!isVideoAvailable || isVideoOnScreen)
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        (isVideoAvailable, isVideoOnScreen, lastVideoVariant) = (false, true, variant);
        PMAdTracker.instance?.TrackDisplay(Tag, PMAdType.video, videoAdAppId, variant, "");
        OnVideoDisplayEvent();
        OnTouchesDisable();
        crossPromoMechanism.ShowVideoForCoin(variant);
    }

    /// <summary>There is nothing to set up by ids.</summary>
    protected override void Initialize(string?[] ids) => PMLogger.Log("There is NO PM Cross Promo Provider Initialization in this method");

    /// <summary>So that the next one comes at once.</summary>
    private void CacheAgain() => CacheInterstitial("auto");

    private void CacheFirst()
    {
        crossPromoMechanism.CrossPromoInitSuccessEvent -= CacheFirst;
        CacheAgain();
    }

    /// <summary>Also the first promotion of a run, which nobody has asked this provider for.</summary>
    private void Finish(Action tell)
    {
        IsAdShowed = false;
        AtFrameEnd(tell);
        CacheAgain();
    }

    private void EndBanner(Action tell)
    {
        IsBannerShowed = false;
        AtFrameEnd(tell);
    }

    private void OnVideoPrepared(string appId)
    {
        (videoAdAppId, isVideoAvailable) = (appId, true);
        OnVideoCachedSuccessfulEvent();
    }

    /// <summary>The one from before is gone as well.</summary>
    private void OnNoVideo()
    {
        PMLogger.Log("PM Cross Promo video load fail");
        isVideoAvailable = false;
        OnVideoCachedFailEvent();
    }

    private void OnStreamingFailed()
    {
        PMLogger.Log("PMCrossPromoProvider :: StreamingFailed");
        EndVideo(OnFailWhileWathchingVideo, mayBeFirst: false);
    }

    private void OnVideoClick()
    {
        if (videoAdAppId == "")
            videoAdAppId = crossPromoMechanism.FirstVideoAppId;

        if (lastVideoVariant == "")
            lastVideoVariant = "START";

        PMAdTracker.instance?.TrackClick(Tag, PMAdType.video, videoAdAppId, lastVideoVariant, "");
        PluginManager.DisplayAppInStore(videoAdAppId, "crosspromo_video", PlatformPluginManager.AppId);
        OnVideoClickEvent();
        OnVideoSeen();
    }

    /// <summary>Closing it counts as well.</summary>
    private void OnVideoSeen() => EndVideo(() => OnVideoWatchedWithSuccess(1), mayBeFirst: true);

    /// <param name="tell">How it ended.</param>
    /// <param name="mayBeFirst">The first promotion of a run pays nothing.</param>
    private void EndVideo(Action tell, bool mayBeFirst)
    {
        if (isVideoOnScreen)
        {
            isVideoOnScreen = false;
            if (mayBeFirst && PMCrossPromoMechanism.FirstInterstitialOn)
                PMCrossPromoMechanism.FirstVideoWatched();
            else
                tell();
        }

        OnTouchesEnable();
    }
}
