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

        var messages = MessageManager.Instance;
        pauseStateBeforeMenuOpen = level.IsPaused && messages is not { CountDownRunning: true };
        messages?.StopCountDown();
        level.PauseLevel(true, false);
    }

    protected virtual void Core_Ui_windowWillHide(IWindow window)
    {
        if (!IsMeant(window) || GameManager.Instance is not { IsPaused: true } level)
            return;

        if (!pauseStateBeforeMenuOpen && MessageManager.Instance is { } messages)
        {
            messages.CountdownFinished += HandleCountdownOver;
            messages.CountdownCanceled += HandleCountdownOver;
            messages.PlayCountDown();
        }

        pauseStateBeforeMenuOpen = false;
    }

    private bool IsMeant(IWindow window) =>
        window.Key == menuName && Core.UI.GetTopHistoryWindow() == null
        && GameManager.Instance is { } level && level.GameState != GameState.EndGameScreen;

    private void HandleCountdownOver()
    {
        if (MessageManager.Instance is { } messages)
        {
            messages.CountdownFinished -= HandleCountdownOver;
            messages.CountdownCanceled -= HandleCountdownOver;
        }

        GameManager.Instance?.PauseLevel(false);
    }
}
