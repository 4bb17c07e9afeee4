using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Asks before the program ends. Staying is the wanted answer.</summary>
internal static class QuitScreen
{
    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.Quit, WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Quit, Palette.Info);
        frame.Title.SetText("quitTitle");
        frame.Text.SetText("quitText");
        frame.Text.Object.Add<SavedText>(text => text.whenSaved = "quitText");
        frame.Buttons.SecondButton("quitLeave", Icons.Quit).Wish(height: 80, least: Style.SecondLeast).Do(QuitQuestion.Leave);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("quitStay").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Closes(WindowKeys.Quit);
    });
}
