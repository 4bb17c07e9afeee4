using Kerbline.Plugins.Outside;

namespace PM;

// Which providers are always there, and how one of them shows an advert.
public sealed partial class AndroidPluginManager
{
    private AndroidEtceteraProvider etcetera = null!;

    /// <summary>All that is shown here lies on this computer, or is simulated.</summary>
    protected override bool IsOnline => true;

    /// <summary>Its own, so that adverts change nothing in the game.</summary>
    private static Chance Luck => luck.Value;

    public override void ShowUpdatePopup()
    {
        etceteraDisplayed = true;
        string description = GetRemoteParameter("UPDATE_DESCRIPTION") is { Length: > 0 } text ? text : "Bug fix";
        etcetera.ShowUpdatePopup(GetRemoteParameter("ACTUAL_VERSION_ON_APPSTORE"), description);
    }

    protected override void InitUtilityProviders()
    {
        etcetera = Make<AndroidEtceteraProvider>("EtceteraProvider");
        etcetera.UpdatePopupFinnishedEvent += () =>
        {
            etceteraDisplayed = false;
            OnUpdatePopupFinnished();
        };
        InitAccounts();
        InitPushes();
        sharing = Make<AndroidSharingProvider>("Sharing");
    }

    /// <summary>Those that need no account anywhere.</summary>
    protected override void InitAdProviders()
    {
        AddOwn<OwnClipProvider>(OwnClipProvider.Tag);
        AddOwn<EmptyAdProvider>("Empty", "empty", "EMPTY");
        if (AdSequenceReader.usedTags.Contains("RTA"))
            AddOwn<RTAProvider>("RTA", "Rate");

        var songs = Make<VPlayerProvider>(nameof(VPlayerProvider));
        songs.SetConsent(true); // they come from this program and tell nobody anything
        songs.Initialize(Transform, null);
        AddOwn<InteractiveIconsProvider>(InteractiveIconsProvider.Tag);
        AddOwn<QuorvMoreGamesProvider>(QuorvMoreGamesProvider.Tag);
        foreach (var network in Enum.GetValues<InterestitialProvider>())
            AddHouseAdvert(network);
    }

    /// <summary>Only where a sequence names a network that nothing else here can reach.</summary>
    private void AddHouseAdvert(InterestitialProvider network)
    {
        string tag = $"{network}";
        if (AdSequenceReader.usedTags.Contains(tag) && !providers.GetProvidersData().ContainsKey(tag))
            AddOwn<TarvoAdsProvider>(tag).ProviderName = network;
    }

    protected override bool TryShowAd(Ad ad)
    {
        ad = CheckAlternativeAdVersion(ad);
        if (Provider<IAdsProvider>(ad) is not { } adverts || !IsOn(adverts, ad.Name))
            return false;

        bannersMechanism.HideBannerIfShowed();
        bool isItsTurn = ad.Percentage <= 0 || Luck.Unit() <= ad.Percentage;
        bool isTaken = ad.Location != "" && isItsTurn && adverts is ILocationAdsProvider places && places.ShowAdWithLocation(ad.Location)
            || ad.Percentage > 0 && adverts is IPercentageAds shares && shares.ShowPercentageAd(ad.Percentage)
            || (ad.AlwaysMoreGames ? adverts.ShowMoreGames(ad.Variant) : adverts.ShowAd(ad.Variant));
        if (isTaken)
            ad.AdShowed();

        return isTaken;
    }

    protected override bool TryShowMoreGames(Ad ad)
    {
        if (Provider<IAdsProvider>(ad) is not { } adverts || !IsOn(adverts, ad.Name))
            return false;

        bannersMechanism.HideBannerIfShowed();
        bool isTaken = ad.Location != "" && adverts is ILocationAdsProvider places
            ? places.ShowMoreGamesWithLocation(ad.Location)
            : adverts.ShowMoreGames(ad.Variant);
        if (isTaken)
            ad.AdShowed();

        return isTaken;
    }

    private static bool IsOn(IAdsProvider adverts, string tag)
    {
        if (adverts is IProvider { IsProviderEnable: true })
            return true;

        PMLogger.Log($"{{PM}} {tag} provider is disable");
        return false;
    }

    /// <summary>The advert itself, or one of those that may take its place; all are as likely.</summary>
    private Ad CheckAlternativeAdVersion(Ad ad)
    {
        List<string> living = [.. ad.Alternative.Where(providers.ContainsKey)];
        int choice = living.Count == 0 ? 0 : Luck.Range(0, living.Count + 1);
        return choice == living.Count ? ad : new Ad(living[choice]);
    }

    private T AddOwn<T>(params ReadOnlySpan<string> tags) where T : AdvertProvider, new()
    {
        var provider = Make<T>(typeof(T).Name);
        provider.Initialize(Transform, null);
        Connect(provider);
        for (int i = 0; i < tags.Length; i++)
        {
            providers.Add(tags[i], provider);
            freePoints.AddNewProvider(tags[i], provider, isAlternative: i > 0);
        }

        return provider;
    }

    private static readonly PerRun<Chance> luck = new(() => new Chance(Prefs.GetInt("PM_NUMBER_OF_STARTS")));
}
