using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>The larger blocks of menus: logo, rows, bottom bar, what the player owns, and hints.</summary>
internal static class MenuBlocksScreen
{
    public static void Build(SceneObject root) => root.Window<StandardWindow>("MenuBlocks", WindowGroups.Menu, (_, page) =>
    {
        page.Add<SideVeil>("Veil").Covering(new Margins(0, 0, 840, 0));
        var menu = page.Held(0, 1);
        menu.Add<Logo>("Logo").At(Style.SideMargin, 66, 540, Logo.HeightFor(540));
        menu.MainRow("sampleDrive", Look.Icons.Play, note: "sampleFollow")
            .Key(Shortcut.Confirm).At(Style.SideMargin, 292, 540, 116);
        var rows = menu.Column(12).At(Style.SideMargin, 430, 540, 4 * Style.RowPitch);
        rows.MenuRow("sampleMissions", Look.Icons.Lesson).Note(Caption.Plain("4 / 60")).Wish(height: Style.RowHeight);
        rows.MenuRow("sampleGarage", Look.Icons.Garage).Key(Shortcut.Garage).Wish(height: Style.RowHeight);
        rows.MenuRow("sampleSkip", Look.Icons.Skip).Key(Shortcut.Skip).Wish(height: Style.RowHeight);

        var owned = page.Held(1, 1).Row(28, Kerbline.Engine.Interface.TextAlign.Right).At(Style.Right - 800, 54, 800, 60);
        var (shield, name, points, bar) = owned.Rank();
        (shield.Rank, bar.Share) = (7, 0.62f);
        name.SetText("sampleNew");
        points.SetTextDirectly("480 / 780");
        owned.Coins().SetTextDirectly("1,240");

        var bottom = page.BottomBar();
        bottom.SecondButton("sampleEnd", Look.Icons.Back).Key(Shortcut.Back);
        bottom.SecondButton("sampleGarage", Look.Icons.Garage).Key(Shortcut.Garage);
        page.KeyHints(([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintSelect"));
    });
}
