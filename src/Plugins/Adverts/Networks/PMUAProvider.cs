using System.Globalization;
using PM;

/// <summary>The same network's other program, which tells its news by name. There is never a video either.</summary>
public sealed class PMUAProvider : AdvertProvider, IVideoAds, IVideoTracking, IConsent
{
    private const string separator = "_^_";

    private string videoPlacement = "videoUnit";

    /// <summary>Whoever joins the program sets it when a video begins.</summary>
    public bool IsWhileShowingVideo { get; set; }

    public PMVideoAvailability Availability => PMVideoAvailability.instant;

    protected override string Code => "UA";

    public bool IsVideoAvailable() => false;

    public void CacheVideo(string variant) { }

    public void ShowVideoForCoin(string variant)
    {
        if (!IsWhileShowingVideo)
            AtFrameEnd(OnFailWhileWathchingVideo);
    }

    [Callable]
    public void UAReady(string placement) => When(placement, OnVideoCachedSuccessfulEvent);

    [Callable]
    public void UADidStart(string placement) => When(placement, OnVideoDisplayEvent);

    [Callable]
    public void UADidClick(string placement) => When(placement, OnVideoClickEvent);

    [Callable]
    public void UADidError(string message) => PMLogger.Log($"PMUAProvider :: UADidError :: {message}");

    [Callable]
    public void UAPlacementStateChanged(string message) => PMLogger.Log($"PMUAProvider :: UAPlacementStateChanged :: {message}");

    /// <param name="message">The place, "_^_", and 2 for seen, 1 for closed early, 0 for failed.</param>
    [Callable]
    public void UADidFinnish(string message)
    {
        if (!IsWhileShowingVideo || !message.StartsWith(videoPlacement, StringComparison.Ordinal))
            return;

        IsWhileShowingVideo = false;
        int result = int.TryParse(message.Split(separator).ElementAtOrDefault(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out int told) ? told : 0;
        if (result == 2)
            OnVideoWatchedWithSuccess(1);
        else if (result == 1)
            OnVideoWatchingCaneceled();
        else if (result == 0)
            OnFailWhileWathchingVideo();
    }

    protected override void Initialize(string?[] ids)
    {
        if (PluginManager.GetParameter("SarnelAdsVideoPlacement") is { Length: > 0 } place)
            videoPlacement = place;
    }

    private void When(string placement, Action tell)
    {
        if (placement == videoPlacement)
            tell();
    }
}
