using VirovovIror.States;

namespace VirovovIror.Gameplay;

/// <summary>The way out of a level that cannot be played: to the menu, and there the player is told why.</summary>
internal static class WayBack
{
    private const string okKey = "ok";

    /// <summary>Lives on when the level goes.</summary>
    public static void ToMenu(string textKey) => Core.BehaviourHost.StartTask(Leave(textKey));

    private static IEnumerator<Wait> Leave(string textKey)
    {
        // A level may fail while its state is still being entered, and a request during a switch would be lost.
        yield return Wait.Until(static () => !Core.States.IsSwitchingState);
        if (Core.States.Active.Key == StateKeys.Gameplay)
        {
            Core.States.SwitchState(StateKeys.Menu);
            yield return Wait.Until(static () => !Core.States.IsSwitchingState);
        }

        Core.UI.DefinedWindows.LoadingWindow.Hide();
        Core.UI.DefinedWindows.MessageDialog.Show(LevelProblem.Title, textKey, [okKey]);
    }
}
