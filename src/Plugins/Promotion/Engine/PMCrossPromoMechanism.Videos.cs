using PM;

// Promotional videos. The player's news go to the providers, not here.
public sealed partial class PMCrossPromoMechanism
{
    private PMCrossPromoApplication? currentVideoApp, currentInterstitialVideoApp;

    /// <summary>Answered inside the call.</summary>
    public void CacheVideo(string location, string variant)
    {
        currentVideoApp = campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithVideo();
        if (Load(currentVideoApp?.GetVideo(), CPVideoType.video))
            Tell(VideoCacheSucces, currentVideoApp!.AppId);
        else
            Tell(VideoCacheFailEvent, variant);
    }

    public void ShowVideoForCoin(string variant) => Show(currentVideoApp, CPVideoType.video);

    public void CacheInterstitialVideo(string location, string variant)
    {
        currentInterstitialVideoApp = campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithInterstitialVideo();
        if (Load(currentInterstitialVideoApp?.GetInterstitialVideo(), CPVideoType.interstitial))
            Tell(interstitialVideoCacheSucces, currentInterstitialVideoApp!.AppId);
        else
            Tell(interstitialVideoCacheFailEvent, variant);
    }

    public void ShowInterstitialVideo(string variant) => Show(currentInterstitialVideoApp, CPVideoType.interstitial);

    /// <summary>What the first promotion of this run was about, when it was a video.</summary>
    internal string FirstVideoAppId => currentVideoApp?.AppId ?? "";

    /// <summary>In the place of the first picture.</summary>
    private void ShowVideoOnStart(string location)
    {
        currentVideoApp = campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithVideo();
        if (!Load(currentVideoApp?.GetVideo(), CPVideoType.video))
        {
            FirstVideoWatched();
            return;
        }

        PlatformPluginManager.instance?.BlockBackFromBackground();
        PluginManager.TriggerBackFromBackground();
        Show(currentVideoApp, CPVideoType.video);
    }

    private static bool Load(PMCrossPromoVideoData? video, CPVideoType type)
    {
        if (video == null)
            return false;

        CrossPromoAdsBinding.LoadStream(video.videoURL ?? "", video.videoDuration, video.videoExitTime, video.loop ?? "", type);
        return true;
    }

    private static void Show(PMCrossPromoApplication? app, CPVideoType type)
    {
        if (app == null)
            return;

        app.WasDisplayed();
        CrossPromoAdsBinding.ShowVideo(type);
    }
}
