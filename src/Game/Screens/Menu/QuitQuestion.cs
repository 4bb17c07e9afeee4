using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>The window in which the player is asked before the program ends.</summary>
public sealed class QuitQuestion : quitViewEvent
{
    /// <summary>Saves before it tells the player that all is saved.</summary>
    public override void showQuit()
    {
        Core.Data.SaveAll();
        Core.UI.ShowWindow(WindowKeys.Quit);
    }

    [EventMethod]
    public static void Leave() => Application.Quit();
}
