using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>What developers open inside the game, with keys of the trial.</summary>
internal static class DeveloperScreens
{
    /// <summary>Six commands and what the last one did.</summary>
    public static void BuildConsole(SceneObject root) => root.Window<ConsoleWindow>("DeveloperConsole", WindowGroups.System, (window, page) =>
    {
        const float width = 900, left = 24, room = width - 2 * left, gap = 8;
        var area = page.Held(0, 1).Board("Console").At(24, 24, width, 620);
        area.Text(Caption.Plain("PM CONSOLE"), TextStyles.Strong(28), Palette.Special).FromLeft(left, 32, 300);
        window.about = area.Text("", DeveloperPieces.Small, Palette.SoftText).FromRight(width - left, 32, 560);
        area.Text(Caption.Plain("Config Appendix"), DeveloperPieces.Strong).FromLeft(left, 88, 200);
        window.appendix = area.Field("Appendix", isLine: true).At(220, 64, width - 220 - left, 48);
        ((Label)window.appendix.Shown!).Style = DeveloperPieces.Small;
        const float half = (room - gap) / 2, quarter = (room - 3 * gap) / 4;
        area.Command(Caption.Plain("Load Production Config")).At(left, 130, half, 54).Do(window.LoadProduction);
        area.Command(Caption.Plain("Load Test Config")).At(left + half + gap, 130, half, 54).Do(window.LoadTest);
        area.Command(Caption.Plain("Clear")).At(left, 192, quarter, 54).Do(window.Clear);
        area.Command(Caption.Plain("Reload")).At(left + quarter + gap, 192, quarter, 54).Do(window.Reload);
        area.Command(Caption.Plain("Plain menu")).At(left + 2 * (quarter + gap), 192, quarter, 54).Do(window.OpenPlainMenu);
        area.Command(Caption.Plain("Exit")).At(left + 3 * (quarter + gap), 192, quarter, 54).Do(window.Leave);
        area.LogLines(left, 268, room, 330);
        window.firstControl = window.appendix;
    });

    /// <summary>Buttons above, the open list below, what the chosen line can do at the right.</summary>
    public static void BuildTester(SceneObject root) => root.Window<TesterWindow>("TesterScreen", WindowGroups.System, (window, page) =>
    {
        page.Add<PlateWidget>("Ground").Covering().Style = new PlateStyle(Color.Hex(0x05080F, 0.9f));
        var part = page.Held(0.5f, 1);
        window.bar = new PlateButton[12];
        const float gap = 8, wide = (1888 - 5 * gap) / 6;
        for (int i = 0; i < window.bar.Length; i++)
        {
            window.bar[i] = part.Command(Caption.Plain($"Tool {i}"))
                .At(16 + i % 6 * (wide + gap), 12 + i / 6 * (58 + gap), wide, 58).Do(window.PressBar, i);
        }

        window.firstControl = window.bar[0];
        window.title = part.Text("", TextStyles.Strong(32), Palette.Special).Capitals().FromLeft(24, 172, 190);
        window.summary = part.Value(DeveloperPieces.Small, Palette.SoftText).FromLeft(220, 172, 366);
        window.tabs = new PlateButton[5];
        for (int i = 0; i < window.tabs.Length; i++)
            window.tabs[i] = part.Command(Caption.Plain($"Page {i}")).At(596 + i * 104, 150, 98, 40).Do(window.OpenPage, i);

        part.Command(Caption.Plain("<")).At(1120, 150, 36, 40).Do(window.Scroll, -14);
        part.Command(Caption.Plain(">")).At(1160, 150, 36, 40).Do(window.Scroll, 14);
        window.heads = [.. Enumerable.Range(0, 8).Select(_ => part.Text("", DeveloperPieces.Strong, Palette.SoftText).FromLeft(24, 216, 200))];
        window.rows = [.. Enumerable.Range(0, 14).Select(i => AddRow(window, part, i))];
        AddChosen(window, part.Board("Details").At(1220, 150, 676, 674));
        part.LogLines(16, 840, 1880, 200);
    });

    private static TesterRow AddRow(TesterWindow window, Area part, int number)
    {
        var plate = part.Add<PlateWidget>($"Row {number}").At(16, 236 + number * 42, 1180, 40);
        var row = plate.Object.Add<TesterRow>(made => (made.look, made.plate, made.window) = (ButtonLook.ListRow, plate, window));
        row.cells = [.. Enumerable.Range(0, 8).Select(_ => row.Area.Value(DeveloperPieces.Small, DeveloperPieces.Paper).FromLeft(8, 20, 200))];
        row.Dress();
        return row.Do(window.Choose, number);
    }

    private static void AddChosen(TesterWindow window, Area area)
    {
        const float left = 20;
        window.chosenName = area.Value(TextStyles.Strong(28), Palette.Text).FromLeft(left, 32, 636);
        window.factNames = [.. Enumerable.Range(0, 5).Select(i => area.Text("", DeveloperPieces.Small, Palette.SoftText).FromLeft(left, 74 + i * 30, 130))];
        window.factValues = [.. Enumerable.Range(0, 5).Select(i => area.Value(DeveloperPieces.Small, Palette.Text).FromLeft(160, 74 + i * 30, 496))];
        window.fieldNames = [.. Enumerable.Range(0, 4).Select(_ => area.Text("", DeveloperPieces.Small, Palette.SoftText).FromLeft(left, 74, 300))];
        window.fields = [.. Enumerable.Range(0, 4).Select(i => area.Field($"Field {i}", isLine: true).At(left, 74, 300, 40))];
        foreach (var field in window.fields)
            ((Label)field.Shown!).Style = DeveloperPieces.Small;

        window.groups = [.. Enumerable.Range(0, 4).Select(_ => area.Text("", DeveloperPieces.Strong, Palette.Special).FromLeft(left, 74, 300))];
        window.actions = [.. Enumerable.Range(0, 20).Select(i => area.Command(Caption.Plain($"Action {i}")).At(left, 74, 150, 46).Do(window.Act, i))];
    }
}
