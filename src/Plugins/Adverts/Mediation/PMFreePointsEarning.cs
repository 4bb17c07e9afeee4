using PM;
using Velmorin.Hosting;

/// <summary>
/// Finds somebody who can show a video that pays, and loads some ahead while the player does not drive. Each request ends in exactly one
/// of watched, cancelled and failed; after a failure another provider gets one try. Offer walls are its other half.
/// </summary>
public sealed partial class PMFreePointsEarning : Behaviour
{
    private const int MAX_TRY_COUNT = 1;
    private const int usualLoads = 3;
    private const float loadTime = 2; // seconds that a load is shown as running

    private readonly Dictionary<string, IVideoAds> videoAdsProviders = [];
    private readonly Dictionary<string, AdSequenceReader> videoAds = [];
    private PMProvidersManager providers = null!;
    private int maxCachedAllowed = usualLoads;
    private string? actualVariant;
    private int tryAgainCount;

    /// <summary>Null: none is on the screen.</summary>
    public Ad? actualVideo { get; private set; }

    /// <summary>Something of this kind is on the screen.</summary>
    public bool IsDisplayed { get; private set; }

    public event AdActionString? VideoWillShowEvent;

    public event AdActionInt? VideoWatchedWithSuccessEvent;

    public event AdAction? FailWhileWathchingVideoEvent;

    public event AdAction? VideoWatchingCaneceledEvent;

    public void Initialize(PMProvidersManager providersManager) => providers = providersManager;

    /// <summary>All that live by now.</summary>
    public void InitProviders(PMProvidersManager providersManager)
    {
        maxCachedAllowed = int.TryParse(PluginManager.GetRemoteParameter("PM_MAX_VID_CACH"), out int most) ? most : usualLoads;
        foreach (var (tag, provider) in providersManager.GetProviders())
            AddNewProvider(tag, provider, PMProvidersManager.IsAlternativeTag(tag));
    }

    /// <param name="tag">By which sequences name it.</param>
    /// <param name="provider">Any; those without videos and offers are passed over.</param>
    /// <param name="isAlternative">One more tag for a provider whose news arrive already.</param>
    public void AddNewProvider(string tag, IProvider provider, bool isAlternative)
    {
        AddOffers(tag, provider, isAlternative);
        if (provider is not IVideoAds videos || !videoAdsProviders.TryAdd(tag, videos) || isAlternative)
            return;

        videos.VideoWatchedWithSuccessEvent += points => Finish(provider, () => EachHandler.Call(VideoWatchedWithSuccessEvent, handler => handler(points)));
        videos.VideoWatchingCaneceledEvent += () => Finish(provider, () => EachHandler.Call(VideoWatchingCaneceledEvent, handler => handler()));
        videos.FailWhileWathchingVideoEvent += () => OnVideoWatchFail(provider);
    }

    public void AddVideoAdsSequence(string variant, string sequence) => videoAds[variant] = Read(variant, sequence);

    public void ClearVideoAdsSequences() => videoAds.Clear();

    public bool SkipProvider(Ad ad) => Provider(ad) is not { } provider || !IsVideoAvailable(ad, provider);

    /// <summary>The configuration names videos for this place.</summary>
    public bool HasVideos(string variant) => Find(variant) is { Count: > 0 };

    /// <summary>How many more the player may see at this place today, when the configuration limits them. -1: as many as he likes.</summary>
    public static int LeftToday(string variant)
    {
        var sequence = PlatformPluginManager.instance?.freePoints.Find(variant);
        int left = 0;
        for (int i = 0; i < sequence?.Count; i++)
        {
            int more = sequence.Item(i).LeftToday;
            if (more < 0)
                return -1;

            left += more;
        }

        return left;
    }

    /// <summary>Where there is none, the next ones begin to load.</summary>
    public bool IsAnyVideoAdAvailable(string variant)
    {
        if (Find(variant) is not { } sequence)
            return false;

        sequence.SortByPriorities();
        int loads = 0;
        for (int i = 0; i < sequence.Count; i++)
        {
            var ad = sequence.Item(i);
            if (Provider(ad) is not { IsVideoEnable: true } provider || provider.Availability == PMVideoAvailability.impossible_to_verify)
                continue;

            bool isAvailable = IsVideoAvailable(ad, provider);
            if (isAvailable && provider is not IManyPlacementsVideo)
                return true;

            int most = isAvailable ? maxCachedAllowed - 1 : maxCachedAllowed;
            bool mayLoad = PluginManager.GetGameState() != PMGameState.gameplay && loads < most;
            bool isWanted = !isAvailable || maxCachedAllowed >= usualLoads && !((IManyPlacementsVideo)provider).AreAllPlacementCached();
            if (mayLoad && isWanted)
            {
                loads++;
                Load(variant, ad, provider);
            }

            if (isAvailable)
                return true;
        }

        return false;
    }

