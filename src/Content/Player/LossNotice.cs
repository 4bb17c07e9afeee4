namespace Kerbline.Content.Player;

/// <summary>Tells a player that his saved game was damaged, what he has now, and where there may be more.</summary>
internal static class LossNotice
{
    public static bool IsDue => Prefs.Loss != PrefsLoss.Nothing && !isTold.Value;

    public static void Show()
    {
        isTold.Value = true;
        Core.UI.DefinedWindows.MessageDialog.Show("lossTitle", Prefs.Loss == PrefsLoss.LastPlay ? "lossLastPlay" : "lossEverything", ["ok"]);
    }

    private static readonly PerRun<bool> isTold = new();
}
