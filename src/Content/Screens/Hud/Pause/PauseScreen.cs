using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Stops a level, and says how it stands.</summary>
internal static class PauseScreen
{
    public static void Build(SceneObject root) => root.Window<MissionPauseWindow>(WindowKeys.Pause, WindowGroups.Common, (window, page) =>
    {
        page.Add<SideVeil>("Veil").Covering().Right = 0.45f;
        page.Title("pauseTitle");
        var clock = page.Held(1, 1).Row(14, TextAlign.Right).At(Style.Right - 300, Style.TitleMiddle - 30, 300, 60);
        clock.Icon(Icons.Clock).Wish(38, 38);
        var time = clock.Text(Caption.Plain(""), TextStyles.Value(40));
        time.Object.Add<DisplayTime>(shown => shown.label = time);
        var left = page.Held(0, 1);
        window.levelNameLabel = left.Text(Caption.Plain(""), Style.Value with { Size = 28 }).FromLeft(64, 136, 900);
        window.missionName = left.Text("", Style.Soft with { Size = 26 }, Palette.SoftText).FromLeft(64, 172, 900);
        left.MainRow("resume", Icons.Play).Key(Shortcut.Back).At(64, 212, 520, 104)
            .Do(window.PlayCountdownSwitch).Closes(WindowKeys.Pause);
        if (ChannelEdition.HasVideos)
            window.skipButton = left.SecondButton("pauseSkipCount", Icons.Clip).At(604, 222, 400, 84).Do(window.SkipCoutDown).Object;

        var rows = left.Column(12).At(64, 340, 520, 7 * Style.RowPitch);
        window.restartRow = rows.MenuRow("restart", Icons.Restart).Key(Shortcut.Restart).Wish(height: Style.RowHeight)
            .Closes(WindowKeys.Pause).Do(HUDCommands.RestartLevel).Object;
        window.backRow = rows.MenuRow("matchRespawn", Icons.Restart).Key(Shortcut.Restart).Wish(height: Style.RowHeight)
            .Do(MultiplayerCommands.RespawnCar).Do(window.PlayCountdownSwitch).Closes(WindowKeys.Pause).Object;
        window.endRow = rows.MenuRow("endDrive", Icons.Finish).Wish(height: Style.RowHeight)
            .Closes(WindowKeys.Pause).Do(HUDCommands.FinishGame, false).Object;
        window.missionsRow = rows.MenuRow("pauseMissions", Icons.Lesson).Wish(height: Style.RowHeight)
            .Opens(WindowKeys.ChooseMission).Object;
        rows.MenuRow("mapTitle", Icons.Map).Wish(height: Style.RowHeight).Opens(WindowKeys.Map);
        rows.MenuRow("settings", Icons.Settings).Wish(height: Style.RowHeight).Opens(WindowKeys.Settings);
        rows.MenuRow("howToDrive", Icons.Keyboard).Wish(height: Style.RowHeight).Opens(WindowKeys.Help);
        rows.MenuRow("mainMenu", Icons.MainMenu).Wish(height: Style.RowHeight).Do(window.GoToMenu);
        window.repairRow = rows.MenuRow("repairVehicle", Icons.Tools).Note("repairFree").Wish(height: Style.RowHeight)
            .Do(HUDCommands.RepairVehicle).Do(window.PlayCountdownSwitch).Closes(WindowKeys.Pause);
        StandPanel.Add(page);
        var room = page.Held(1, 1).Panel("Room").At(1256, 212 + StandPanel.FreeHeight + 24, 600, 124);
        room.Paragraph("pauseRoom", Style.Body with { Size = 26 }, Palette.SoftText).At(36, 28, 230, 80);
        (window.room, window.plate) = (room.Object, room.Add<NumberPlate>("Plate").At(280, 28, 296, 68));
        page.KeyHints(
            ([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintSelect"), ([Shortcut.Back], "resume"));
    });

    public static void ShowSample(Window shown)
    {
        var window = (MissionPauseWindow)shown;
        window.levelNameLabel.SetTextDirectly($"{Core.Locale.GetString("packHalvesk_Car")} 3 {Core.Locale.GetString("car")}".ToUpperInvariant());
        window.missionName.SetText("Halvesk_Car_level03");
        window.Object.GetInChildren<MissionStand>()!.Show(driven: 78, left: 260, now: 110, gold: 130);
    }
}
