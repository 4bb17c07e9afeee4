using System.Globalization;

namespace PM;

// Providers come to life here, one by one.
public abstract partial class PlatformPluginManager
{
    /// <summary>Null: there is no such class, or the configuration has switched off all that it offers.</summary>
    public IProvider? InitProvider(string providerTag, PMProvider providerData)
    {
        PMLogger.Log($"InitProvider {providerTag} type={providerData.className}");
        if (BlockedProviders.Contains(providerTag))
        {
            PMLogger.Log($"PM Init Provider blocked: {providerTag}");
            return null;
        }

        if (ProviderClasses.Make(providerData.className, Transform) is not { } provider)
            return null;

        if (CheckThatProviderIsDisabled(provider, providerData))
        {
            World.Destroy(((Component)provider).Object);
            return null;
        }

        string?[]? ids = providerData.keys.Length == 0 ? null : [.. providerData.keys.Select(FindId)];
        (provider as IConsent)?.SetConsent(HasConsentFor(providerData.type));
        provider.Initialize(Transform, ids);
        RunTask(WaitBeforeActivityIsEnd(PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.init_provider, providerTag)));
        Connect(provider);
        foreach (string tag in providerData.alternativeTag.Prepend(providerTag))
        {
            providers.Add(tag, provider);
            freePoints.AddNewProvider(tag, provider, isAlternative: tag != providerTag);
        }

        if (provider is IAdsProvider)
            TryShowFirstAd();

        return provider;
    }

    /// <summary>Pieces that are no numbers count as 0.</summary>
    public static int[] ParseVersion(string version) =>
    [
        .. version.Split('.', ',').Select(part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0)
    ];

    /// <summary>1: the first one is newer. Missing pieces count as 0.</summary>
    public static int CompareVersion(int[] x, int[] y)
    {
        for (int i = 0; i < Math.Max(x.Length, y.Length); i++)
        {
            int order = x.ElementAtOrDefault(i).CompareTo(y.ElementAtOrDefault(i));
            if (order != 0)
                return order;
        }

        return 0;
    }

    /// <summary>Its news go to the game under its own code.</summary>
    protected void Connect(IProvider provider)
    {
        provider.FalseBackFromBackgroundEvent += BlockBackFromBackground;
        if (provider is IInterstitialTracking interstitials)
        {
            interstitials.InterstitialCachedSuccessfulEvent += OnInterstitialAvailable;
            interstitials.GetInterstitialRequestEvent += (tag, _) => OnInterstitialRequested(tag);
            interstitials.InterstitialDisplayEvent += OnInterstitialDisplayed;
            interstitials.InterstitialClickedEvent += OnInterstitialClicked;
        }

        if (provider is IVideoTracking videos)
        {
            videos.VideoCachedSuccessfulEvent += OnVideoAvailable;
            videos.GetVideoRequestEvent += (tag, _) => OnVideoRequested(tag);
            videos.VideoDisplayEvent += OnVideoDisplayed;
            videos.VideoClickEvent += OnVideoClicked;
        }

        if (provider is IAdsProvider adverts)
        {
            adverts.EndOfAdEvent += EndOfAd;
            adverts.AdFailEvent += AdFail;
            adverts.EndOfMoreGamesEvent += EndOfMoreGames;
        }

        if (provider is ITouchesDisablingPossible touches)
        {
            touches.TouchesEnableEvent += OnEnableAllTouches;
            touches.TouchesDisableEvent += OnDisableAllTouches;
        }
    }

    /// <summary>Nobody knows when a provider has really finished its start.</summary>
    private static IEnumerator<Wait> WaitBeforeActivityIsEnd(int activityId)
    {
        const float longEnough = 1.5f; // seconds
        yield return Wait.RealSeconds(longEnough);
        PMActivityTracker.StopTrackPluginActivity(activityId);
    }

    /// <summary>Null: the account is missing.</summary>
    private string? FindId(string key)
    {
        if (GetParameter(key) is { Length: > 0 } value)
            return value;

        PMLogger.Log($"PLUGIN MANAGER DOESN'T HAVE PARAMETER <{key}> SO ADD THIS PARAMETER TO PLIST OR XML");
        return null;
    }

    private bool HasConsentFor(PMProviderType type) => type switch
    {
        PMProviderType.ad => consentManager.HasConsent(ConsentType.advertisements),
        PMProviderType.mix => consentManager.HasConsent(ConsentType.advertisements) || consentManager.HasConsent(ConsentType.analytics),
        _ => consentManager.HasConsent(ConsentType.analytics)
    };
}
