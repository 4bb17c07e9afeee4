using Kerbline.Plugins.Outside;
using PM;

/// <summary>AdColony: videos in one zone, during which the game takes no touches. Each that was opened pays, however it is closed.</summary>
public sealed class AdColonyProvider : NetworkProvider, IVideoAds, ITouchesDisablingPossible, IVideoTracking, IConsent
{
    private bool isInitialized;
    private string zoneID = "";

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "AC";

    protected override bool WantsConsent => true;

    public bool IsVideoAvailable() => isInitialized && Network.IsLoaded(zoneID);

    public void CacheVideo(string variant)
    {
        if (isInitialized)
            LoadVideo(zoneID, variant);
        else
            OnVideoCachedFailEvent();
    }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnTouchesDisable();
        OnFalseBackFromBackground();
        Network.Show(zoneID, variant);
    }

    /// <summary>Application and zone.</summary>
    protected override void Initialize(string?[] ids) => (zoneID, isInitialized) = (Id(ids, 1), true);

    protected override void HearVideo(AdvertNews news, string unit)
    {
        if (news == AdvertNews.Clicked)
            return;

        if (news == AdvertNews.Expired)
            PMLogger.Log("AdColonyProvider :: AdExpired");

        base.HearVideo(news == AdvertNews.Left ? AdvertNews.Completed : news, unit);
    }
}
