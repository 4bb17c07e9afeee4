using Kerbline.Plugins.Outside;

/// <summary>
/// Adverts that are pieces of mark-up or addresses. One that was on the screen counts as seen, however it is closed. The two kinds differ
/// only in what they hand to the program that shows them.
/// </summary>
public abstract class TagsProvider : NetworkProvider, IAdsProvider, ICachedInterstitial, IInterstitialTracking, IVideoTracking, IVideoAds
{
    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    protected override string Code => "MZ";

    protected abstract string Interstitial { get; }

    protected abstract string Video { get; }

    public bool ShowAd(string variant)
    {
        if (IsAdShowed)
            return false;

        if (IsInterstitialCached())
            ShowInterstitial(Interstitial, variant);
        else
            AtFrameEnd(OnAdFail);

        return true;
    }

    public bool ShowMoreGames(string variant) => false;

    public void CacheInterstitial(string variant)
    {
        if (Resolve(Interstitial) != "")
            Network.Load(Interstitial, AdvertKind.Interstitial);
    }

    public bool IsInterstitialCached() => Network.IsLoaded(Interstitial);

    public void CacheVideo(string variant)
    {
        if (Resolve(Video) != "")
            Network.Load(Video, AdvertKind.Video);
    }

    public bool IsVideoAvailable() => Network.IsLoaded(Video);

    public void ShowVideoForCoin(string variant)
    {
        if (IsVideoAvailable())
            Network.Show(Video, variant);
        else
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    /// <summary>What is shown there; empty: nothing, and nothing is loaded.</summary>
    protected abstract string Resolve(string placement);

    protected override void HearInterstitial(AdvertNews news, string unit)
    {
        if (news is AdvertNews.Completed or AdvertNews.Left)
            OnInterstitialDisplayEvent();

        if (news is not (AdvertNews.Opened or AdvertNews.Clicked))
            base.HearInterstitial(news, unit);
    }

    protected override void HearVideo(AdvertNews news, string unit)
    {
        bool isSeen = news is AdvertNews.Completed or AdvertNews.Left;
        if (isSeen)
            OnVideoDisplayEvent();

        if (news is not (AdvertNews.Opened or AdvertNews.Clicked))
            base.HearVideo(isSeen ? AdvertNews.Completed : news, unit);
    }
}
