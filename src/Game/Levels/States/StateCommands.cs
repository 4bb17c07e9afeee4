using Velmorin.Data.Preferences;
using Velmorin.Events;

namespace VirovovIror.States;

public static class StateCommands
{
    private const string wasGameStateEnteredKey = "wasGameStateEntered";
    private const string gameStateName = "game";

    /// <summary>Hides every window of a group at once and takes it out of the history.</summary>
    [EventMethod]
    public static void DropWindowsFromGroup(string group) => Core.UI.DropWindowsFromGroup(group);

    /// <summary>Only when the saved flag is set; nothing sets it today.</summary>
    [EventMethod]
    public static void LoadGameStateIfCalledFirstTime()
    {
        if (Core.Data.GetProperty<bool>(wasGameStateEnteredKey, Persistence.LocalName))
            Core.States.SwitchState(gameStateName);
    }
}
