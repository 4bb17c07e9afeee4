using PM;

/// <summary>UA videos, without their program: there is never one. It keeps its place in sequences, and its hold on the touches.</summary>
public sealed class UAdsProvider : AdvertProvider, IVideoAds, ITouchesDisablingPossible, IVideoTracking, IConsent
{
    private int touchesSemafor;

    public PMVideoAvailability Availability => PMVideoAvailability.after_cache;

    /// <summary>The network's word for its one place.</summary>
    public string VideoPlacement { get; private set; } = "videoUnit";

    protected override string Code => "UA";

    public bool IsVideoAvailable() => false;

    public void CacheVideo(string variant) { }

    public void ShowVideoForCoin(string variant) => AtFrameEnd(() =>
    {
        Release();
        OnFailWhileWathchingVideo();
    });

    /// <summary>Counted: each needs one <see cref="Release"/>.</summary>
    public void Hold()
    {
        if (touchesSemafor++ == 0)
            OnTouchesDisable();
    }

    /// <summary>One too many changes nothing.</summary>
    public void Release()
    {
        if (touchesSemafor > 0 && --touchesSemafor == 0)
            OnTouchesEnable();
    }

    protected override void Initialize(string?[] ids) =>
        VideoPlacement = PluginManager.GetParameter("SarnelAdsVideoPlacement") is { Length: > 0 } place ? place : VideoPlacement;
}
