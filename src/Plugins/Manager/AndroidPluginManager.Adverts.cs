namespace PM;

// Which providers are always there, and how one of them shows an advert.
public sealed partial class AndroidPluginManager
{
    protected override void InitUtilityProviders() { }

    /// <summary>Those that need no account anywhere.</summary>
    protected override void InitAdProviders() => AddOwn(Make<OwnClipProvider>(nameof(OwnClipProvider)), OwnClipProvider.Tag);

    /// <summary>All that is shown here lies on this computer, or is simulated.</summary>
    protected override bool IsOnline => true;

    private void AddOwn(IProvider provider, params ReadOnlySpan<string> tags)
    {
        provider.Initialize(Transform, null);
        Connect(provider);
        for (int i = 0; i < tags.Length; i++)
        {
            providers.Add(tags[i], provider);
            freePoints.AddNewProvider(tags[i], provider, isAlternative: i > 0);
        }
    }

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
