using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Players meet in another town this week.</summary>
internal static class NewTownScreen
{
    private const float width = 1000, height = 720, side = 48;

    public static void Build(SceneObject root) => root.Window<NewTownWindow>(WindowKeys.NewTown, WindowGroups.Menu, (window, page) =>
    {
        const float view = 540;
        var panel = page.Popup(width, height, isUnasked: true);
        var town = panel.Add<Area>("Upper").At(0, 0, width, view);
        window.picture = town.Town("Halvesk_FreeRoam", width, view, foot: 260).Object.GetInChildren<PictureWidget>(inactiveToo: true)!;
        town.Row(12).At(side, 36, 400, 32).Badge("weekTown", Palette.Main);
        window.townName = town.Text("", TextStyles.Strong(64)).Capitals().FromLeft(side, view - 92, width - 2 * side);
        town.Text("newTownText", Style.Body, Palette.SoftText).FromLeft(side, view - 36, width - 2 * side);

        var buttons = panel.ButtonRow().At(side, height - 134, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Closes(WindowKeys.NewTown);
        buttons.Spring();
        buttons.MainButton("newTownGo", Icons.Multiplayer).Key(Shortcut.Confirm).Wish(height: 88, least: 440).Do(window.GoThere);
    });
}
