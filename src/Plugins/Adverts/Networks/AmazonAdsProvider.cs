using Kerbline.Plugins.Outside;

/// <summary>Amazon: interstitial and banner. Its program can only take all of its adverts away together.</summary>
public sealed class AmazonAdsProvider : NetworkProvider, IAdsProvider, IBannerProvider, ICachedInterstitial
{
    private const string interstitial = "interstitial", banner = "banner";

    private bool isInitialized;

    protected override string Code => "Amazon";

    public bool ShowAd(string variant)
    {
        if (!isInitialized || IsAdShowed)
            return false;

        if (!IsInterstitialCached())
        {
            CacheInterstitial(variant);
            return false;
        }

        OnFalseBackFromBackground();
        ShowInterstitial(interstitial, variant);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (isInitialized && !IsAdShowed)
            Network.Load(interstitial, AdvertKind.Interstitial);
    }

    public bool IsInterstitialCached() => isInitialized && Network.IsLoaded(interstitial);

    /// <summary>While one is up, the call takes it away and answers false.</summary>
    public bool ShowBanner(BannerPosition bannerPosition)
    {
        if (!isInitialized)
            return false;

        if (IsBannerShowed)
        {
            Network.HideBanner();
            AtFrameEnd(OnBannerNotShown);
            return false;
        }

        IsBannerShowed = true;
        Network.ShowBanner(banner, bannerPosition >= BannerPosition.up_left ? BannerPosition.up_center : BannerPosition.bottom_center);
        return true;
    }

    public bool HideBanner()
    {
        if (!IsBannerShowed)
            return false;

        IsBannerShowed = false;
        Network.HideBanner();
        AtFrameEnd(OnBannerHide);
        return true;
    }

    /// <summary>The application.</summary>
    protected override void Initialize(string?[] ids) => isInitialized = true;

    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        if (news == AdvertNews.ShowFailed && IsBannerShowed)
        {
            IsBannerShowed = false;
            Network.HideBanner();
            OnBannerNotShown();
        }

        base.HearInterstitial(news, unit);
    }
}
