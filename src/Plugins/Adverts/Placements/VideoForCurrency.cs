using Velmorin;
using Velmorin.Advertisements;
using Velmorin.Data.Config;

namespace VideoAdBehaviours;

/// <summary>A fixed amount of a currency for a video that was seen to its end.</summary>
public static class VideoForCurrency
{
    /// <summary>The outside configuration is there, which may change the sums.</summary>
    public static event Action? Initialized { add => Core.Plugins.Initialized += value; remove => Core.Plugins?.Initialized -= value; }

    /// <param name="videoForCurrencyKey">The place in the game.</param>
    /// <param name="callback">Told once, after the payment.</param>
    public static void Show(string videoForCurrencyKey, Action<VideoPlaybackResult>? callback = null)
    {
        Log.InfoFormat("Show video for currency '{0}'", videoForCurrencyKey);
        var entry = Find(videoForCurrencyKey);
        if (entry == null)
            PaidVideo.Explain(VideosForCurrencyConfig.ConfigKey, "Video For Currency with key '{0}' was not found", videoForCurrencyKey);

        PaidVideo.Show(entry?.key, () => GetCurrency(videoForCurrencyKey), () => GetVideoReward(videoForCurrencyKey), callback);
    }

    /// <summary>0: there is no such offer.</summary>
    public static int GetVideoReward(string videoKey) =>
        Find(videoKey) is { } entry ? PaidVideo.Amount("VIDEO_FOR_CURRENCY_REWARD", videoKey, entry.reward) : 0;

    /// <summary>Null: there is no such offer.</summary>
    public static string? GetCurrency(string videoKey) =>
        Find(videoKey) is { } entry ? PaidVideo.Currency("VIDEO_FOR_CURRENCY_CURRENCY", videoKey, entry.currecy) : null;

    private static VideoForCurrencyConfig? Find(string key) =>
        Core.Config.GetDeserializedContainer<VideosForCurrencyConfig>(VideosForCurrencyConfig.ConfigKey).videos.Find(entry => entry.key == key);
}

public class VideosForCurrencyConfig : ConfigNode
{
    public const string ConfigKey = "videoForCurrency";

    public override string Key => ConfigKey;

    public List<VideoForCurrencyConfig> videos = [];
}

public class VideoForCurrencyConfig
{
    /// <summary>Also the key of the video.</summary>
    public string key = "";

    public int reward;
    public string currecy = "";
}
