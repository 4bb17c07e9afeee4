using VirovovIror.States;

namespace VirovovIror.Gameplay;

/// <summary>The way out of a level that cannot be played: to the menu, and there the player is told why.</summary>
internal static class WayBack
{
    private const string okKey = "ok";

    /// <summary>A level may fail while its state is still being entered.</summary>
    public static void ToMenu(string textKey) => StateSwitch.WhenSettled(() =>
    {
        if (Core.States.Active.Key == StateKeys.Gameplay)
            StateSwitch.To(StateKeys.Menu, Tell);
        else
            Tell();

        void Tell()
        {
            Core.UI.DefinedWindows.LoadingWindow.Hide();
            Core.UI.DefinedWindows.MessageDialog.Show(LevelProblem.Title, textKey, [okKey]);
        }
    });
}
