using PM;

/// <summary>The game's own promotion once more: videos between other things, which pay nothing.</summary>
public sealed class PMCrossPromoIVProvider : AdvertProvider, IAdsProvider, ICachedInterstitial, IInterstitialTracking, ITouchesDisablingPossible
{
    private const string Place = "DEFAULT";

    private PMCrossPromoMechanism? crossPromoMechanism;
    private string interstitialVideoAdAppId = "", lastInterstitialVariant = "";
    private bool interstitialLoaded;

    protected override string Code => "AAV";

    public bool ShowAd(string variant)
    {
        if (!interstitialLoaded || IsAdShowed)
            return false;

        OnInterstitialDisplayEvent();
        OnFalseBackFromBackground();
        (interstitialLoaded, IsAdShowed, lastInterstitialVariant) = (false, true, variant);
        crossPromoMechanism!.ShowInterstitialVideo(variant);
        OnTouchesDisable();
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (crossPromoMechanism == null || PluginManager.GetParameter("PM_CROSS_PROMO_INTERSTITIAL_VIDEOS").Equals("FALSE", StringComparison.OrdinalIgnoreCase))
            OnLoadFailed();
        else
            crossPromoMechanism.CacheInterstitialVideo(Place, variant);
    }

    public bool IsInterstitialCached() => interstitialLoaded;

    protected override void Initialize(string?[] ids)
    {
        PMLogger.Log("PM CRROSSPROMO IV PROVIDER INIT");
        var player = new SceneObject("CrossPromoInterstitialVideoAdsManager", Transform).Add<CrossPromoInterstitialVideoAdsManager>();
        player.CrossPromoAdsManagerInterstitialVideoClickEvent += OnClick;
        player.CrossPromoAdsManagerInterstitialVideoCanceledEvent += () => Finish(OnEndOfAd);
        player.CrossPromoAdsManagerInterstitialVideoCloseEvent += () => Finish(OnEndOfAd);
        player.CrossPromoAdsManagerInterstitialVideoSuccessEvent += () => Finish(OnEndOfAd);
        player.CrossPromoAdsManagerInterstitialVideoFailEvent += () => Finish(OnAdFail);
        crossPromoMechanism = PMCrossPromoMechanism.instance;
        crossPromoMechanism?.interstitialVideoCacheSucces += OnLoaded;
        crossPromoMechanism?.interstitialVideoCacheFailEvent += _ => OnLoadFailed();
    }

    private void OnLoaded(string appId)
    {
        (interstitialVideoAdAppId, interstitialLoaded) = (appId, true);
        OnInterstitialCachedSuccessfulEvent();
    }

    private void OnLoadFailed()
    {
        PMLogger.Log("PM CRROSSPROMO IV INTERSTITIAL LOAD FAIL");
        interstitialLoaded = false;
        OnInterstitialCachedFailEvent();
    }

    private void OnClick()
    {
        PMAdTracker.instance?.TrackClick(PMCrossPromoProvider.Tag, PMAdType.interstitial, interstitialVideoAdAppId, lastInterstitialVariant, "");
        PluginManager.DisplayAppInStore(interstitialVideoAdAppId, "crosspromo_intesrtitialVideo", PlatformPluginManager.AppId);
        OnInterstitialClickedEvent();
        Finish(OnEndOfAd);
    }

    private void Finish(Action tell)
    {
        if (!IsAdShowed)
            return;

        IsAdShowed = false;
        tell();
    }
}
