using Kerbline.Engine.Drawing;
using PM;

// Pictures that cover the game: loaded ahead, shown, clicked or closed.
public sealed partial class PMCrossPromoMechanism
{
    private const string ReportTag = "AA";
    private const string StoredPicture = "PMCPFIRST_";

    /// <summary>By place; banners have a mark behind it.</summary>
    private readonly Dictionary<string, (PMCrossPromoCreative Creative, Picture Picture)> cachedTexture = [];

    /// <summary>The first one of a run, while its stored picture is read.</summary>
    private (string Location, PMCrossPromoCreative Creative)? first;

    /// <summary>The stored picture that is on the screen; "": none.</summary>
    private string storedInUse = "";

    public bool IsCachedInterstitial(string location) => IsUsable(location, location);

    /// <summary>Answered by an event about the cache, perhaps inside the call.</summary>
    public void CacheInterstitial(string location, string variant)
    {
        if (IsCachedInterstitial(location))
        {
            Tell(InterstitialCacheFinnishedEvent, location);
        }
        else if (campaigns.GetValueOrDefault(location)?.GetNextCrossPromo()?.GetCreative() is { } creative)
        {
            ReportRequest(creative, PMAdType.interstitial, variant);
            Download(creative, PMImpressionType.cross_promo_interstitial,
                picture => KeepInterstitial(creative, location, picture), () => Tell(InterstitialCacheFailEvent, location));
        }
        else
        {
            Tell(InterstitialCacheFailEvent, location);
        }
    }

    /// <summary>Answered by the end or the failure of the picture, perhaps inside the call.</summary>
    /// <param name="isFirstAd">It never takes what lies ready, but may have a picture from the last run.</param>
    public void ShowInterstitial(string location, bool isFirstAd)
    {
        PMLogger.Log("PMCrossPromoMechanism :: ShowInterstitial");
        if (!isFirstAd && IsCachedInterstitial(location))
        {
            var (creative, picture) = cachedTexture[location];
            ShowInterstitialWhenReady(creative, location, picture);
            return;
        }

        if (campaigns.GetValueOrDefault(location)?.GetNextCrossPromo()?.GetCreative() is not { } chosen)
        {
            FailInterstitial(location);
            return;
        }

        ReportRequest(chosen, PMAdType.interstitial, PlatformPluginManager.LastAd.Variant);
        if (FirstInterstitialOn && PMNewResourceManager.IsReourceExist(StoredPicture + chosen.App.AppId))
        {
            first = (location, chosen);
            PMNewResourceManager.ResourceLoadedEvent += OnStoredLoaded;
            PMNewResourceManager.FailToLoadResourceEvent += OnStoredFailed;
            PMNewResourceManager.LoadResource(StoredPicture + chosen.App.AppId, useFIFO: false);
            return;
        }

        Download(chosen, PMImpressionType.cross_promo_interstitial, picture =>
        {
            StoreFirst(chosen, picture);
            ShowInterstitialWhenReady(chosen, location, picture);
        }, () => FailInterstitial(location));
    }

    public void ShowInterstitialWhenReady(PMCrossPromoCreative creative, string location, Picture tex)
    {
        OnTouchesDisable();
        cachedTexture.Remove(location); // it belongs to the screen now
        crossPromoObj.ShowInterstitial(creative, location, tex);
        PMAdTracker.instance?.TrackDisplay(ReportTag, PMAdType.interstitial, creative.App.AppId, PlatformPluginManager.LastAd.Variant, creative.Id);
    }

    private bool IsUsable(string location, string key) =>
        campaigns.GetValueOrDefault(location) is { } campaign && cachedTexture.TryGetValue(key, out var kept) && campaign.CanShowApp(kept.Creative.App);

    private void KeepInterstitial(PMCrossPromoCreative creative, string location, Picture picture)
    {
        StoreFirst(creative, picture);
        Keep(location, creative, picture);
        Tell(InterstitialCacheFinnishedEvent, location);
    }

    private void Keep(string key, PMCrossPromoCreative creative, Picture picture)
    {
        if (cachedTexture.Remove(key, out var former))
            World.Destroy(former.Picture);

        cachedTexture[key] = (creative, picture);
    }

