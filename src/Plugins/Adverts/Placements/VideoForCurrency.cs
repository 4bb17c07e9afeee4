using System.Globalization;
using Velmorin;
using Velmorin.Advertisements;
using Velmorin.Data.Config;

namespace VideoAdBehaviours;

/// <summary>A fixed amount of a currency for a video that was seen to its end.</summary>
public static class VideoForCurrency
{
    /// <param name="callback">Told once, after the payment.</param>
    public static void Show(string videoForCurrencyKey, Action<VideoPlaybackResult>? callback = null)
    {
        Log.InfoFormat("Show video for currency '{0}'", videoForCurrencyKey);
        if (Find(videoForCurrencyKey) is not { } entry)
        {
            Log.ErrorFormat("Video For Currency with key '{0}' was not found", videoForCurrencyKey);
            callback?.Invoke(VideoPlaybackResult.Failed);
            return;
        }

        Core.Adverts.Videos.Show(entry.key, (_, result) =>
        {
            if (result == VideoPlaybackResult.Finished)
                Core.Store.AddCurrency(GetCurrency(entry.key)!, GetVideoReward(entry.key));

            callback?.Invoke(result);
        });
    }

    /// <summary>0: there is no such offer.</summary>
    public static int GetVideoReward(string videoKey)
    {
        if (Find(videoKey) is not { } entry)
            return 0;

        string? wanted = Core.Plugins.Config.GetParameter($"VIDEO_FOR_CURRENCY_REWARD_{videoKey.ToUpperInvariant()}", null);
        return int.TryParse(wanted, NumberStyles.None, CultureInfo.InvariantCulture, out int reward) ? reward : entry.reward;
    }

    /// <summary>Null: there is no such offer.</summary>
    public static string? GetCurrency(string videoKey)
    {
        string wanted = Core.Plugins.Config.GetParameter($"VIDEO_FOR_CURRENCY_CURRENCY_{videoKey.ToUpperInvariant()}", "");
        return Core.Store.GetCurrency(wanted) != null ? wanted : Find(videoKey)?.currecy;
    }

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
