using PM;
using Velmorin.Hosting;

/// <summary>
/// Small moving signs that lead to something else of this game. It knows who has room for one: places of the window, signs of a scene, signs
/// in the game's windows. Each thing is shown at most once at a time. What there is to show comes from a list, see the other files.
/// </summary>
public sealed partial class PMInteractiveIconsManager : Behaviour
{
    private const string scriptName = nameof(PMInteractiveIconsManager) + " : ";

    /// <summary>All who have room, by their numbers.</summary>
    private readonly Dictionary<int, IInteractiveIcon> usedIconsDict = [];

    /// <summary>Those that show something.</summary>
    private readonly HashSet<int> usedIcons = [];

    /// <summary>They leave when they have hidden.</summary>
    private readonly HashSet<int> unregisteredIcons = [];
    private int limitOfInteractiveIcons = -1;
    private bool initialized;

    /// <summary>Place in pixels from the lower left.</summary>
    public event AdAction<int, int>? InteractiveIconWasShownEvent;

    public event AdAction<int, int>? InteractiveIconWasHiddenEvent;

    public static PMInteractiveIconsManager? instance => live.Value.Alive();

    /// <summary>False while something covers the game.</summary>
    public bool TouchesOn { get; private set; } = true;

    /// <summary>Once, by the platform manager.</summary>
    public void Initialize()
    {
        PluginManager.EnableAllTouchesEvent += SetTouchesOn;
        PluginManager.DisableAllTouchesEvent += SetTouchesOff;
        TarvoCameraScript.Open(Transform);
        TarvoCameraScript.RecalculateCameraSizeNow();
        if (Prefs.GetText(ListFileKey) is { Length: > 0 } kept)
        {
            if (File.Exists(kept))
                LoadRemoteIconsList(KeptList);
        }
        else
        {
            LoadIconsList("InteractiveIcons", "InteractiveIcons");
        }

        initialized = true;
    }

    public void RegisterIconPlace(int x, int y) => RegisterIconPlace(x, y, -1);

    public void RegisterIconPlace(int x, int y, int iconSize)
    {
        failCounter = -1;
        var place = new PMInteractiveIconPlace(x, y, iconSize);
        if (IsKnown(place.GetId()))
        {
            PMLogger.Log($"CAN NOT Register icon place [{x}, {y}] - already registered!");
        }
        else if (IsFull)
        {
            PMLogger.Log($"CAN NOT Register icon place [{x}, {y}], limit: {limitOfInteractiveIcons}, registered: {usedIconsDict.Count}");
        }
        else
        {
            PMLogger.Log($"RegisterIconPlace [{x}, {y}]");
            Join(new PMInteractiveIcon(place, this), staysWithoutContent: true);
        }
    }

    public void RegisterSceneInteractiveIcon(int iconId) => Register(iconId, () => new PMInteractiveIcon(iconId, this));

    /// <summary>Its window is about to show.</summary>
    public void RegisterCoreIcon(IInteractiveIcon icon) => Register(icon.Id, () => icon);

    /// <param name="timeToHide">Seconds.</param>
    public void UnregisterIconPlace(int x, int y, float timeToHide)
    {
        PMLogger.Log($"UnregisterIconPlace: {x}, {y}");
        Unregister(new PMInteractiveIconPlace(x, y, 0).GetId(), timeToHide, $"Unregister place <{x}, {y}> not possible, this place was never registered.");
    }

    public void UnregisterSceneInteractiveIcon(int iconId, float timeToHide) =>
        Unregister(iconId, timeToHide, $"Unregister scene interactive icon: {iconId} not possible, this icon was never registered.");

    public void UnregisterCoreIcon(IInteractiveIcon icon, float timeToHide) => UnregisterSceneInteractiveIcon(icon.Id, timeToHide);

    public void UnregisterAllIconPlaces(float timeToHide)
    {
        PMLogger.Log("UnregisterAllIconPlaces");
        foreach (int id in usedIconsDict.Keys.ToArray())
            Leave(id, timeToHide);

        StopRefreshing();
    }

    protected override void Created()
    {
        live.Value = this;
        Scenes.SceneLoaded += RefreshCollectionsAfterSceneChange;
    }

    protected override void Destroyed()
    {
        Scenes.SceneLoaded -= RefreshCollectionsAfterSceneChange;
        PluginManager.EnableAllTouchesEvent -= SetTouchesOn;
        PluginManager.DisableAllTouchesEvent -= SetTouchesOff;
    }

    private bool IsFull => limitOfInteractiveIcons >= 0 && usedIconsDict.Count >= limitOfInteractiveIcons;

    private bool IsKnown(int id) => usedIconsDict.ContainsKey(id) || usedIcons.Contains(id);

    private void SetTouchesOn() => TouchesOn = true;

    private void SetTouchesOff() => TouchesOn = false;

    private void Register(int id, Func<IInteractiveIcon> make)
    {
        failCounter = -1;
        if (unregisteredIcons.Remove(id))
            return; // its window came back before it had gone

        if (IsKnown(id) || IsFull)
        {
            PMLogger.Log($"CAN NOT register scene interactive icon. Why? Icon ID: {id}, limit: {limitOfInteractiveIcons}, icons count: "
                + $"{usedIconsDict.Count}, used on scene? {usedIconsDict.ContainsKey(id)}:{usedIcons.Contains(id)}");
            return;
        }

        PMLogger.Log($"RegisterSceneInteractiveIcon: {id}");
        Join(make(), staysWithoutContent: false);
    }

    private void Join(IInteractiveIcon icon, bool staysWithoutContent)
    {
        usedIconsDict[icon.Id] = icon;
        icon.IconClikedEvent += IconClicked;
        icon.IconHideEvent += IconHide;
        icon.ShowIconFailEvent += ShowIconFail;
        icon.IconShowEvent += OnInteractiveIconWasShown;
        if (haveConfig && !ShowIcon(icon) && !staysWithoutContent)
            Forget(icon.Id);

        RestartRefreshing();
    }

    private void Unregister(int id, float timeToHide, string refusal)
    {
        failCounter = -1;
        if (!Leave(id, timeToHide))
            PMLogger.Log(refusal);

        if (usedIcons.Count == 0)
            StopRefreshing();
    }

    private bool Leave(int id, float timeToHide)
    {
        if (!usedIconsDict.TryGetValue(id, out var icon))
            return false;

        if (usedIcons.Contains(id))
        {
            unregisteredIcons.Add(id);
            icon.Hide(timeToHide);
        }
        else
        {
            Forget(id);
        }

        return true;
    }

    private void Forget(int id)
    {
        if (usedIconsDict.Remove(id, out var icon))
            Unfollow(icon);

        unregisteredIcons.Remove(id);
        if (usedIconsDict.Count == 0)
            RefreshQueueAfterHidingPanel();
    }

    private void Unfollow(IInteractiveIcon icon)
    {
        icon.IconClikedEvent -= IconClicked;
        icon.IconHideEvent -= IconHide;
        icon.ShowIconFailEvent -= ShowIconFail;
        icon.IconShowEvent -= OnInteractiveIconWasShown;
    }

    private static void Tell(AdAction<int, int>? handlers, IInteractiveIcon icon) => EachHandler.Call(handlers, handler => handler(icon.X, icon.Y));

    private static readonly PerRun<PMInteractiveIconsManager?> live = new();
}
