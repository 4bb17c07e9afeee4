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

    /// <summary>The first one is next.</summary>
    private readonly List<PMProvider> waiting = [];
    private PMBannersMechanism bannersMechanism = null!;
    private PlatformPluginManager ppm = null!;
    private bool isInitializatorOn;

    /// <summary>Seconds between two of them.</summary>
    private float timeOfPluginsInit = 1.5f;

    /// <summary>Frames a second that must be reached. 0: nearly as many as usual.</summary>
    private float leastFrameRate = 27;

    private float usualFrameRate;
    private float worstFrameRate = float.MaxValue;

    public static PMProvidersManager? instance => live.Value.Alive();

    /// <summary>
    /// Whether whoever is to go straight into a level may do so. In the trial he waits until no advert network is to come any more: none comes
    /// while he drives.
    /// </summary>
    public static bool MayDrive => OutsideChoice.Current is { IsTrial: false } or { IsBare: true }
        || PluginManager.IsPluginManagerReady && instance is { waiting.Count: 0 };

    /// <summary>Null while it does not live; asking makes it come.</summary>
    public IProvider? this[string tag] => ContainsKey(tag) ? providers[tag] : null;

    public void Initialize(PMBannersMechanism banners, PlatformPluginManager manager)
    {
        live.Value = this;
        (bannersMechanism, ppm) = (banners, manager);
        new SceneObject("PMFPS", Transform).Add<PMFPS>();
        new SceneObject("PMMemCounter", Transform).Add<PMMemoryCounter>();
        LoadProvidersData();
    }

    /// <summary>The packaged list; the first line of a tag counts. Without a list there are no providers.</summary>
    public void LoadProvidersData()
    {
        const string path = "PluginManager/common/pm_android_providers_data";
        providersData.Clear();
        foreach (var provider in PMSerializer.Deserialize(Assets.Text(path) ?? ""))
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

    /// <summary>A configuration holds: whoever it names may come, in the order that it wants.</summary>
    public void PluginManagerIsStarted()
    {
        SetNumber("PM_PROVIDER_INIT_TIME", ref timeOfPluginsInit);
        SetNumber("PM_PROVIDER_INIT_FPS", ref leastFrameRate);
        foreach (var data in waiting.Where(data => !IsNeeded(data)).ToList())
        {
            waiting.Remove(data);
            data.waitForInit = false; // a later configuration may want it
        }

        foreach (var data in providersData.Values)
        {
            if (IsNeeded(data) && data.priority is PMProviderPriority.on_start or PMProviderPriority.on_idle && !providers.ContainsKey(data.tag))
                Queue(data);
        }

        string[] order = ppm.GetParameter("PM_PROVIDER_QUEUE").SplitWithoutEmpty(';');
        PMProvider[] sorted = [.. waiting.OrderBy(data => data.priority != PMProviderPriority.on_start).ThenBy(PlaceOf)]; // keeps the order of others
        waiting.Clear();
        waiting.AddRange(sorted);

        int PlaceOf(PMProvider data) => Array.IndexOf(order, data.tag) is var place and >= 0 ? place : order.Length;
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

    /// <summary>As if it had never been described.</summary>
    public void ExcludeProvider(string pluginTag)
    {
        providers.Remove(pluginTag);
        providersData.Remove(pluginTag);
        waiting.RemoveAll(data => data.tag == pluginTag);
    }

    /// <summary>Its interstitials and lists of games; also when it is still to come.</summary>
    public void ExcludeAdProvider(string pluginTag)
    {
        if (providers.TryGetValue(pluginTag, out var provider))
            provider.IsProviderEnable = false;
        else
            providersData.GetValueOrDefault(pluginTag)?.enableAds = false;
    }

    public void ExcludeVideoProvider(string pluginTag)
    {
        if (!providers.TryGetValue(pluginTag, out var provider))
            providersData.GetValueOrDefault(pluginTag)?.enableVideo = false;
        else if (provider is IVideoAds videos)
            videos.IsVideoEnable = false;
    }

    public void ExcludeBannerProvider(string pluginTag)
    {
        if (!providers.TryGetValue(pluginTag, out var provider))
            providersData.GetValueOrDefault(pluginTag)?.enableBanners = false;
        else if (provider is IBannerProvider banners)
            banners.IsBannerEnable = false;
    }

    public IReadOnlyDictionary<string, IProvider> GetProviders() => providers;

    public IReadOnlyDictionary<string, PMProvider> GetProvidersData() => providersData;

    /// <summary>It is one more tag for a provider that has its own.</summary>
    public static bool IsAlternativeTag(string providerTag) => providerTag != "AA" && instance?.providersData.ContainsKey(providerTag) == false;

    protected override void Frame()
    {
        if (!isInitializatorOn)
            return;

        const float share = 0.02f; // of the newest frame
        usualFrameRate = usualFrameRate == 0 ? Application.FrameRate : Maths.Lerp(usualFrameRate, Application.FrameRate, share);
        worstFrameRate = Math.Min(worstFrameRate, Application.FrameRate);
    }

    private bool RunsSmoothly => leastFrameRate > 0
        ? Application.FrameRate >= leastFrameRate
        : Application.FrameRate >= usualFrameRate - 0.25f * (usualFrameRate - worstFrameRate);

    /// <summary>Adverts only where a sequence names them.</summary>
    private static bool IsNeeded(PMProvider data) => data.type != PMProviderType.ad || AdSequenceReader.usedTags.Contains(data.tag);

    private void Queue(PMProvider data)
    {
        if (data.waitForInit)
            return;

        data.waitForInit = true;
        if (data.priority == PMProviderPriority.on_idle)
            waiting.Insert(0, data);
        else
            waiting.Add(data);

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
            if (ppm.GetGameState() == PMGameState.gameplay || !ConsentManager.instance!.ConsentsReady || !RunsSmoothly || waiting.Count == 0)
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
        if (float.TryParse(ppm.GetRemoteParameter(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            && value is >= 0 and < float.PositiveInfinity)
            field = value;
    }

    private static readonly PerRun<PMProvidersManager?> live = new();
}
