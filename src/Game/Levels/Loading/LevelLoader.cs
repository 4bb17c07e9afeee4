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
    /// changes the level in place when the game is in it already.
    /// </summary>
    public static void LoadLevel()
    {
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
    private static void EnterGameplay() => StateSwitch.To(StateKeys.Gameplay);

    private static void ChangeLevelInGame()
    {
        StateCommands.DropWindowsFromGroup(WindowGroups.Common);
        GameManager.Instance?.LoadLevel();
    }
}
