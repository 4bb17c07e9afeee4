using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using OBRIN;
using Velmorin.Events;
using Velmorin.Networking;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Says which mission rests, and offers the ways on that fit it.</summary>
public sealed class MissionPauseWindow : PauseWindow
{
    /// <summary>Its own title, as on all other screens; in a match, that the others do not wait.</summary>
    public Label missionName = null!;

    /// <summary>Where nothing else ends the drive.</summary>
    public SceneObject endRow = null!;

    /// <summary>Not in a duel: both drive once.</summary>
    public SceneObject restartRow = null!;

    /// <summary>In a match: nobody begins it anew, but somebody may be stuck.</summary>
    public SceneObject backRow = null!;

    /// <summary>Where there is something to repair, and on streets: somebody may be stuck there.</summary>
    public PlateButton repairRow = null!;

    /// <summary>Where there are others to choose from.</summary>
    public SceneObject missionsRow = null!;

    /// <summary>In a match over a service: by its plate friends find the room.</summary>
    public SceneObject room = null!;
    public NumberPlate plate = null!;

    /// <summary>Seconds of a mission that nobody wants to lose by one wrong press.</summary>
    private const float worthAsking = 20;

    private bool isAsking;

    /// <summary>Who leaves a duel loses it, a mission ends without its way so far, and a match ends with its host: all are asked.</summary>
    [Callable]
    public void GoToMenu()
    {
        var question = new MessageDialogContent();
        if (Duel.IsDriving && Duel.Current is { Paid: > 0 } duel)
        {
            (question.title, question.text, question.textParams) = ("duelLeave", "duelLeaveText", [TextUtils.IntFormater(duel.Paid)]);
            (question.buttons, question.isGrave) = (["back", "duelLeaveYes"], true);
        }
        else if (missionsRow.Active && GameManager.Instance is { ElapsedTime: > worthAsking })
        {
            (question.title, question.text, question.buttons) = ("pauseLeave", "pauseLeaveText", ["back", "mainMenu"]);
        }
        else if (MultiplayerModule.EndsForAll)
            (question.title, question.text, question.buttons) = ("hostLeave", "hostLeaveText", ["back", "mainMenu"]);
        else
        {
            CommonCommands.SwitchState(StateKeys.Menu);
            return;
        }

        question.OnValidate();
        isAsking = true;
        Core.UI.DefinedWindows.MessageDialog.Show(question, answer =>
        {
            isAsking = false;
            if (answer == 1)
                CommonCommands.SwitchState(StateKeys.Menu);
        });
    }

    /// <summary>From the list of missions to all others: the drive ends there, too. After its end nothing is lost any more.</summary>
    [EventMethod]
    public static void GoToRoads()
    {
        if (GameManager.Instance is not { GameState: GameState.Playing, ElapsedTime: > worthAsking })
        {
            HUDCommands.SkipTutorial();
            return;
        }

        Core.UI.DefinedWindows.MessageDialog.Show("pauseLeave", "pauseLeaveText", ["back", "resultRoads"], static answer =>
        {
            if (answer == 1)
                HUDCommands.SkipTutorial();
        });
    }

    /// <summary>A duel can end behind the question whether he gives it up.</summary>
    protected override void Destroyed()
    {
        if (isAsking)
            Core.UI?.DefinedWindows.MessageDialog.Hide();

        base.Destroyed();
    }

    protected override void SetLevelName()
    {
        bool isDamaged = VehicleDamageManager.Instance.IsDamaged, leadsToRoad = HUDCommands.RepairLeadsToRoad;
        repairRow.Object.Active = isDamaged || leadsToRoad;
        repairRow.caption!.SetText(isDamaged ? "repairVehicle" : "matchRespawn");
        repairRow.note!.SetText(isDamaged && leadsToRoad ? "repairToRoad" : "repairFree");
        bool isMatch = backRow.Active = MultiplayerModule.useMultiplayer;
        restartRow.Active = !Duel.IsDriving && !isMatch;
        missionsRow.Active = GameplaySettings.MissionPack.Value is { IsFreeRoam: false, IsLocked: false } && !Duel.IsDriving && !isMatch;
        plate.Code = Networking.Hosted?.RoomName ?? "";
        room.Active = isMatch && plate.Code.Length == NumberPlate.Length;
        endRow.Active = GameplaySettings.MissionPack.Value is { IsFreeRoam: true } && !isMatch;
        if (GameplaySettings.Mission.Value is not { } mission || GameplaySettings.MissionPack.Value is not { } pack)
            return;

        bool hasCompany = isMatch && MultiplayerLeaderboard.GetPlayerScores().Count > 1;
        missionName.Object.Active = pack.HasTask || hasCompany;
        missionName.SetText(hasCompany ? "pauseCompany" : mission.missionNameLocaleKey);
        base.SetLevelName();
    }
}
