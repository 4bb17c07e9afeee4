using Kerbline.Plugins.Outside;

/// <summary>Amazon: interstitial and banner. Its program can only take all of its adverts away together.</summary>
public sealed class AmazonAdsProvider : InterstitialProvider, IBannerProvider
{
    private const string banner = "banner";

    protected override string Code => "Amazon";

    protected override string Interstitial => "interstitial";

    protected override string NothingLoaded => Network.IsLoading(Interstitial)
        ? "Amazon Ads : ShowAd : Ad is cacheing. Please wait."
        : "Amazon Ads : ShowAd : Ad not cached. Cacheing Ad.";

    /// <summary>While one is up, the call takes it away and answers false.</summary>
    public bool ShowBanner(BannerPosition bannerPosition)
    {
        if (!IsInitialized)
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

    protected override void Load(string variant) => Network.Load(Interstitial, AdvertKind.Interstitial);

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
