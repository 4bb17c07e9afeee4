using PluginAgents.TarvoAsyncMultiplayer;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace VirovovIror.Levels;

/// <summary>The one way into a level, for menus, commands and matches alike.</summary>
public static class LevelLoader
{
    /// <summary>
    /// Starts what <see cref="GameplaySettings"/> describe: shows the loading window, then enters the gameplay state, or
    /// changes the level in place when the game is in it already. Ignored while the game changes its state.
    /// </summary>
    public static void LoadLevel()
    {
        if (Core.States.IsSwitchingState)
        {
            Log.Info("The game is changing its state: no level is started.");
            return;
        }

        bool isAlone = GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer;
        if (isAlone)
            MultiplayerModule.LeaveMatch(); // he has come from a car park, perhaps to a duel

        if (isAlone && !TarvoAsyncMultiplayerManager.IsChallengeRunning
            && GameplaySettings.MissionPack.Value is { } pack && GameplaySettings.Mission.Value is { } mission)
            Core.GetModule<TrackLastUnlockedCarAndScenery>()?.Follow(pack, mission);

        // Without the window, too: the player waits for the level, not for the picture.
        Action next = Core.States.Active.Key == StateKeys.Gameplay ? ChangeLevelInGame : EnterGameplay;
        Core.UI.DefinedWindows.LoadingWindow.Show(next, next);
    }

    /// <summary>The state loads the level when it is there.</summary>
    private static void EnterGameplay() => Core.BehaviourHost.StartTask(EnterWhenSettled());

    /// <summary>An advert may be coming up over the menu, and a second press comes here, too, while the first one is on its way.</summary>
    private static IEnumerator<Wait> EnterWhenSettled()
    {
        bool hasWaited = Core.States.IsSwitchingState;
        while (Core.States.IsSwitchingState)
            yield return Wait.Frame;

        if (hasWaited && Core.States.CurrentState.Key == StateKeys.Gameplay)
            yield break; // the first press has led there

        StateCommands.DropWindowsFromGroup(WindowGroups.Menu);
        Core.States.SwitchState(StateKeys.Gameplay);
    }

    private static void ChangeLevelInGame()
    {
        StateCommands.DropWindowsFromGroup(WindowGroups.Common);
        GameManager.Instance?.LoadLevel();
    }
}
