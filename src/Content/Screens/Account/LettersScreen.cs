using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>What is written stands above the letters.</summary>
internal static class LettersScreen
{
    private const float side = 48, width = 1160;
    private const string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789.:/-_'";

    public static void Build(SceneObject root) => root.Window<LettersWindow>(LettersWindow.WindowKey, WindowGroups.System, (window, page) =>
    {
        var panel = page.Popup(width, 780);
        var plate = panel.Add<PlateWidget>("Line").At(side, side, width - 2 * side, 110);
        plate.Style = Style.Track;
        window.line = plate.Area.Text("", Style.Value with { Size = 52 });
        window.line.Covering(new Margins(28, 0, 28, 0));
        AddKey(panel.LetterKeys((width - 11 * 96 + 12) / 2, 194, letters, 11, window.Type).Do(window.Erase));
        panel.SecondButton("back", Icons.Back).Key(Shortcut.Back).At(side, 636, 250, 80).Closes(LettersWindow.WindowKey);
        panel.SecondButton("lettersSpace").At(side + 270, 636, 400, 80).Do(window.Type, " ");
        panel.MainButton("lettersDone").At(width - side - 340, 628, 340, 96).Do(window.Finish);
        window.firstControl = panel.Object.GetInChildren<PlateButton>(inactiveToo: true);
    });

    /// <summary>Most names take the place of another one.</summary>
    private static void AddKey(PlateButton erase)
    {
        var key = new Shortcut(Keys.Backspace, PadButton.West);
        var sign = erase.Area.Add<KeySign>("Key").At(132, 25, 34, 34);
        (sign.Always, sign.Shortcut, sign.Look, sign.Height) = (InputDevice.Pad, key, KeySignLook.OnButton, 34);
        erase.Object.Add<ShortcutReader>(reader => reader.shortcut = key);
    }
}
