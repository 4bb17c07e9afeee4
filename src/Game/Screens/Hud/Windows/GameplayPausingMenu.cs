using Velmorin.UI;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Lies in a window: the level rests while that window is shown, and goes on after 3-2-1.</summary>
public class GameplayPausingMenu : Behaviour
{
    /// <summary>Key of the window; empty takes the name of the own object.</summary>
    public string menuName = "";

    protected override void Created()
    {
        if (menuName == "")
            menuName = Name;

        Core.UI.WindowWillShow += Core_Ui_windowWillShow;
        Core.UI.WindowWillHide += Core_Ui_windowWillHide;
    }

    protected override void Destroyed()
    {
        if (Core.UI is not { } windows)
            return;

        windows.WindowWillShow -= Core_Ui_windowWillShow;
        windows.WindowWillHide -= Core_Ui_windowWillHide;
    }

    protected virtual void Core_Ui_windowWillShow(IWindow window)
    {
        if (window.Key != menuName || GameManager.Instance is not { } level)
            return;

        Core.UI.GetWindow<CountDownHUD>()?.StopCountDown();
        level.RestWhile(window);
    }

    protected virtual void Core_Ui_windowWillHide(IWindow window)
    {
        if (window.Key == menuName && GameManager.Instance is { GameState: GameState.Playing } level && !level.Pause.IsPausedBesides(window))
            Core.UI.GetWindow<CountDownHUD>()?.PlayCountDown();
    }
}
