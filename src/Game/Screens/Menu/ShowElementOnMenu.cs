using Velmorin.Effects;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Is there while one of some windows is the top one, at once or by an effect.</summary>
public class ShowElementOnMenu : Behaviour
{
    private bool shown;

    /// <summary>Keys of the windows.</summary>
    public List<string> menuNames = [];

    /// <summary>Brings it in, and backwards out. Null: the one on its object, if there is one.</summary>
    public Effect? effectAnimation;

    /// <summary>Plain popups change nothing.</summary>
    public bool ignorePopUpMenus = true;

    public void SetState(bool state)
    {
        if (effectAnimation == null)
        {
            Object.Active = state;
            return;
        }

        if (state == shown)
            return;

        shown = state;
        if (state)
            effectAnimation.Play(); // turns round where it is
        else
            effectAnimation.PlayReverse();
    }

    public void SetState(IWindow? openedMenu) => SetState(openedMenu != null && menuNames.Contains(openedMenu.Key));

    protected override void Started()
    {
        effectAnimation ??= Object.Get<Effect>();
        Core.UI.WindowWillShow += HandleWillShow;
        Core.UI.WindowWillHide += HandleWillHide;
        SetState(menuNames.Exists(key => Core.UI.GetWindow(key) is { } window && (window.IsVisible || window.IsShowing)));
    }

    protected override void Destroyed()
    {
        Core.UI?.WindowWillShow -= HandleWillShow;
        Core.UI?.WindowWillHide -= HandleWillHide;
    }

    private void HandleWillShow(IWindow window)
    {
        if (Counts(window))
            SetState(window);
    }

    /// <summary>What counts then is the window that the player comes back to.</summary>
    private void HandleWillHide(IWindow window)
    {
        if (Counts(window))
            SetState(Core.UI.GetWindowsHistory().FindLast(other => other != window));
    }

    /// <summary>Displays that lie beside the way back, such as that of the coins, come and go with any menu.</summary>
    private bool Counts(IWindow window) => window is IHistoryTrigger && !(ignorePopUpMenus && window.GetType() == typeof(ModalWindow));
}
