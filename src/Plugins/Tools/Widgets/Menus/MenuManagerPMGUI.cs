using static PM.MenuWindowPMGUI;
using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>All windows of widgets by name, and the way back through them.</summary>
public sealed class MenuManagerPMGUI
{
    private readonly Dictionary<string, MenuWindowPMGUI> menus = [];

    /// <summary>The last one is the newest.</summary>
    private readonly List<MenuWindowPMGUI> menuCycle = [];

    public static MenuManagerPMGUI Instance => live.Value;

    /// <summary>The one that was opened last in place of another.</summary>
    public MenuWindowPMGUI? CurrentMenu { get; private set; }

    public int WindowsInCycle => menuCycle.Count;

    public bool IsAnimating => menus.Values.Any(menu => menu is { IsAnimating: true, isLockingMenu: true });

    public event Action<MenuWindowPMGUI>? MenuOpen;

    public event Action<MenuWindowPMGUI>? MenuOpened;

    public event Action<MenuWindowPMGUI>? MenuClose;

    public event Action<MenuWindowPMGUI>? MenuClosed;

    public MenuWindowPMGUI? GetMenu(string name) => menus.GetValueOrDefault(name);

    public void RegisterElement(MenuWindowPMGUI menu)
    {
        menus[menu.Name] = menu;
        if (menu.isDefault)
            OpenMenu(menu.Name, animate: false);
    }

    public void RemoveElement(MenuWindowPMGUI menu)
    {
        if (GetMenu(menu.Name) == menu)
            menus.Remove(menu.Name);

        menuCycle.Remove(menu);
        if (CurrentMenu == menu)
            CurrentMenu = null;
    }

    /// <summary>An unknown or open one changes nothing.</summary>
    /// <param name="name">Of its object.</param>
    /// <param name="animate">False: at once.</param>
    /// <param name="overrideCurrent">False: it lies beside the others, and the way back does not know it.</param>
    public void OpenMenu(string name, bool animate = true, bool overrideCurrent = true)
    {
        if (GetMenu(name) is not { CurrentMenuState: MenuState.Closed or MenuState.Closing } menu)
            return;

        if (overrideCurrent)
        {
            DisableCurrent(animate);
            CurrentMenu = menu;
            menuCycle.Remove(menu);
            menuCycle.Add(menu);
        }

        Switch(menu, isOpen: true, animate);
    }

    public void CloseMenu(string name, bool animate = true)
    {
        if (GetMenu(name) is not { } menu)
            return;

        if (menu == CurrentMenu)
            GoBack(animate);
        else
            Switch(menu, isOpen: false, animate);
    }

    /// <summary>The way back still knows it.</summary>
    public void DisableCurrent(bool animate = true)
    {
        if (CurrentMenu is not { } before)
            return;

        ReverseAnimationEdge(before); // it leaves on the other side
        Switch(before, isOpen: false, animate);
        CurrentMenu = null;
    }

    /// <summary>To the one before; the first one closes without another.</summary>
    public void GoBack(bool animate = true)
    {
        if (CurrentMenu is { } current)
        {
            menuCycle.Remove(current);
            Switch(current, isOpen: false, animate);
        }

        CurrentMenu = menuCycle.LastOrDefault();
        if (CurrentMenu is not { } previous)
            return;

        Switch(previous, isOpen: true, animate);
        ReverseAnimationEdge(previous);
    }

    internal void Tell(MenuWindowPMGUI menu) => (menu.CurrentMenuState switch
    {
        MenuState.Opening => MenuOpen,
        MenuState.Open => MenuOpened,
        MenuState.Closing => MenuClose,
        _ => MenuClosed
    })?.Invoke(menu);

    /// <summary>One that is there already, or on its way, does not begin anew.</summary>
    private static void Switch(MenuWindowPMGUI menu, bool isOpen, bool animate)
    {
        if (isOpen == menu.CurrentMenuState is MenuState.Open or MenuState.Opening)
            return;

        if (isOpen && animate)
            menu.Open();
        else if (isOpen)
            menu.OpenImmediate();
        else if (animate)
            menu.Close();
        else
            menu.CloseImmediate();
    }

    private static void ReverseAnimationEdge(MenuWindowPMGUI menu)
    {
        if (menu.Playable?.GetDataOfType(AnimationType.Move) is { positionFromType: PositionType.ScreenEdgeOutside } move)
            move.positionFromEdge = GetOppositeEdge(move.positionFromEdge);
    }

    private static readonly PerRun<MenuManagerPMGUI> live = new(() => new());
}
