using Kerbline.Plugins.Outside;
using PM;

/// <summary>Clips of this game about itself. They come from nowhere else, so they are always loaded and ask for no consent.</summary>
public sealed class OwnClipProvider : AdvertProvider, IVideoAds, IVideoTracking
{
    /// <summary>Its name in sequences.</summary>
    public const string Tag = "OWN";

    private bool isShowing;

    public PMVideoAvailability Availability => PMVideoAvailability.instant;

    protected override string Code => Tag;

    public bool IsVideoAvailable() => !isShowing && IOwnClips.Current is { HasClip: true };

    public void CacheVideo(string variant) { }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsVideoAvailable())
        {
            AtFrameEnd(OnFailWhileWathchingVideo);
            return;
        }

        isShowing = true;
        IOwnClips.Current!.Show(variant, Finish);
        OnVideoDisplayEvent();
    }

    /// <summary>Whoever offers clips already hears that there are some.</summary>
    protected override void Initialize(string?[] ids) => AtFrameEnd(OnVideoCachedSuccessfulEvent);

    private void Finish(AdvertNews end)
    {
        if (!isShowing)
            return;

        isShowing = false;
        if (end == AdvertNews.Completed)
            OnVideoWatchedWithSuccess(1);
        else if (end == AdvertNews.Left)
            OnVideoWatchingCaneceled();
        else
            OnFailWhileWathchingVideo();
    }
}
