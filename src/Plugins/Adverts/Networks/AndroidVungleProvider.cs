using Kerbline.Plugins.Outside;
using PM;

/// <summary>Vungle: videos that pay, at one place.</summary>
public sealed partial class AndroidVungleProvider : NetworkProvider, IVideoAds, IVideoTracking
{
    private string placementId = "Default";
    private bool isInitialized;

    /// <summary>Every clip pays, whatever the network says.</summary>
    private bool alwaysReward;

    /// <summary>One that pays is on the screen.</summary>
    private bool videoForCoinShowed;

    public PMVideoAvailability Availability => PMVideoAvailability.instant;

    protected override string Code => "VU";

    public bool IsVideoAvailable()
    {
        if (isInitialized)
            return Network.IsLoaded(placementId);

        PMLogger.Log("Vungle not initialized!");
        return false;
    }

    /// <summary>This network gets no report about requests.</summary>
    public void CacheVideo(string variant) => Network.Load(placementId, AdvertKind.Video);

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        OnFalseBackFromBackground();
        videoForCoinShowed = true;
        Network.Show(placementId, variant);
    }

    /// <summary>Application, placement.</summary>
    protected override void Initialize(string?[] ids)
    {
        placementId = ids.ElementAtOrDefault(1) ?? placementId;
        isInitialized = true;
        alwaysReward = PluginManager.GetParameter("PM_VUNGLE_ALWAYS_REWARD").ToUpperInvariant() == "TRUE";
    }

    protected override void HearVideo(AdvertNews news, string unit)
    {
        if (news is AdvertNews.Completed or AdvertNews.Left or AdvertNews.ShowFailed)
            videoForCoinShowed = false;

        base.HearVideo(news == AdvertNews.Left && alwaysReward ? AdvertNews.Completed : news, unit);
    }
}
