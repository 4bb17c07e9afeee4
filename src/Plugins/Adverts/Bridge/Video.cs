using Velmorin.Hosting;
using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

internal sealed class Video : IVideo
{
    /// <summary>Last answers, by variant.</summary>
    private readonly Dictionary<string, bool> lastAvailable = [];
    private AdInfo? currentAdInfo;

    public IAdInfo? LastShown { get; private set; }

    public string? ShownVariant { get; private set; }

    public bool IsShowing { get; private set; }

    public event Action<string>? ShowingStart;

    public event Action<string>? ShowingSuccess;

    public event Action<string>? ShowingFail;

    public event Action<string>? ShowingCancel;

    public event Action<string, bool>? AvailabilityChange;

    public void Initialize()
    {
        PluginManager.VideoAvailableEvent += OnLoaded;
        PluginManager.VideoDisplayedEvent += OnDisplayed;
        PluginManager.VideoClickedEvent += OnClicked;
        PluginManager.VideoWatchedWithSuccessEvent += OnWatched;
        PluginManager.VideoWatchingCancelledEvent += OnCancelled;
        PluginManager.FailWhileWathchingVideoEvent += OnFail;
        PlatformPluginManager.ConfigurationWasChangedEvent += LookAgain;
    }

    public void Deinitialize()
    {
        PluginManager.VideoAvailableEvent -= OnLoaded;
        PluginManager.VideoDisplayedEvent -= OnDisplayed;
        PluginManager.VideoClickedEvent -= OnClicked;
        PluginManager.VideoWatchedWithSuccessEvent -= OnWatched;
        PluginManager.VideoWatchingCancelledEvent -= OnCancelled;
        PluginManager.FailWhileWathchingVideoEvent -= OnFail;
        PlatformPluginManager.ConfigurationWasChangedEvent -= LookAgain;
    }

    public void Show() => Show("");

    public void Show(string variant)
    {
        Log.InfoFormat("PluginManager.ShowVideoForCoin '{0}'", variant);
        if (!IsShowing)
        {
            (ShownVariant, IsShowing) = (variant, true);
            currentAdInfo = new AdInfo { Variant = variant };
            EachHandler.Call(ShowingStart, variant);
        }

        PluginManager.ShowVideoForCoin(variant);
    }

    public void Cache(string variant) => PluginManager.CacheVideo(variant);

    public bool IsAvailable(string? variant)
    {
        if (variant == null)
            return false;

        bool isAvailable = PluginManager.IsAnyVideoAdAvaileable(variant);
        bool isNews = lastAvailable.GetValueOrDefault(variant) != isAvailable;
        lastAvailable[variant] = isAvailable;
        if (isNews)
            EachHandler.Call(AvailabilityChange, handler => handler(variant, isAvailable));

        return isAvailable;
    }

    private void OnLoaded(string tag) => LookAgain();

    /// <summary>Whoever has asked before hears of it now.</summary>
    private void LookAgain()
    {
        foreach (string variant in lastAvailable.Keys.ToArray())
            IsAvailable(variant);
    }

    private void OnDisplayed(string tag) => currentAdInfo?.ProviderId = tag;

    private void OnClicked(string tag) => currentAdInfo?.WasClicked = true;

    private void OnWatched(int points)
    {
        Log.Info("PluginManager.VideoWatchedWithSuccessEvent");
        LastShown = currentAdInfo;
        Finish(ShowingSuccess);
    }

    private void OnCancelled()
    {
        Log.Info("PluginManager.VideoWatchingCancelledEvent");
        LastShown = currentAdInfo;
        Finish(ShowingCancel);
    }

    private void OnFail()
    {
        Log.Info("PluginManager.FailWhileWathchingVideoEvent");
        Finish(ShowingFail);
    }

    /// <summary>Free again before anybody hears of it: a listener may start the next one.</summary>
    private void Finish(Action<string>? listeners)
    {
        string variant = ShownVariant ?? "";
        if (ShownVariant == null && listeners != null)
            Log.Warning("You are listening to Core.Plugins.Ads.Video events, but you are calling ShowVideo from external place.");

        (ShownVariant, IsShowing, currentAdInfo) = (null, false, null);
        EachHandler.Call(listeners, variant);
        LookAgain();
    }
}
