/// <summary>
/// Adverts that are pieces of mark-up or addresses. One that was on the screen counts as seen, however it is closed. The two kinds differ
/// only in what they hand to the library that shows them.
/// </summary>
public abstract class TagsProvider : AdvertProvider, IAdsProvider, ICachedInterstitial, IInterstitialTracking, IVideoTracking, IVideoAds
{
    private bool isVideoShowed;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "MZ";

    protected abstract string Interstitial { get; }

    protected abstract string Video { get; }

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        IsAdShowed = IsInterstitialCached();
        if (IsAdShowed)
            ShowTag(Interstitial);
        else
            AtFrameEnd(OnAdFail);

        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant) => Load(Interstitial);

    public bool IsInterstitialCached() => IsTagReady(Interstitial);

    public void CacheVideo(string variant) => Load(Video);

    public bool IsVideoAvailable() => IsTagReady(Video);

    public void ShowVideoForCoin(string variant)
    {
        isVideoShowed = IsVideoAvailable();
        if (isVideoShowed)
            ShowTag(Video);
        else
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    /// <summary>What is shown there; empty: nothing, and nothing is loaded.</summary>
    protected abstract string GetTag(string placement);

    protected abstract void LoadTag(string placement, string tag);

    protected abstract void ShowTag(string placement);

    protected abstract bool IsTagReady(string placement);

    protected void LoadSucces(string placement)
    {
        if (placement == Interstitial)
            OnInterstitialCachedSuccessfulEvent();
        else if (placement == Video)
            OnVideoCachedSuccessfulEvent();
    }

    /// <summary>The library has one word for all that fails: what is on its way to the screen fails there.</summary>
    protected void LoadFail(string placement)
    {
        if (placement == Interstitial && IsAdShowed)
        {
            IsAdShowed = false;
            OnAdFail();
        }
        else if (placement == Video && isVideoShowed)
        {
            isVideoShowed = false;
            OnFailWhileWathchingVideo();
        }
        else if (placement == Interstitial)
        {
            OnInterstitialCachedFailEvent();
        }
        else if (placement == Video)
        {
            OnVideoCachedFailEvent();
        }
    }

    protected void DisplaySuccess(string placement)
    {
        if (placement == Interstitial && IsAdShowed)
        {
            IsAdShowed = false;
            OnInterstitialDisplayEvent();
            OnEndOfAd();
        }
        else if (placement == Video && isVideoShowed)
        {
            isVideoShowed = false;
            OnVideoDisplayEvent();
            OnVideoWatchedWithSuccess(1);
        }
    }

    private void Load(string placement)
    {
        if (!IsTagReady(placement) && GetTag(placement) is { Length: > 0 } tag)
            LoadTag(placement, tag);
    }
}
