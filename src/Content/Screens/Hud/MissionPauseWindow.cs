using OBRIN;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Calls the mission what all other screens call it.</summary>
public sealed class MissionPauseWindow : PauseWindow
{
    /// <summary>Where nothing else ends the drive.</summary>
    public SceneObject endRow = null!;

    /// <summary>Not in a duel: both drive once.</summary>
    public SceneObject restartRow = null!;

    /// <summary>In a match: nobody begins it anew, but somebody may be stuck.</summary>
    public SceneObject backRow = null!;

    /// <summary>Where there is something to repair.</summary>
    public SceneObject repairRow = null!;

    /// <summary>Where there are others to choose from.</summary>
    public SceneObject missionsRow = null!;

    protected override void SetLevelName()
    {
        repairRow.Active = VehicleDamageManager.Instance.IsDamaged;
        bool isMatch = backRow.Active = MultiplayerModule.useMultiplayer;
        restartRow.Active = !Duel.IsDriving && !isMatch;
        missionsRow.Active = GameplaySettings.MissionPack.Value is { IsFreeRoam: false, IsLocked: false } && !Duel.IsDriving && !isMatch;
        endRow.Active = GameplaySettings.MissionPack.Value is { IsFreeRoam: true } && !isMatch;
        if (GameplaySettings.Mission.Value is not { } mission || GameplaySettings.MissionPack.Value is not { } pack)
            return;

        if (isMatch)
        {
            levelNameLabel.SetText(pack.PackNameLocaleKey);
            return;
        }

        string title = Core.Locale.GetString(mission.missionNameLocaleKey);
        string number = Core.Locale.GetStringFormat(
            pack.IsTutorial ? "tutorialNumberFormatLabel" : "lessonNumberFormatLabel", $"{pack.GetMissionIndex(mission) + 1}");
        levelNameLabel.SetTextDirectly(pack.IsFreeRoam ? title : $"{number}: {title}");
    }
}
