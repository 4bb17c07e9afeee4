using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>All missions as plain lines, for developers: what each pays, what was reached, and one press to drive it.</summary>
internal static class PlainMenuScreen
{
    public const string Key = "PlainMenu";

    private const float width = 1480, rowHeight = 44, rowPitch = 50;
    private const int rows = 15;

    public static void Build(SceneObject root) => root.Window<PlainMenuWindow>(Key, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        var part = page.Held(0, 1);
        part.Text(Caption.Plain("PLAIN MENU"), TextStyles.Strong(40), Palette.Special).FromLeft(40, 50, 400);
        (string Name, Action Press)[] ways =
        [
            ("Play", window.OpenNormalMode), ("Easy mode", window.OpenEasyMode), ("Multiplayer", window.OpenMultiplayer), ("Try multiplayer", window.TryMultiplayer)
        ];
        for (int i = 0; i < ways.Length; i++)
            part.Command(Caption.Plain(ways[i].Name)).At(40, 120 + i * 70, 300, 60).Do(ways[i].Press);

        part.Command(Caption.Plain("Close")).Key(Shortcut.Back).At(40, 980, 300, 60).Closes(Key);
        var stickers = part.Add<Area>("Stickers").At(40, 420, 80, 80);
        stickers.Object.Add<LevelListCarType>(shown => (shown.carSticker, shown.busSticker, shown.trailerSticker) =
            (Sticker(Icons.Car), Sticker(Icons.Bus), Sticker(Icons.Trailer)));

        var board = part.Board("Missions").At(380, 30, width + 40, 1010);
        window.firstControl = board.Command(Caption.Plain("<")).At(20, 16, 70, 48).Do(window.Turn, -1);
        board.Command(Caption.Plain(">")).At(100, 16, 70, 48).Do(window.Turn, 1);
        window.pack = board.Text("", TextStyles.Strong(34)).FromLeft(200, 40, 800);
        var pages = SnappingRow.Make(board, gap: 40);
        pages.Scroller.At(20, 84, width, rows * rowPitch + 20);
        window.list = root.Add<MissionList>(list =>
        {
            (list.scroll, list.scrollRectSnap, list.elementsPerPage) = (pages.Scroller, pages.Snap, rows);
            (list.pageElement, list.listElement) = (MakePage(page), MakeRow(page));
        });

        SceneObject Sticker(Outline icon) => stickers.Icon(icon, Palette.Main).Covering().Object;
    });

    private static SceneObject MakePage(Area page)
    {
        var template = page.Column(rowPitch - rowHeight).Wish(width, rows * rowPitch);
        template.Object.Name = "Page template";
        template.Object.Active = false;
        return template.Object;
    }

    private static SceneObject MakeRow(Area page)
    {
        var button = page.Card("Mission template").Wish(width, rowHeight);
        button.Object.Active = false;
        var area = button.Area;
        button.Object.Add<MissionButton>(mission =>
        {
            mission.levelNumber = At("", 16, 60);
            mission.description = area.Text("", DeveloperPieces.Small, DeveloperPieces.Paper).FromLeft(80, rowHeight / 2, 420);
            mission.stateParent = [At("locked", 510, 100, Palette.Off).Object, At("open", 510, 100).Object, At("gold", 510, 100, Palette.Main).Object];
            mission.stars = [At("1 star", 620, 100).Object, At("2 stars", 620, 100).Object, At("3 stars", 620, 100, Palette.Main).Object];
            (mission.levelScore, mission.levelTime) = (At("", 740, 120), At("", 870, 160));
            mission.reward = At("", 1050, 140, Palette.Main);
            mission.distance = At("", 1210, 90);
            At("km", 1300, 60, Palette.Off);
            mission.tick = At("paid", 1050, 140, Palette.Off).Object;
        });
        return button.Object;

        Label At(string text, float left, float wide, Color? color = null) =>
            area.Text(Caption.Plain(text), DeveloperPieces.Small, color ?? DeveloperPieces.Paper).FromLeft(left, rowHeight / 2, wide);
    }
}
