using Velmorin.Plugins.Adverts;
using Velmorin.States;
using Velmorin.UI;

namespace Velmorin.Advertisements;

/// <summary>
/// Decides by state and window which banner belongs on the screen. The module's lock and its own one hide it; then it looks anew. Nobody
/// asks for a banner.
/// </summary>
internal sealed class Banners(Semaphore restrictions) : IBanners
{
    private BannersConfig bannersConfig = new();
    private BannerConfig? currentConfig;
    private bool isInitialized, areWindowsHeard;

    public Semaphore DisplayRestrictions { get; } = new();

    private static IBanner Shown => Core.Plugins.Ads.Banner;

    public void Initialize(BannersConfig section)
    {
        if (isInitialized)
            return;

        (bannersConfig, isInitialized) = (section, true);
        if (restrictions.IsLocked)
            Log.Info("Displaying ads is disabled. Banners won't be shown");

        foreach (var gate in (ReadOnlySpan<Semaphore>)[restrictions, DisplayRestrictions])
        {
            gate.Locked += Hide;
            gate.Unlocked += ShowForTop;
        }

        Core.States.ActiveStateWillChange += OnStateWillChange;
        Core.States.ActiveStateChanged += OnStateChanged;
    }

    public void Deinitialize()
    {
        if (!isInitialized)
            return;

        isInitialized = false;
        foreach (var gate in (ReadOnlySpan<Semaphore>)[restrictions, DisplayRestrictions])
        {
            gate.Locked -= Hide;
            gate.Unlocked -= ShowForTop;
        }

        Core.States.ActiveStateWillChange -= OnStateWillChange;
        Core.States.ActiveStateChanged -= OnStateChanged;
        HearWindows(false);
    }

    private static bool Fits(BannerContext context, IState state, IWindow? window) => state.Key == context.stateKey && context.uiWindowContext switch
    {
        WindowContext.ExcludedWindows => window == null || !context.excludedWindows.Contains(window.Key),
        WindowContext.SpecifiedWindows => window != null && context.specifiedWindows.Contains(window.Key),
        _ => true
    };

    private void OnStateWillChange(IState? previous, IState? next)
    {
        HearWindows(false);
        Hide();
    }

    /// <summary>Before the first change of state nobody sees a banner.</summary>
    private void OnStateChanged(IState? previous, IState? current)
    {
        HearWindows(true);
        Show(Core.UI.GetCurrentFocusedWindow());
    }

    private void HearWindows(bool on)
    {
        if (areWindowsHeard == on)
            return;

        areWindowsHeard = on;
        if (on)
        {
            Core.UI.WindowWillShow += OnWindowWillShow;
            Core.UI.WindowShown += OnWindowShown;
            Core.UI.WindowHidden += OnWindowHidden;
        }
        else
        {
            Core.UI.WindowWillShow -= OnWindowWillShow;
            Core.UI.WindowShown -= OnWindowShown;
            Core.UI.WindowHidden -= OnWindowHidden;
        }
    }

    private void OnWindowWillShow(IWindow window)
    {
        if (window is not HudWindow && Find(window) == null)
            Hide();
    }

    private void OnWindowShown(IWindow window)
    {
        if (window is not HudWindow)
            Show(window);
    }

    private void OnWindowHidden(IWindow window)
    {
        if (window is not HudWindow)
            ShowForTop();
    }

    private BannerConfig? Find(IWindow? window) => Core.States.Active is { } state
        ? bannersConfig.configs.Find(entry => entry.contexts.Exists(context => Fits(context, state, window)))
        : null;

    private void ShowForTop() => Show(Core.UI.GetTopHistoryWindow());

    private void Show(IWindow? window)
    {
        if (Find(window) is not { } entry || entry == currentConfig)
            return;

        if (restrictions.IsLocked || DisplayRestrictions.IsLocked)
        {
            Log.Info("Won't show banner as it's blocked from outside");
            return;
        }

        currentConfig = entry;
        Shown.Show(entry.pmVariant, entry.bannerPlacement);
    }

    private void Hide()
    {
        if (currentConfig == null)
            return;

        currentConfig = null;
        Shown.Hide();
    }
}
