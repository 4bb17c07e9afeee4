using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// The keys to everything that the driving display shows, as the driver has chosen them; what he can do without stands at the right.
/// In a match a button leads to what an event is.
/// Comes by itself once, see <see cref="HelpForBeginners"/>.
/// </summary>
internal static class HelpScreen
{
    private const float width = 1560, side = 48, rowPitch = 62;
    private const int rows = 7, columns = 3;

    private static readonly (string Text, string[] Actions)[] keys =
    [
        ("controlEngine", [DriverActions.Engine]),
        ("controlAccelerate", [DriverActions.Accelerate]),
        ("controlBrake", [DriverActions.Brake]),
        ("helpSteer", [DriverActions.SteerLeft, DriverActions.SteerRight]),
        ("controlHandbrake", [DriverActions.Handbrake]),
        ("controlGear", [DriverActions.Gear]),
        ("controlRewind", [DriverActions.Rewind]),
        ("controlBelt", [DriverActions.Belt]),
        ("controlLights", [DriverActions.Lights]),
        ("helpBlinkers", [DriverActions.BlinkerLeft, DriverActions.BlinkerRight]),
        ("hudHintLook", [DriverActions.LookLeft, DriverActions.LookRight]),
        ("controlCamera", [DriverActions.Camera]),
        ("controlMap", [DriverActions.Map]),
        ("controlPause", [DriverActions.Pause]),
        ("controlHazard", [DriverActions.Hazard]),
        ("controlWipers", [DriverActions.Wipers]),
        ("controlHorn", [DriverActions.Horn]),
        ("controlRadio", [DriverActions.Radio]),
        ("controlCruiseControl", [DriverActions.CruiseControl]),
        ("controlSportMode", [DriverActions.SportMode]),
        ("controlDoors", [DriverActions.Doors])
    ];

    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.Help, WindowGroups.Common, (_, page) =>
    {
        var panel = page.Popup(width, 720);
        panel.Text("howToDrive", Style.PopupTitle).Capitals().FromLeft(side, 82, width - 2 * side);
        const float column = (width - 2 * side) / columns;
        for (int i = 0; i < keys.Length; i++)
        {
            var line = panel.Row(0).At(side + i / rows * column, 138 + i % rows * rowPitch, column - 24, rowPitch);
            KeyHint.MakeForBothHands(line, keys[i].Text, keys[i].Actions).Object.Active = true;
        }

        panel.Paragraph("helpAgain", Style.Soft, Palette.SoftText).At(side, 600, 560, 70);
        panel.SecondButton("helpTitle", Icons.Trophy).At(640, 594, 480, 80).Opens(TogetherPopups.HelpKey)
            .With<PlateButton, ShowElementWithGameplayType>(shown => shown.gameplayType = GameplayType.AsyncMultiplayer);
        panel.MainButton("helpClose").Key(Shortcut.Confirm).At(width - side - 360, 590, 360, 88).Closes(WindowKeys.Help);
    });
}
