using Velmorin.Hosting;
using Velmorin.UI.DefinedWindows;

namespace Velmorin.Advertisements;

internal sealed class Videos : IVideos
{
    private VideosConfig config = new();
    private VideoConfig? currentVideo;
    private Action<string, VideoPlaybackResult>? currentCallback;

    public event Action<string>? PlaybackWillStart;

    public event Action<string>? PlaybackFinished;

    public event Action<string>? PlaybackFailed;

    public event Action<string>? PlaybackCancelled;

    public event Action<string, bool>? AvailabilityChanged;

    /// <summary>A value of one video that the outside configuration may change: both names in capitals, joined by "_".</summary>
    public static string GetItemConfigParameter(string videoTypeName, string parameterName, string defaultValue) =>
        Core.Plugins?.Config.GetParameter($"{videoTypeName}_{parameterName}".ToUpperInvariant(), null) is { Length: > 0 } value ? value : defaultValue;

    public void Initialize(VideosConfig section)
    {
        config = section;
        config.failPopup.OnValidate();
        config.cancelPopup.OnValidate();
        var player = Core.Plugins.Ads.Video;
        player.ShowingSuccess += OnSuccess;
        player.ShowingFail += OnFail;
        player.ShowingCancel += OnCancel;
        player.AvailabilityChange += OnAvailabilityChange;
        Core.Plugins.Config.NewConfigDownloaded += Cache;
        Cache();
    }

    public void Deinitialize()
    {
        var player = Core.Plugins.Ads.Video;
        player.ShowingSuccess -= OnSuccess;
        player.ShowingFail -= OnFail;
        player.ShowingCancel -= OnCancel;
        player.AvailabilityChange -= OnAvailabilityChange;
        Core.Plugins.Config.NewConfigDownloaded -= Cache;
    }

    public void Show(string videoAdKey, Action<string, VideoPlaybackResult>? callback)
    {
        Log.InfoFormat("Videos.Show {0}", videoAdKey);
        EachHandler.Call(PlaybackWillStart, videoAdKey);
        var entry = Find(videoAdKey);
        if (entry == null)
            Log.ErrorFormat("Videos '{0}' is not defined in Adverts Config", videoAdKey);

        if (entry == null || currentVideo != null)
        {
            callback?.Invoke(videoAdKey, VideoPlaybackResult.Failed);
            EachHandler.Call(PlaybackFailed, videoAdKey);
            return;
        }

        (currentVideo, currentCallback) = (entry, callback);
        Adverts.ShowActivity(transition: true, () => Core.Plugins.Ads.Video.Show(entry.pmVariant));
    }

    public bool IsAvailable(string videoAdKey)
    {
        if (Find(videoAdKey) is { } entry)
            return Core.Plugins.Ads.Video.IsAvailable(entry.pmVariant);

        Log.ErrorFormat("Videos of type '{0}' is not defined in Adverts Config", videoAdKey);
        return false;
    }

    /// <summary>Loads ahead, so that the offers for them can come up.</summary>
    private void Cache() => config.configs.ForEach(entry => Core.Plugins.Ads.Video.Cache(entry.pmVariant));

    private VideoConfig? Find(string videoAdKey) => config.configs.Find(entry => entry.key == videoAdKey);

    private void OnAvailabilityChange(string variant, bool isAvailable)
    {
        if (config.configs.Find(entry => entry.pmVariant == variant) is { } entry)
            EachHandler.Call(AvailabilityChanged, handler => handler(entry.key, isAvailable));
    }

    private void OnSuccess(string variant) => Finish(VideoPlaybackResult.Finished, PlaybackFinished, null);

    private void OnFail(string variant) => Finish(VideoPlaybackResult.Failed, PlaybackFailed, config.failPopup);

    private void OnCancel(string variant) => Finish(VideoPlaybackResult.Canceled, PlaybackCancelled, config.cancelPopup);

    /// <summary>Free again before anybody hears of it: the caller may start the next one.</summary>
    private void Finish(VideoPlaybackResult result, Action<string>? listeners, MessageDialogContent? popup)
    {
        if (currentVideo is not { } entry)
            return;

        var callback = currentCallback;
        (currentVideo, currentCallback) = (null, null);
        Adverts.HideActivity(transition: true);
        if (entry.showFailurePopups && popup?.buttonsContent is { Length: > 0 })
            Core.UI.DefinedWindows.MessageDialog.Show(popup);

        callback?.Invoke(entry.key, result);
        EachHandler.Call(listeners, entry.key);
    }
}
