/// <summary>Where banners would be chosen. The game shows none, so nothing happens here.</summary>
public sealed class PMBannersMechanism : Behaviour
{
    public bool IsBannerShowed => false;

    public void AdProvider(string providerTag, IBannerProvider bannerProvider) { }

    public void AddSequence(string variant, AdSequenceReader sequence) { }

    public void ShowBanner(BannerPosition position) { }

    public void ShowBannerWithVariant(string variant, BannerPosition position) { }

    public void HideBanner() { }

    public void HideBannerIfShowed() { }

    /// <summary>Whatever covered the game has gone.</summary>
    public void BannerCanBeShowed() { }
}
