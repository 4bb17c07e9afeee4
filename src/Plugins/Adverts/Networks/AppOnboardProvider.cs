using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// AppOnboard: small shows to play, in one zone, as videos. Its program fetches them by itself. A failure for good ends that until one comes
/// that is not.
/// </summary>
public sealed class AppOnboardProvider : NetworkProvider, IVideoAds, IVideoTracking, IConsent
{
    private string zoneId = "";
    private bool isInitialized, isVideoShowed, isStoreVisited, permanentFail;

    public AppOnboardProvider() => IsProviderEnable = false;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "AOB";

    public bool IsVideoAvailable() => isInitialized && !permanentFail && Network.IsLoaded(zoneId);

    public void CacheVideo(string variant)
    {
        if (!isInitialized)
            return;

        OnGetVideoRequestEvent(variant);
        Network.Load(zoneId, AdvertKind.Video);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (isVideoShowed)
            return;

        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        (isVideoShowed, isStoreVisited) = (true, false);
        Network.Show(zoneId, variant);
    }

    /// <summary>The program could not fetch a show.</summary>
    public void OnAppOnboardFail(bool permanent)
    {
        PMLogger.Log($"AppOnBoard OnAppOnboardFail {permanent} {Network.Error} {zoneId}");
        permanentFail = permanent;
        if (!isVideoShowed)
            return;

        isVideoShowed = false;
        OnFailWhileWathchingVideo();
    }

    /// <summary>Application and zone.</summary>
    protected override void Initialize(string?[] ids)
    {
        if (!HasConsent)
            Log.Warning("==== apponboard no consent: it works all the same, since it takes nothing that is the player's.");

        (zoneId, isInitialized, IsProviderEnable) = (Id(ids, 1), true, true);
        Network.Load(zoneId, AdvertKind.Video);
    }

    /// <summary>Reports come when a show has ended.</summary>
    protected override void HearVideo(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.Loaded:
                OnVideoCachedSuccessfulEvent();
                break;
            case AdvertNews.LoadFailed or AdvertNews.ShowFailed:
                OnAppOnboardFail(permanent: false);
                break;
            case AdvertNews.Clicked:
                isStoreVisited = true;
                break;
            case AdvertNews.Completed or AdvertNews.Left when isVideoShowed:
                isVideoShowed = false;
                Finish(news == AdvertNews.Completed);
                break;
        }
    }

    private void Finish(bool hasReachedEnd)
    {
        if (!hasReachedEnd)
        {
            OnVideoWatchingCaneceled();
            return;
        }

        if (isStoreVisited)
            OnVideoClickEvent();

        OnVideoDisplayEvent();
        OnVideoWatchedWithSuccess(1);
    }
}
