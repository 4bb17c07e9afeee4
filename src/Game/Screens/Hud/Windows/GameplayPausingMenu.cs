using Velmorin.UI;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Lies in a window: the level rests while that window is shown, and goes on after 3-2-1.</summary>
public class GameplayPausingMenu : Behaviour
{
    private bool pauseStateBeforeMenuOpen;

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
        if (pauseStateBeforeMenuOpen || !IsMeant(window) || GameManager.Instance is not { } level)
            return;

        var countDown = Core.UI.GetWindow<CountDownHUD>();
        pauseStateBeforeMenuOpen = level.IsPaused && countDown is not { CountDownRunning: true };
        countDown?.StopCountDown();
        level.PauseLevel(true, false);
    }

    protected virtual void Core_Ui_windowWillHide(IWindow window)
    {
        if (!IsMeant(window))
            return;

        if (!pauseStateBeforeMenuOpen && GameManager.Instance is { IsPaused: true } && Core.UI.GetWindow<CountDownHUD>() is { } countDown)
        {
            countDown.CountdownFinished += HandleCountdownOver;
            countDown.CountdownCanceled += HandleCountdownOver;
            countDown.PlayCountDown();
        }

        pauseStateBeforeMenuOpen = false;
    }

    /// <summary>Not when it opens over another window, which has paused the level already.</summary>
    private bool IsMeant(IWindow window) =>
        window.Key == menuName && (Core.UI.GetTopHistoryWindow() is not { } top || top == window)
        && GameManager.Instance is { } level && level.GameState != GameState.EndGameScreen;

    private void HandleCountdownOver()
    {
        if (Core.UI.GetWindow<CountDownHUD>() is { } countDown)
        {
            countDown.CountdownFinished -= HandleCountdownOver;
            countDown.CountdownCanceled -= HandleCountdownOver;
        }

        GameManager.Instance?.PauseLevel(false);
    }
}
