using Kerbline.Plugins.Outside;
using PM;

/// <summary>
/// Videos of Audience Network, one object of its library for each place. That library answers on threads of its own: its answers go to
/// "FANProvider" as texts, which arrive on the main thread.
/// </summary>
public static class PMFANBinding
{
    public const string LibraryClass = "com.facebook.ads.RewardedVideoAd";

    /// <summary>Nothing while one is on its way.</summary>
    public static void CacheVideo(string placement)
    {
        PMLogger.Log($"FAN Binding cache {placement}", PMLogLevel.LOW);
        var ads = AllRewardedVideoAds.Value;
        if (ads.GetValueOrDefault(placement) is { IsCaching: true } || ForeignClasses.Make(LibraryClass) is not { } ad)
            return;

        var record = ads[placement] = new RewardedVideoAdStucture(ad);
        ad.Call("create", placement);
        ad.Call("setAdListener", new RewardedVideoAdBridgeListenerProxy(placement, record));
        ad.Call("loadAd");
    }

    public static bool IsVideoReady(string placement) =>
        AllRewardedVideoAds.Value.GetValueOrDefault(placement) is { IsCaching: false } record && record.Ad.Call("isAdLoaded") is true;

    public static void ShowVideo(string placement)
    {
        PMLogger.Log($"FAN Binding show {placement}", PMLogLevel.LOW);
        AllRewardedVideoAds.Value.GetValueOrDefault(placement)?.Ad.Call("show");
    }

    private static readonly PerRun<Dictionary<string, RewardedVideoAdStucture>> AllRewardedVideoAds = new(() => []);

    private sealed class RewardedVideoAdStucture(IForeignClass ad)
    {
        private volatile bool isCaching = true;

        public IForeignClass Ad => ad;

        /// <summary>Until the library has answered in any way.</summary>
        public bool IsCaching { get => isCaching; set => isCaching = value; }
    }

    /// <summary>Called by the library, on any thread.</summary>
    private sealed class RewardedVideoAdBridgeListenerProxy(string placement, RewardedVideoAdStucture record) : IForeignClass
    {
        public object? Call(string method, params object?[] arguments)
        {
            if (method == "onError")
                Log.Info($"FAN error: {arguments[0]} placement: {placement}");

            string? message = method switch
            {
                "onError" => nameof(FANProvider.VideoDidFail),
                "onAdLoaded" => nameof(FANProvider.VideoDidLoad),
                "onAdClicked" => nameof(FANProvider.VideoDidClick),
                "onLoggingImpression" => nameof(FANProvider.VideoWillLogImpression),
                "onRewardedVideoCompleted" => nameof(FANProvider.VideoDidComplete),
                "onRewardedVideoClosed" => nameof(FANProvider.VideoDidClose),
                "onRewardServerFailed" or "onRewardServerSuccess" => null,
                _ => throw new ArgumentException($"The listener has no method '{method}'.")
            };
            if (method is not ("onAdClicked" or "onLoggingImpression"))
                record.IsCaching = false;

            if (message != null)
                ForeignMessages.Send(nameof(FANProvider), message, placement);

            return null;
        }
    }
}
