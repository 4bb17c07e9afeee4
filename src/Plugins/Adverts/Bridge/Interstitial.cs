using Velmorin.Hosting;
using Velmorin.Plugins.Adverts;

namespace PM.CoreModule.Advertisement;

internal sealed class Interstitial : IInterstitial
{
    private AdInfo? currentlyShown;

    public IAdInfo? LastShown { get; private set; }

    public string? ShownVariant { get; private set; }

    public bool IsShown { get; private set; }

    public event Action<string>? InterstitialWillShow;

    public event Action<string>? InterstitialShowFail;

    public event Action<string>? InterstitialHide;

    public void Initialize()
    {
        PluginManager.InterstitialWillShowEvent += OnWillShow;
        PluginManager.InterstitialDisplayedEvent += OnDisplayed;
        PluginManager.InterstitialClickedEvent += OnClicked;
        PluginManager.AdFailEvent += OnFail;
        PluginManager.EndOfAdEvent += OnEnd;
    }

    public void Deinitialize()
    {
        PluginManager.InterstitialWillShowEvent -= OnWillShow;
        PluginManager.InterstitialDisplayedEvent -= OnDisplayed;
        PluginManager.InterstitialClickedEvent -= OnClicked;
        PluginManager.AdFailEvent -= OnFail;
        PluginManager.EndOfAdEvent -= OnEnd;
    }

    public void Show(string variant)
    {
        Prepare(variant);
        PluginManager.ShowAdWithVariant(variant);
    }

    public void ShowCached(string variant)
    {
        Prepare(variant);
        PluginManager.ShowCachedAdWithVariant(variant);
    }

    public void Cache(string variant) => PluginManager.CacheAdWithVariant(variant);

    public void ShowMoreGames() => PluginManager.ShowMoreGames();

    public bool IsMoreGamesAvailable() => PluginManager.IsFunctionalityEnable(PMFunctionality.more_games);

    private void Prepare(string variant)
    {
        ShownVariant = variant;
        currentlyShown = new AdInfo { Variant = variant };
    }

    private void OnWillShow()
    {
        IsShown = true;
        EachHandler.Call(InterstitialWillShow, ShownVariant ?? "");
    }

    private void OnDisplayed(string tag) => currentlyShown?.ProviderId = tag;

    private void OnClicked(string tag) => currentlyShown?.WasClicked = true;

    private void OnEnd()
    {
        LastShown = currentlyShown;
        (IsShown, currentlyShown) = (false, null);
        EachHandler.Call(InterstitialHide, ShownVariant ?? "");
    }

    private void OnFail()
    {
        (IsShown, currentlyShown) = (false, null);
        EachHandler.Call(InterstitialShowFail, ShownVariant ?? "");
    }
}
