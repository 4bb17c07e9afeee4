using Kerbline.Plugins.Outside;
using PM;

/// <summary>Vungle: videos that pay, at one place.</summary>
public sealed class AndroidVungleProvider : AdvertProvider, IVideoAds, IVideoTracking
{
    private string placementId = "Default";
    private bool isCaching;

    /// <summary>Every clip pays, whatever the network says.</summary>
    private bool alwaysReward;

    public PMVideoAvailability Availability => PMVideoAvailability.instant;

    protected override string Code => "VU";

    public bool IsVideoAvailable() => Network.IsLoaded(placementId);

    public void CacheVideo(string variant)
    {
        if (isCaching || IsVideoAvailable())
            return;

        isCaching = true;
        Network.Load(placementId);
    }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        Network.Show(placementId);
    }

    /// <summary>Application, placement.</summary>
    protected override void Initialize(string?[] ids)
    {
        placementId = ids.ElementAtOrDefault(1) ?? placementId;
        alwaysReward = PluginManager.GetParameter("PM_VUNGLE_ALWAYS_REWARD").ToUpperInvariant() == "TRUE";
    }

    protected override void Hear(AdvertNews news, string unit)
    {
        switch (news)
        {
            case AdvertNews.Loaded:
                isCaching = false;
                OnVideoCachedSuccessfulEvent();
                break;
            case AdvertNews.LoadFailed:
                isCaching = false;
                break;
            case AdvertNews.Opened:
                OnVideoDisplayEvent();
                break;
            case AdvertNews.Completed:
            case AdvertNews.Left when alwaysReward:
                OnVideoWatchedWithSuccess(1);
                break;
            case AdvertNews.Left:
                OnVideoWatchingCaneceled();
                break;
            case AdvertNews.ShowFailed:
                OnFailWhileWathchingVideo();
                break;
        }
    }
}
