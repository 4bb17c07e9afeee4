using PM;

// Promotional videos. The player's news go to the providers, not here.
public sealed partial class PMCrossPromoMechanism
{
    /// <summary>The last ones that were chosen: one that pays, and one between other things.</summary>
    private Clip? currentVideo, currentInterstitialVideo;

    /// <summary>Answered inside the call.</summary>
    public void CacheVideo(string location, string variant)
    {
        currentVideo = ChooseVideo(location);
        if (currentVideo is { } chosen)
        {
            Load(chosen, CPVideoType.video);
            Tell(VideoCacheSucces, chosen.App.AppId);
        }
        else
        {
            Tell(VideoCacheFailEvent, variant);
        }
    }

    public void ShowVideoForCoin(string variant) => Show(currentVideo, CPVideoType.video);

    public void CacheInterstitialVideo(string location, string variant)
    {
        var app = campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithInterstitialVideo();
        currentInterstitialVideo = app?.GetInterstitialVideo() is { } video ? new Clip(app, video) : null;
        if (currentInterstitialVideo is { } chosen)
        {
            Load(chosen, CPVideoType.interstitial);
            Tell(interstitialVideoCacheSucces, chosen.App.AppId);
        }
        else
        {
            Tell(interstitialVideoCacheFailEvent, variant);
        }
    }

    public void ShowInterstitialVideo(string variant) => Show(currentInterstitialVideo, CPVideoType.interstitial);

    /// <summary>What the first promotion of this run was about, when it was a video.</summary>
    internal string FirstVideoAppId => currentVideo?.App.AppId ?? "";

    /// <summary>In the place of the first picture.</summary>
    private void ShowVideoOnStart(string location)
    {
        if (ChooseVideo(location) is not { } first)
        {
            FirstVideoWatched();
            return;
        }

        currentVideo = first;
        PlatformPluginManager.instance?.BlockBackFromBackground();
        PluginManager.TriggerBackFromBackground();
        Show(currentVideo, CPVideoType.video);
    }

    private Clip? ChooseVideo(string location)
    {
        var app = campaigns.GetValueOrDefault(location)?.GetNextCrossPromoWithVideo();
        return app?.GetVideo() is { } video ? new Clip(app, video) : null;
    }

    private static void Load(Clip clip, CPVideoType type) =>
        CrossPromoAdsBinding.LoadStream(clip.Video.videoURL ?? "", clip.Video.videoDuration, clip.Video.videoExitTime, clip.Video.loop ?? "", type);

    /// <summary>The player holds one video: that of the other kind may have come since.</summary>
    private static void Show(Clip? clip, CPVideoType type)
    {
        if (clip == null)
            return;

        Load(clip, type);
        clip.App.WasDisplayed();
        CrossPromoAdsBinding.ShowVideo(type);
    }

    private sealed record Clip(PMCrossPromoApplication App, PMCrossPromoVideoData Video);
}
