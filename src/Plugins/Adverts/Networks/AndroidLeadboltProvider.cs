/// <summary>Leadbolt: one module for interstitials, one for videos.</summary>
public sealed class AndroidLeadboltProvider : NetworkProvider, IAdsProvider, ICachedInterstitial, IVideoAds, IVideoTracking, IInterstitialTracking
{
    private const string interstitial = "inapp", video = "video";

    private bool isInitialized;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "LB";

    public bool ShowAd(string variant)
    {
        if (!isInitialized || IsAdShowed)
            return false;

        if (!IsInterstitialCached())
        {
            CacheInterstitial(variant);
            return false;
        }

        OnFalseBackFromBackground();
        ShowInterstitial(interstitial, variant);
        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (isInitialized && !IsAdShowed)
            LoadInterstitial(interstitial, variant);
    }

    public bool IsInterstitialCached() => isInitialized && Network.IsLoaded(interstitial);

    public bool IsVideoAvailable() => isInitialized && Network.IsLoaded(video);

    public void CacheVideo(string variant)
    {
        if (isInitialized)
            LoadVideo(video, variant);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            CacheVideo(variant);
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        Network.Show(video, variant);
    }

    /// <summary>The key of the account.</summary>
    protected override void Initialize(string?[] ids) => isInitialized = true;
}
