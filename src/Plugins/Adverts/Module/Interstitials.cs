using System.Globalization;
using PM;
using Velmorin.Hosting;

namespace Velmorin.Advertisements;

/// <summary>One at a time, each with exactly one answer.</summary>
internal sealed class Interstitials(Semaphore restrictions) : IInterstitials
{
    private const string IntervalKeyAppendix = "_interval";

    private readonly Dictionary<string, InterstitialData> interstitialData = [];
    private InterstitialsConfig config = new();
    private InterstitialConfig? current;
    private Action<bool>? currentCallback;
    private bool isInitialized;

    public event Action<string>? WillShow;

    public event Action<string>? ShowFailed;

    public event Action<string>? Hidden;

    public void Initialize(InterstitialsConfig section)
    {
        if (isInitialized)
            return;

        (config, isInitialized) = (section, true);
        config.configs.ForEach(Cache);
        Core.Plugins.Ads.Interstitial.InterstitialWillShow += OnWillShow;
        Core.Plugins.Ads.Interstitial.InterstitialHide += OnHide;
        Core.Plugins.Ads.Interstitial.InterstitialShowFail += OnFail;
    }

    public void Deinitialize()
    {
        if (!isInitialized)
            return;

        isInitialized = false;
        Core.Plugins.Ads.Interstitial.InterstitialWillShow -= OnWillShow;
        Core.Plugins.Ads.Interstitial.InterstitialHide -= OnHide;
        Core.Plugins.Ads.Interstitial.InterstitialShowFail -= OnFail;
    }

    public void Show(string interstitialKey, Action<bool>? callback, bool onlyLoaded)
    {
        Log.InfoFormat("Interstitials.Show {0}", interstitialKey);
        var entry = config.configs.Find(entry => entry.key == interstitialKey);
        if (!isInitialized || FindRefusal(interstitialKey, entry) || onlyLoaded && !IsLoaded(entry!))
        {
            callback?.Invoke(false);
            return;
        }

        Log.InfoFormat("Display interstitial '{0}'", interstitialKey);
        (current, currentCallback) = (entry, callback);
        Cache(entry!);
        Core.Plugins.Ads.Interstitial.ShowCached(entry!.pmVariant);
    }

    private static bool IsLoaded(InterstitialConfig entry) =>
        PluginManager.IsAdCached(entry.pmVariant) && PlatformPluginManager.instance?.IsShowingAdsPossible(PMFunctionality.interestitials) == true;

    private static void Cache(InterstitialConfig entry) => Core.Plugins.Ads.Interstitial.Cache(entry.pmVariant);

    private bool FindRefusal(string key, InterstitialConfig? entry)
    {
        if (restrictions.IsLocked)
            Log.WarningFormat("Cannot show interstitial '{0}', displaying adverts is blocked", key);
        else if (entry == null)
            Log.WarningFormat("Interstitials '{0}' is not configured", key);
        else if (!IsIntervalValid(entry))
            Log.InfoFormat("Cannot show interstitial '{0}'. Interval of '{1}' was not yet reached.", key, entry.interval);
        else if (current != null)
            Log.InfoFormat("Cannot show interstitial '{0}'. Another show interstitial is currently being processed.", key);
        else
            return false;

        return true;
    }

    /// <summary>Counts the request.</summary>
    private bool IsIntervalValid(InterstitialConfig entry)
    {
        string? wanted = Core.Plugins.Config.GetParameter((entry.key + IntervalKeyAppendix).ToUpperInvariant(), null);
        uint interval = int.TryParse(wanted, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? unchecked((uint)number) // below 0: so large that it never comes
            : entry.interval;
        if (interval == 0)
            return true;

        if (!interstitialData.TryGetValue(entry.key, out var data))
            interstitialData[entry.key] = data = new InterstitialData();

        return ++data.callCount % interval == 0;
    }

    private void OnWillShow(string variant)
    {
        Adverts.ShowActivity(transition: false);
        EachHandler.Call(WillShow, current?.key ?? "");
    }

    private void OnHide(string variant) => Finish(true, Hidden);

    private void OnFail(string variant) => Finish(false, ShowFailed);

    /// <summary>Also for adverts that others have started; those have no key.</summary>
    private void Finish(bool isShown, Action<string>? listeners)
    {
        var (entry, callback) = (current, currentCallback);
        (current, currentCallback) = (null, null);
        Adverts.HideActivity(transition: false);
        if (entry != null)
            Cache(entry);

        callback?.Invoke(isShown);
        EachHandler.Call(listeners, entry?.key ?? "");
    }

    private sealed class InterstitialData
    {
        /// <summary>Requests since the start.</summary>
        public int callCount;
    }
}