    public void ShowVideoForCoin(string variant)
    {
        string? failed = actualVideo?.Name;
        if (Find(variant) is { } sequence && Choose(sequence, failed) is { } ad)
        {
            (actualVideo, actualVariant, IsDisplayed) = (ad, variant, true);
            EachHandler.Call(VideoWillShowEvent, handler => handler(ad.Name));
            PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.show_video, ad.Name);
            if (ad.Location != "" && Provider(ad) is IVideoLocation places)
                places.ShowVideoForCoin(variant, ad.Location);
            else
                Provider(ad)!.ShowVideoForCoin(variant);

            ad.AdShowed();
            return;
        }

        PMLogger.Log($"SEQUENCE {variant} {(Find(variant) == null ? "DONT EXIST" : "HAVE 0 AVAILABLE VIDEO ADS")}");
        Clear();
        AtFrameEnd(Fail);
    }

    private static AdSequenceReader Read(string variant, string text)
    {
        var reader = new AdSequenceReader();
        reader.LoadAdSequence(text, variant, PMSequenceType.video);
        return reader;
    }

    private static bool IsVideoAvailable(Ad ad, IVideoAds provider) =>
        ad.Location != "" && provider is IVideoLocation places ? places.IsVideoAvailable(ad.Location) : provider.IsVideoAvailable();

    private void Load(string variant, Ad ad, IVideoAds provider)
    {
        int activity = PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.cache_video, ad.Name);
        Core.BehaviourHost.InvokeAfterRealtime(() => PMActivityTracker.StopTrackPluginActivity(activity), loadTime);
        if (ad.Location != "" && provider is IVideoLocation places)
            places.CacheVideo(variant, ad.Location);
        else
            provider.CacheVideo(variant);
    }

    /// <summary>An entry that stays in front is asked each time; all others take their turns.</summary>
    private Ad? Choose(AdSequenceReader sequence, string? failed)
    {
        sequence.SortByPriorities();
        for (int passed = 0; passed <= sequence.Count + 1; passed++)
        {
            var ad = sequence.PeekNextAd() is { Forever: true } first ? first : sequence.GetNextAd();
            if (ad.Name != failed && Provider(ad) is { IsVideoEnable: true } provider && IsVideoAvailable(ad, provider))
                return ad;

            if (ad.Forever)
                sequence.GetNextAd();
        }

        return null;
    }

    private AdSequenceReader? Find(string variant) => videoAds.GetValueOrDefault(variant) ?? videoAds.GetValueOrDefault("default");

    /// <summary>Asking for one that is not there yet lets it be made.</summary>
    private IVideoAds? Provider(Ad ad) =>
        providers.ContainsKey(ad.Name) && !ad.LimitReached() ? videoAdsProviders.GetValueOrDefault(ad.Name) : null;

    private void OnVideoWatchFail(IProvider provider)
    {
        if (!IsShowing(provider))
            return;

        PMActivityTracker.StopTrackPluginActivity(PMActivityType.show_video, actualVideo!.Name);
        IsDisplayed = false;
        if (tryAgainCount++ < MAX_TRY_COUNT)
        {
            PMLogger.Log("OnVideoWatchFail BUT TRY AGAIN");
            ShowVideoForCoin(actualVariant!);
        }
        else
        {
            PMLogger.Log("OnVideoWatchFail");
            Finish(provider, Fail);
        }
    }

    /// <summary>Only the one that shows something can end it.</summary>
    private void Finish(IProvider provider, Action tell)
    {
        if (!IsShowing(provider))
            return;

        PMActivityTracker.StopTrackPluginActivity(PMActivityType.show_video, actualVideo!.Name);
        Clear();
        tell();
    }

    private bool IsShowing(IProvider provider) => actualVideo is { } ad && videoAdsProviders.GetValueOrDefault(ad.Name) is { } shown
        && (shown == provider || (shown as IFrontProvider)?.Behind == provider);

    private void Clear() => (actualVideo, actualVariant, tryAgainCount, IsDisplayed) = (null, null, 0, false);

    private void Fail() => EachHandler.Call(FailWhileWathchingVideoEvent, handler => handler());

    private void AtFrameEnd(Action tell)
    {
        RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            tell();
        }
    }
}
