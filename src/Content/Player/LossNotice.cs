using Velmorin.Hosting;
using VirovovIror.States;

namespace Kerbline.Content.Player;

/// <summary>Tells a player in his menu that his saved game was damaged, what he has now, and where there may be more.</summary>
internal static class LossNotice
{
    /// <summary>Once the game has started.</summary>
    public static void Open()
    {
        if (Prefs.Loss != PrefsLoss.Nothing)
            Core.BehaviourHost.StartTask(Tell(Prefs.Loss == PrefsLoss.LastPlay ? "lossLastPlay" : "lossEverything"));
    }

    private static IEnumerator<Wait> Tell(string textKey)
    {
        yield return Wait.Until(static () => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu });
        yield return Wait.RealSeconds(1); // the menu moves in
        Core.UI.DefinedWindows.MessageDialog.Show("lossTitle", textKey, ["ok"]);
    }
}
