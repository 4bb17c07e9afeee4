using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>
/// AdMob: banner, interstitial and video, one of each at a time. <see cref="DFPProvider"/> works through it with units of its own. It tells
/// the end of an interstitial at once: by then the advert stops the game anyway. Without consent at its start it stays off for the whole run.
/// </summary>
public sealed class AndroidAdMobProvider : NetworkProvider, IAdsProvider, IBannerProvider, IKillShowedAd, ICachedInterstitial,
    IInterstitialTracking, IVideoAds, IConsent
{
    private string bannerId = "", interstitalId = "", rewardedId = "";
    private bool isInitialized;

    /// <summary>The units that were loaded last, whoever asked.</summary>
    private string heldInterstitial = "", heldVideo = "";

    /// <summary>The one that works.</summary>
    public static AndroidAdMobProvider? Instance => live.Value.Alive();

    public static event AdAction? AndroidAdMobReadyEvent { add => ready.Value += value; remove => ready.Value -= value; }

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "AdMob";

    protected override bool WantsConsent => true;

    public bool ShowAd(string variant) => ShowDFPAd(variant, interstitalId);

    public bool ShowMoreGames(string variant) => ShowDFPAd(variant, interstitalId);

    public bool IsInterstitialCached() => Network.IsLoaded(heldInterstitial);

    public void CacheInterstitial(string variant)
    {
        if (isInitialized)
            CacheInterstitialDFP(variant, interstitalId);
        else
            OnInterstitialCachedFailEvent();
    }

    public bool ShowBanner(BannerPosition bannerPosition) => isInitialized && ShowBanner(bannerPosition, bannerId);

    public bool HideBanner()
    {
        IsBannerShowed = false;
        Network.HideBanner();
        AtFrameEnd(OnBannerHide);
        return true;
    }

    public bool IsVideoAvailable() => isInitialized && Network.IsLoaded(heldVideo);

    public void CacheVideo(string variant)
    {
        if (isInitialized)
            CacheVideoDFP(variant, rewardedId);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        Network.Show(heldVideo, variant);
    }

    public void KillShowedAd() => OnEndOfAd();

    /// <param name="variant">The place in the game.</param>
    /// <param name="unit">Loaded when there is nothing to show yet.</param>
    public bool ShowDFPAd(string variant, string unit)
    {
        PMLogger.Log($"[PM] [AdMob] SHOW AdMob Interstitial: isInterstitialReady -> {IsInterstitialCached()}");
        if (IsInterstitialCached())
        {
            ShowInterstitial(heldInterstitial, variant);
            AtFrameEnd(() =>
            {
                OnEndOfAd();
                OnFalseBackFromBackground();
            });
            return true;
        }

        if (isInitialized)
            CacheInterstitialDFP(variant, unit);
        else
            OnInterstitialCachedFailEvent();

        AtFrameEnd(OnAdFail);
        return true;
    }

    public void CacheInterstitialDFP(string variant, string unit)
    {
        if (IsInterstitialCached() || Network.IsLoading(heldInterstitial))
            return;

        heldInterstitial = unit;
        LoadInterstitial(unit, variant);
    }

    public void CacheVideoDFP(string variant, string unit)
    {
        if (Network.IsLoaded(heldVideo) || Network.IsLoading(heldVideo))
            return;

        heldVideo = unit;
        Network.Load(unit, AdvertKind.Video);
    }

    public bool ShowBanner(BannerPosition position, string unit)
    {
        IsBannerShowed = true;
        Network.ShowBanner(unit, position);
        return true;
    }

    /// <summary>Banner, interstitial, video, and one for the house's own banner that is not used.</summary>
    protected override void Initialize(string?[] ids)
    {
        if (!HasConsent)
            return;

        PMLogger.Log(PluginManager.GetLocalParameter("AdMob_On").ToUpperInvariant() == "TRUE" ? "Admob NOT FOR TEST" : "Admob TEST");
        (bannerId, interstitalId, rewardedId) = (Id(ids, 0), Id(ids, 1), Id(ids, 2));
        (live.Value, isInitialized) = (this, true);
        EachHandler.Call(ready.Value, handler => handler());
    }

    /// <summary>Its end has been told long ago.</summary>
    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        if (news == AdvertNews.Loaded)
            OnInterstitialCachedSuccessfulEvent();
        else if (news == AdvertNews.LoadFailed)
            OnInterstitialCachedFailEvent();
    }

    private static readonly PerRun<AndroidAdMobProvider?> live = new();
    private static readonly PerRun<AdAction?> ready = new();
}
