namespace PM;

// Which providers are always there, and how one of them shows an advert.
public sealed partial class AndroidPluginManager
{
    protected override void InitUtilityProviders() { }

    protected override void InitAdProviders() { }

    protected override bool TryShowAd(Ad ad)
    {
        if (Provider<IProvider>(ad) is not { IsProviderEnable: true } provider)
            return false;

        bool isTaken = ad.Location != "" && provider is ILocationAdsProvider places && places.ShowAdWithLocation(ad.Location)
            || provider is IAdsProvider adverts && (ad.AlwaysMoreGames ? adverts.ShowMoreGames(ad.Variant) : adverts.ShowAd(ad.Variant));
        if (isTaken)
            ad.AdShowed();

        return isTaken;
    }

    protected override bool TryShowMoreGames(Ad ad)
    {
        bool isTaken = Provider<IAdsProvider>(ad) is IProvider { IsProviderEnable: true } provider && ((IAdsProvider)provider).ShowMoreGames(ad.Variant);
        if (isTaken)
            ad.AdShowed();

        return isTaken;
    }
}
