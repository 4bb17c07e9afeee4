/// <summary>
/// Units of another marketplace that <see cref="AndroidAdMobProvider"/> shows. That one also tells all results; without it nothing can be
/// had here.
/// </summary>
public sealed class DFPProvider : AdvertProvider, IAdsProvider, IBannerProvider, ICachedInterstitial, IVideoAds, IFrontProvider
{
    private string bannerId = "", interstitialId = "", rewardedId = "";

    public IProvider? Behind => Admob;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "AdMob";

    bool IAdsProvider.IsAdShowed => Admob?.IsAdShowed == true;

    bool IBannerProvider.IsBannerShowed => Admob?.IsBannerShowed == true;

    private static AndroidAdMobProvider? Admob => AndroidAdMobProvider.Instance;

    public bool ShowAd(string variant) => Admob?.ShowDFPAd(variant, interstitialId) == true;

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant) => Admob?.CacheInterstitialDFP(variant, interstitialId);

    public bool IsInterstitialCached() => Admob?.IsInterstitialCached() == true;

    public bool ShowBanner(BannerPosition bannerPosition) => Admob?.ShowBanner(bannerPosition, bannerId) == true;

    public bool HideBanner() => Admob?.HideBanner() == true;

    public bool IsVideoAvailable() => Admob?.IsVideoAvailable() == true;

    public void CacheVideo(string variant) => Admob?.CacheVideoDFP(variant, rewardedId);

    public void ShowVideoForCoin(string variant)
    {
        if (Admob is { } admob)
            admob.ShowVideoForCoin(variant);
        else
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    /// <summary>Banner, interstitial, video.</summary>
    protected override void Initialize(string?[] ids) => (bannerId, interstitialId, rewardedId) = (Id(ids, 0), Id(ids, 1), Id(ids, 2));
}
