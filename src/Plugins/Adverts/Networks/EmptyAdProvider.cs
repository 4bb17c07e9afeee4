/// <summary>Shows nothing, but like one that has shown something: for turns in which the player is left in peace.</summary>
public sealed class EmptyAdProvider : AdvertProvider, IAdsProvider, IBannerProvider, ICachedInterstitial
{
    protected override string Code => "Empty";

    public bool ShowAd(string variant)
    {
        AtFrameEnd(OnEndOfAd);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public bool ShowBanner(BannerPosition bannerPosition) => IsBannerShowed = true;

    public bool HideBanner()
    {
        IsBannerShowed = false;
        AtFrameEnd(OnBannerHide);
        return true;
    }

    public void CacheInterstitial(string variant) { }

    public bool IsInterstitialCached() => true;

    protected override void Initialize(string?[] ids) { }
}
