using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>The window in which the player is asked before the program ends.</summary>
public sealed class QuitQuestion : quitViewEvent
{
    public override void showQuit() => Core.UI.ShowWindow(WindowKeys.Quit);

    [EventMethod]
    public static void Leave() => Application.Quit();
}