    /// <summary>So that the next run can begin with it at once.</summary>
    private static void StoreFirst(PMCrossPromoCreative creative, Picture picture)
    {
        if (FirstInterstitialOn)
            PMNewResourceManager.AddResourceAsObject(PMNResourceType.texture, StoredPicture + creative.App.AppId, picture);
    }

    private void OnStoredLoaded(object content, string name)
    {
        if (TakeFirst(name) is not { } known)
            return;

        storedInUse = name;
        if (content is Picture picture)
            ShowInterstitialWhenReady(known.Creative, known.Location, picture);
        else
            FailInterstitial(known.Location);
    }

    private void OnStoredFailed(string name)
    {
        if (TakeFirst(name) is { } known)
            FailInterstitial(known.Location);
    }

    /// <summary>Null: the news are about another picture.</summary>
    private (string Location, PMCrossPromoCreative Creative)? TakeFirst(string name)
    {
        if (first is not { } known || name != StoredPicture + known.Creative.App.AppId)
            return null;

        first = null;
        PMNewResourceManager.ResourceLoadedEvent -= OnStoredLoaded;
        PMNewResourceManager.FailToLoadResourceEvent -= OnStoredFailed;
        return known;
    }

    private void FailInterstitial(string location)
    {
        OnTouchesDisable();
        EndFirst(hasFailed: true);
        Tell(InterstitialFailEvent, location);
    }

    private void EndFirst(bool hasFailed)
    {
        PMNewResourceManager.ReleaseResource(storedInUse);
        storedInUse = "";
        run.Value.CancelsFail |= hasFailed && FirstInterstitialOn;
        FirstInterstitialOn = false;
    }

    /// <summary>Answered once by one of the two, in a later frame.</summary>
    private void Download(PMCrossPromoCreative creative, PMImpressionType type, Action<Picture> use, Action fail)
    {
        PMActivityTracker.TrackAppRequest(creative.App.AppId, type);
        RunTask(Load());

        IEnumerator<Wait> Load()
        {
            PMLogger.Log($"PMCrossPromoMechanism START DOWNLOAD interstitial for {creative.App.AppId} and URL={creative.Link} type?={creative.Type}");
            var call = Web.Send(new WebRequest(creative.Link) { SizeLimit = MostBytes });
            yield return call;
            if (call.Error == null && Picture.Decode(call.Result!.Body) is { } picture)
            {
                use(picture);
                yield break;
            }

            PMLogger.Log(call.Error != null
                ? $"PMCrossPromoMechanism WARNING DOWNLOAD RESOURCE {creative.App.AppId}"
                : $"PMCrossPromoMechanism WARNING DWONLOAD LINK {creative.App.AppId} IS NULL");
            fail();
        }
    }

    /// <summary>The sign on the button that closes a picture. Without it the built-in one stays.</summary>
    private IEnumerator<Wait> DownloadRedCross(string url)
    {
        var call = Web.Send(new WebRequest(url) { SizeLimit = MostBytes });
        yield return call;
        if (call.Error == null && Picture.Decode(call.Result!.Body) is { } cross)
            crossPromoObj.SetCross(cross);
        else
            PMLogger.Log(call.Error != null
                ? $"PMCrossPromoMechanism WARNING DOWNLOAD RESOURCE {url}"
                : $"PMCrossPromoMechanism WARNING DOWNLOAD LINK {url} IS NULL");
    }

    private static void ReportRequest(PMCrossPromoCreative creative, PMAdType type, string variant) =>
        PMAdTracker.instance?.TrackRequest(ReportTag, type, creative.App.AppId, variant, creative.Id);

    private void OnInterstitialClick(string location, PMCrossPromoApplication app)
    {
        campaigns.GetValueOrDefault(location)?.CrossPromoWasClicked(app);
        OnInterstitialClose(location, app);
    }

    private void OnInterstitialClose(string location, PMCrossPromoApplication app)
    {
        EndFirst(hasFailed: false);
        Tell(InterstitialFinnishedEvent, location);
    }

    /// <summary>The display has refused it.</summary>
    private void OnInterstitialNotShown(string location, PMCrossPromoApplication app)
    {
        EndFirst(hasFailed: true);
        Tell(InterstitialFailEvent, location);
    }
}
