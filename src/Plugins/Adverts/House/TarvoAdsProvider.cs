using PM;

/// <summary>Offers <see cref="TarvoBanner"/> wherever adverts of networks can stand.</summary>
public sealed class TarvoAdsProvider : AdvertProvider, IAdsProvider, IBannerProvider
{
    /// <summary>The network for which it stands.</summary>
    [Copied(false)] public InterestitialProvider ProviderName { get; set; } = InterestitialProvider.Quorv;

    protected override string Code => $"{ProviderName}";

    public bool ShowAd(string variant)
    {
        IsAdShowed = true;
        var banner = TarvoBanner.Open();
        banner.interestitialProvider = ProviderName;
        banner.ShowFullScreen();
        return true;
    }

    public bool ShowMoreGames(string variant) => ShowAd(variant);

    /// <summary>Above or below; the side makes no difference.</summary>
    public bool ShowBanner(BannerPosition bannerPosition)
    {
        bool isUp = bannerPosition >= BannerPosition.up_left;
        var (left, top, width) = PluginManager.GetLocalParameter("isLandscape") == "false" ? (0, 260, 480) : (80, 262, 320);
        TarvoBanner.Open().ShowSmallBannerWithSpecificPosition(left, isUp ? 0 : top, width, 50);
        IsBannerShowed = true;
        return true;
    }

    public bool HideBanner()
    {
        IsBannerShowed = false;
        TarvoBanner.Open().HideSmallBanner();
        OnBannerHide();
        return true;
    }

    /// <summary>All providers of this kind share one banner; only the one that shows it has an end to tell.</summary>
    protected override void Initialize(string?[] ids) => TarvoBanner.Open().EndOfFullscreenAdEvent += () =>
    {
        if (!IsAdShowed)
            return;

        IsAdShowed = false;
        AtFrameEnd(OnEndOfAd);
    };
}
