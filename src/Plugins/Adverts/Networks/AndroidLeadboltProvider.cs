using Kerbline.Plugins.Outside;

/// <summary>Leadbolt: one module for interstitials, one for videos.</summary>
public sealed class AndroidLeadboltProvider : InterstitialProvider, IVideoAds, IVideoTracking, IInterstitialTracking
{
    private const string video = "video";

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "LB";

    protected override string Interstitial => "inapp";

    protected override string NothingLoaded => $"LB : ShowAd : NO : {Network.IsLoading(Interstitial)}";

    public bool IsVideoAvailable() => IsInitialized && Network.IsLoaded(video);

    public void CacheVideo(string variant)
    {
        if (IsInitialized)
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
}
