using Kerbline.Plugins.Outside;

/// <summary>Flurry: videos in one space. The adapter asks the network by itself whether there is one, not more often than twice a second.</summary>
public sealed class AndroidFlurryProvider : NetworkProvider, IAdsProvider, IVideoAds, IVideoTracking
{
    private const float adTimeDelay = 0.5f; // seconds

    private string videoSpace = "";
    private double adTimeCounterStart = double.MinValue;
    private bool availableRecently;
    private bool showVideo;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "FL";

    public bool ShowAd(string variant) => false;

    public bool ShowMoreGames(string variant) => false;

    public bool IsVideoAvailable()
    {
        if (Clock.RealNow - adTimeCounterStart < adTimeDelay)
            return availableRecently;

        adTimeCounterStart = Clock.RealNow;
        Check();
        return availableRecently = Network.IsLoaded(videoSpace);
    }

    public void CacheVideo(string variant) { }

    public void ShowVideoForCoin(string variant)
    {
        if (Network.IsLoaded(videoSpace))
        {
            (showVideo, availableRecently) = (true, false);
            Network.Show(videoSpace, variant);
        }
        else
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
        }

        Check();
    }

    /// <summary>The space.</summary>
    protected override void Initialize(string?[] ids)
    {
        videoSpace = Id(ids, 0);
        Check();
    }

    /// <summary>One that is on the screen ends once; the network gives no reports about it.</summary>
    protected override void HearVideo(AdvertNews news, string unit)
    {
        if (news is AdvertNews.Loaded or AdvertNews.LoadFailed)
        {
            base.HearVideo(news, unit);
        }
        else if (showVideo && news is AdvertNews.Completed or AdvertNews.Left or AdvertNews.ShowFailed)
        {
            showVideo = false;
            base.HearVideo(news, unit);
        }
    }

    private void Check() => Network.Load(videoSpace, AdvertKind.Video);
}
