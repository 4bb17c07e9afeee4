using System.Globalization;
using Velmorin;
using Velmorin.Advertisements;

namespace VideoAdBehaviours;

/// <summary>What all offers of coins for a video share: who is asked, when it pays, and which parameters count more than the tables.</summary>
internal static class PaidVideo
{
    /// <param name="key">The place in the game; null: there is no such offer.</param>
    /// <param name="currency">What it pays in, asked for when it has been earned.</param>
    /// <param name="amount">How much.</param>
    /// <param name="callback">Told once, after the payment.</param>
    public static void Show(string? key, Func<string?> currency, Func<int> amount, Action<VideoPlaybackResult>? callback)
    {
        if (key == null)
        {
            callback?.Invoke(VideoPlaybackResult.Failed);
            return;
        }

        Core.Adverts.Videos.Show(key, (_, result) =>
        {
            if (result == VideoPlaybackResult.Finished && currency() is { } paid)
                Core.Store.AddCurrency(paid, amount());

            callback?.Invoke(result);
        });
    }

    /// <summary>Why there is no such offer.</summary>
    /// <param name="section">Of the configuration.</param>
    /// <param name="unknown">What is told when only this offer is missing.</param>
    /// <param name="key">The place in the game.</param>
    public static void Explain(string section, string unknown, string key)
    {
        if (Core.Config.GetContainer(section) == null)
            Log.Error("Video For Currency config not found.");
        else
            Log.ErrorFormat(unknown, key);
    }

    /// <param name="stem">Of the parameter's name; "_" and the key follow it in capitals.</param>
    /// <param name="key">The place in the game.</param>
    /// <param name="usual">Without such a parameter, or when it is no number.</param>
    public static int Amount(string stem, string key, int usual) =>
        int.TryParse(Videos.GetItemConfigParameter(stem, key, ""), NumberStyles.None, CultureInfo.InvariantCulture, out int amount) ? amount : usual;

    public static float Factor(string stem, string key, float usual) =>
        float.TryParse(Videos.GetItemConfigParameter(stem, key, ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float factor) ? factor : usual;

    /// <summary>One that the store does not know is passed over.</summary>
    public static string? Currency(string stem, string key, string? usual) =>
        Videos.GetItemConfigParameter(stem, key, "") is { Length: > 0 } wanted && Core.Store.IsCurrencyDefined(wanted) ? wanted : usual;
}
