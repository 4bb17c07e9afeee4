using PM;
using Velmorin.Hosting;

/// <summary>
/// Finds somebody who can show a video that pays, and loads some ahead while the player does not drive. Each request ends in exactly one
/// of watched, cancelled and failed; after a failure another provider gets one try.
/// </summary>
public sealed class PMFreePointsEarning : Behaviour
{
    private const int MostTries = 1;

    private readonly Dictionary<string, IVideoAds> videoAdsProviders = [];
    private readonly Dictionary<string, AdSequenceReader> videoAds = [];
    private PMProvidersManager providers = null!;
    private int maxCachedAllowed = 3;
    private Ad? actualVideo;
    private string? actualVariant;
    private int tryAgainCount;

    /// <summary>Something of this kind is on the screen.</summary>
    public bool IsDisplayed { get; private set; }

    public event AdActionInt? VideoWatchedWithSuccessEvent;

    public event AdAction? FailWhileWathchingVideoEvent;

    public event AdAction? VideoWatchingCaneceledEvent;

    public event AdAction? FailWhileShowingOfferWallEvent;

    public event AdActionInt? EarnPointsByOfferWallEvent;

    public event AdAction<int, string>? GetOfferWallPointsEvent;

    public event AdActionInt? GetAllOfferWallPointsEvent;

    public event AdAction? FailToGetOfferWallPointsEvent;

    public void Initialize(PMProvidersManager providersManager) => providers = providersManager;

    /// <summary>All that live by now.</summary>
    public void InitProviders(PMProvidersManager providersManager)
    {
        if (int.TryParse(PluginManager.GetRemoteParameter("PM_MAX_VID_CACH"), out int most))
            maxCachedAllowed = most;

        foreach (var (tag, provider) in providersManager.GetProviders())
            AddNewProvider(tag, provider, PMProvidersManager.IsAlternativeTag(tag));
    }

    /// <param name="isAlternative">One more tag for a provider whose news arrive already.</param>
    public void AddNewProvider(string tag, IProvider provider, bool isAlternative)
    {
        if (provider is not IVideoAds videos || !videoAdsProviders.TryAdd(tag, videos) || isAlternative)
            return;

        videos.VideoWatchedWithSuccessEvent += points => Finish(provider, () => EachHandler.Call(VideoWatchedWithSuccessEvent, handler => handler(points)));
        videos.VideoWatchingCaneceledEvent += () => Finish(provider, () => EachHandler.Call(VideoWatchingCaneceledEvent, handler => handler()));
        videos.FailWhileWathchingVideoEvent += () => OnVideoWatchFail(provider);
    }

    public void AddVideoAdsSequence(string variant, string sequence)
    {
        var reader = new AdSequenceReader();
        reader.LoadAdSequence(sequence, variant, PMSequenceType.video);
        videoAds[variant] = reader;
    }

    public void AddOfferWallsSequence(string variant, string sequence) => throw new NotImplementedException();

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

            if (provider.IsVideoAvailable())
                return true;

            if (PluginManager.GetGameState() != PMGameState.gameplay && loads++ < maxCachedAllowed)
                provider.CacheVideo(variant);
        }

        return false;
    }

    public void ShowVideoForCoin(string variant)
    {
        var failed = actualVideo;
        if (Find(variant) is { } sequence)
        {
            sequence.SortByPriorities();
            for (int tries = sequence.Count + 1; tries > 0; tries--)
            {
                var ad = sequence.PeekNextAd() is { Forever: true } first && tries == sequence.Count + 1 ? first : sequence.GetNextAd();
                if (ad.Name == failed?.Name || Provider(ad) is not { IsVideoEnable: true } provider || !provider.IsVideoAvailable())
                    continue;

                (actualVideo, actualVariant, IsDisplayed) = (ad, variant, true);
                provider.ShowVideoForCoin(variant);
                ad.AdShowed();
                return;
            }
        }

        Clear();
        AtFrameEnd(Fail);
    }

    /// <summary>There is no offer wall yet.</summary>
    public void ShowOfferWall(string variant) => AtFrameEnd(() => EachHandler.Call(FailWhileShowingOfferWallEvent, handler => handler()));

    public void GetOfferWallPoints(string variant) => AtFrameEnd(() => EachHandler.Call(FailToGetOfferWallPointsEvent, handler => handler()));

    private AdSequenceReader? Find(string variant) => videoAds.GetValueOrDefault(variant) ?? videoAds.GetValueOrDefault("default");

    /// <summary>Asking for one that is not there yet lets it be made.</summary>
    private IVideoAds? Provider(Ad ad) =>
        providers.ContainsKey(ad.Name) && !ad.LimitReached() ? videoAdsProviders.GetValueOrDefault(ad.Name) : null;

    private void OnVideoWatchFail(IProvider provider)
    {
        if (!IsShowing(provider))
            return;

        IsDisplayed = false;
        if (tryAgainCount++ < MostTries)
            ShowVideoForCoin(actualVariant!);
        else
            Finish(provider, Fail);
    }

    /// <summary>Only the one that shows something can end it.</summary>
    private void Finish(IProvider provider, Action tell)
    {
        if (!IsShowing(provider))
            return;

        Clear();
        tell();
    }

    private bool IsShowing(IProvider provider) => actualVideo is { } ad && videoAdsProviders.GetValueOrDefault(ad.Name) == provider;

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
