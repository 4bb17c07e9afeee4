using System.Globalization;

namespace PM;

/// <summary>
/// All providers by tag. A described one comes to life when the configuration needs it or somebody asks: one at a time, with a pause
/// between them, and only while the player does not drive and the picture runs smoothly.
/// </summary>
public sealed class PMProvidersManager : Behaviour
{
    private readonly Dictionary<string, IProvider> providers = [];
    private readonly Dictionary<string, PMProvider> providersData = [];
    private readonly List<PMProvider> waiting = [];
    private PMBannersMechanism bannersMechanism = null!;
    private PlatformPluginManager ppm = null!;
    private bool isInitializatorOn;

    /// <summary>Seconds between two of them.</summary>
    private float timeOfPluginsInit = 1.5f;

    /// <summary>Frames a second that must be reached.</summary>
    private float leastFrameRate = 27;

    public static PMProvidersManager? instance => live.Value.Alive();

    /// <summary>Null while it does not live; asking makes it come.</summary>
    public IProvider? this[string tag] => ContainsKey(tag) ? providers[tag] : null;

    public void Initialize(PMBannersMechanism banners, PlatformPluginManager manager)
    {
        live.Value = this;
        (bannersMechanism, ppm) = (banners, manager);
        foreach (var provider in ProviderList.Read())
            providersData.TryAdd(provider.tag, provider);
    }

    /// <summary>It lives. One that is only described will come.</summary>
    public bool ContainsKey(string providerTag)
    {
        if (providers.ContainsKey(providerTag))
            return true;

        if (providersData.TryGetValue(providerTag, out var data) && data.priority is PMProviderPriority.on_idle or PMProviderPriority.on_demand)
            Queue(data!);

        return false;
    }

    public void Add(string providerTag, IProvider provider)
    {
        if (providers.TryAdd(providerTag, provider) && provider is IBannerProvider banners)
            bannersMechanism.AdProvider(providerTag, banners);
    }

    /// <summary>A configuration holds: whoever it names may come.</summary>
    public void PluginManagerIsStarted()
    {
        SetNumber("PM_PROVIDER_INIT_TIME", ref timeOfPluginsInit);
        SetNumber("PM_PROVIDER_INIT_FPS", ref leastFrameRate);
        foreach (var data in providersData.Values)
        {
            bool isNeeded = data.type != PMProviderType.ad || AdSequenceReader.usedTags.Contains(data.tag);
            if (isNeeded && data.priority is PMProviderPriority.on_start or PMProviderPriority.on_idle && !providers.ContainsKey(data.tag))
                Queue(data);
        }
    }

    /// <summary>The player has answered again.</summary>
    public void ConsentChange()
    {
        foreach (var provider in providers.Values.Distinct())
        {
            var purpose = provider is IAdsProvider or IVideoAds or IBannerProvider ? ConsentType.advertisements : ConsentType.analytics;
            (provider as IConsent)?.ChangeConsent(ConsentManager.instance!.HasConsent(purpose));
        }
    }

    public IReadOnlyDictionary<string, IProvider> GetProviders() => providers;

    public IReadOnlyDictionary<string, PMProvider> GetProvidersData() => providersData;

    /// <summary>It is one more tag for a provider that has its own.</summary>
    public static bool IsAlternativeTag(string providerTag) => providerTag != "AA" && instance?.providersData.ContainsKey(providerTag) == false;

    private void Queue(PMProvider data)
    {
        if (data.waitForInit)
            return;

        data.waitForInit = true;
        if (data.priority == PMProviderPriority.on_demand)
            waiting.Add(data);
        else
            waiting.Insert(0, data);

        if (!isInitializatorOn)
            RunTask(PluginsInitializator());
    }

    private IEnumerator<Wait> PluginsInitializator()
    {
        isInitializatorOn = true;
        while (waiting.Count > 0)
        {
            yield return Wait.RealSeconds(timeOfPluginsInit);
            yield return Wait.EndOfFrame;
            if (ppm.GetGameState() == PMGameState.gameplay || !ConsentManager.instance!.ConsentsReady || Application.FrameRate < leastFrameRate)
                continue;

            // Out first: making it may bring others into the list.
            var next = waiting[0];
            waiting.RemoveAt(0);
            ppm.InitProvider(next.tag, next);
        }

        isInitializatorOn = false;
    }

    private void SetNumber(string key, ref float field)
    {
        if (float.TryParse(ppm.GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value))
            field = value;
    }

    private static readonly PerRun<PMProvidersManager?> live = new();
}
