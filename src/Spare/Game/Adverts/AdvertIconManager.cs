using Velmorin.States;
using Velmorin.Store;
using Velmorin.UI;

namespace VirovovIror.Advertisement;

/// <summary>
/// Shows the signs of a window while it is open. They lie over everything, so they go while a popup covers it, while the player buys or rates,
/// and with the state of the game.
/// </summary>
public sealed class AdvertIconManager
{
    /// <summary>Width by height from which a window counts as wide.</summary>
    private const float wide = 311f / 180;

    private static readonly string[] hideIconsMenus =
        ["SkipLevel", "UnlockLevel", "Settings", "VideoAdCanceledMenu", "VideoAdNotAvailableMenu", "CongratulationsModal", "CloudInfo"];

    private static readonly MenuVariantData[] menuVariants =
    [
        new("Play", IconPlacementVariant.MenuScenePlayMenu, "menu"),
        new("Levels", IconPlacementVariant.CommonSceneLevelsMenu, null),
        new("EndGameMenu", IconPlacementVariant.GameSceneEndGameMenu, "gameplay"),
        new("Garage", IconPlacementVariant.MenuSceneGarageMenu, "menu")
    ];

    private readonly Dictionary<IconPlacementVariant, List<AdvertIconPlacement>> iconPlacements = [];

    /// <summary>Those whose windows are open.</summary>
    private readonly HashSet<IconPlacementVariant> active = [];

    /// <summary>Popups that cover them. One that was open before the window may bring it below 0.</summary>
    private int hidePopupCounter;
    private bool hidenByStore;

    private AdvertIconManager()
    {
        Core.Store.ItemPurchasePopupOpened += OnPurchaseStart;
        Core.Store.ItemPurchaseStart += OnPurchaseStart;
        Core.Store.ItemPurchaseSuccess += OnPurchaseEnd;
        Core.Store.ItemPurchaseFail += OnPurchaseEnd;
        Core.Plugins.Social.Rating.RatingPopupOpened += TryHideIconsOnOpenPopup;
        Core.Plugins.Social.Rating.RatingSuccess += TryShowIconsOnClosePopup;
        Core.Plugins.Social.Rating.RatingFail += TryShowIconsOnClosePopup;
    }

    public static AdvertIconManager Instance => instance.Value;

    public static bool IconsAvailable => Core.Plugins.Ads.InteractiveIcons.IsAvailable;

    /// <summary>Once.</summary>
    public void InitIcons()
    {
        Core.UI.WindowShown += OnWindowShown;
        Core.UI.WindowWillShow += window => OnCover(window, TryHideIconsOnOpenPopup);
        Core.UI.WindowHidden += window => OnCover(window, TryShowIconsOnClosePopup);
        Core.UI.WindowWillHide += OnWindowWillHide;
        Core.States.ActiveStateWillChange += OnStateWillChange;
        foreach (var entry in menuVariants)
        {
            if (Core.UI.GetWindow(entry.menuName) is { IsVisible: true } open)
                OnWindowShown(open);
        }
    }

    public void RegisterClient(AdvertIconPlacement placement)
    {
        if (!iconPlacements.TryGetValue(placement.iconVariant, out var list))
            iconPlacements[placement.iconVariant] = list = [];

        list.Add(placement);
        if (active.Contains(placement.iconVariant))
            placement.Register();

        list.Sort((one, other) => one.priority.CompareTo(other.priority));
    }

    public void RemoveClient(AdvertIconPlacement placement)
    {
        if (iconPlacements.GetValueOrDefault(placement.iconVariant)?.Remove(placement) == true)
            placement.Unregister(0);
    }

    public void ShowIcons(IconPlacementVariant variant) => iconPlacements.GetValueOrDefault(variant)?.ForEach(placement => placement.Register());

    public void HideIcons(IconPlacementVariant variant, float hideAnimationTime) =>
        iconPlacements.GetValueOrDefault(variant)?.ForEach(placement => placement.Unregister(hideAnimationTime));

    public void HideAllIcons(float hideAnimationTime)
    {
        foreach (var variant in iconPlacements.Keys)
            HideIcons(variant, hideAnimationTime);

        active.Clear();
    }

    public int GetVariantIconCount(IconPlacementVariant variant) => iconPlacements.GetValueOrDefault(variant)?.Count ?? 0;

    public bool HasIconVarian(IconPlacementVariant variant) => iconPlacements.ContainsKey(variant);

    public static bool ScreenVariantMatch(AdIconScreenVariant iconScreenVariant) =>
        iconScreenVariant == AdIconScreenVariant.Aspect_Any
        || iconScreenVariant == ((float)Display.Width / Display.Height >= wide ? AdIconScreenVariant.Aspect_16x9 : AdIconScreenVariant.Aspect_4x3);

    private static bool IsCovered => hideIconsMenus.Any(key => Core.UI.GetWindow(key) is { IsVisible: true });

    private static IEnumerable<IconPlacementVariant> VariantsOf(IWindow window) =>
        from entry in menuVariants
        where entry.menuName == window.Key && (entry.sceneName == null || entry.sceneName == Core.States.Active?.Key)
        select entry.variant;

    private void OnWindowShown(IWindow window)
    {
        foreach (var variant in VariantsOf(window))
        {
            active.Add(variant);
            ShowIcons(variant);
        }
    }

    private void OnWindowWillHide(IWindow window)
    {
        foreach (var variant in VariantsOf(window))
        {
            active.Remove(variant);
            HideIcons(variant, 0);
        }
    }

    private static void OnCover(IWindow window, Action react)
    {
        if (hideIconsMenus.Contains(window.Key))
            react();
    }

    private void TryHideIconsOnOpenPopup()
    {
        var covered = active.Where(variant => GetVariantIconCount(variant) > 0).ToList();
        if (hidePopupCounter == 0)
            covered.ForEach(variant => HideIcons(variant, 0));

        hidePopupCounter += covered.Count > 0 ? 1 : 0;
    }

    private void TryShowIconsOnClosePopup()
    {
        var uncovered = active.Where(variant => GetVariantIconCount(variant) > 0).ToList();
        if (hidePopupCounter == 1)
            uncovered.ForEach(ShowIcons);

        hidePopupCounter -= hidePopupCounter > 0 || uncovered.Count > 0 ? 1 : 0;
    }

    private void OnPurchaseStart(string item)
    {
        if (hidenByStore || IsCovered)
            return;

        hidenByStore = true;
        TryHideIconsOnOpenPopup();
    }

    private void OnPurchaseEnd(string item)
    {
        if (!hidenByStore || IsCovered)
            return;

        FrameTasks.Run(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.Frame;
            if (!hidenByStore)
                yield break; // the state has changed meanwhile

            hidenByStore = false;
            TryShowIconsOnClosePopup();
        }
    }

    private void OnStateWillChange(IState? from, IState? to)
    {
        HideAllIcons(0);
        (hidePopupCounter, hidenByStore) = (0, false);
    }

    /// <param name="menuName">The window.</param>
    /// <param name="variant">Its signs.</param>
    /// <param name="sceneName">The only state in which they count; null: any.</param>
    private sealed record MenuVariantData(string menuName, IconPlacementVariant variant, string? sceneName);

    private static readonly PerRun<AdvertIconManager> instance = new(() => new AdvertIconManager());
}
