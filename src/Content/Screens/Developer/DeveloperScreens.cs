using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Tools for testers: dense and plain. Only the letters and colours are those of the game.</summary>
internal static class DeveloperScreens
{
    private const float line = 34;
    private static readonly TextStyle small = TextStyles.Text(22) with { Width = 80 };
    private static readonly TextStyle bold = TextStyles.Bold(22) with { Width = 80 };
    private static readonly PlateStyle ground = new(Color.Hex(0x070B14, 0.95f)) { Edge = Palette.Edge, EdgeWidth = 1 };

    /// <summary>Five commands and what the last one did.</summary>
    public static void BuildConsole(SceneObject root) => root.Window<ModalWindow>("DeveloperConsole", WindowGroups.System, (_, page) =>
    {
        const float width = 900, height = 620, left = 24;
        var panel = page.Held(0, 1).Add<PlateWidget>("Console").At(24, 24, width, height);
        panel.Style = ground with { Radius = 8 };
        var area = panel.Area;
        area.Text(Caption.Plain("PM CONSOLE"), TextStyles.Strong(28), Palette.Special).FromLeft(left, 32, 300);
        area.Text(Caption.Plain("version 2.2.0     config player.xml     14:52:07"), small, Palette.SoftText).FromRight(width - left, 32, 560);
        area.Text(Caption.Plain("Config Appendix"), bold).FromLeft(left, 88, 200);
        var field = Account.EntryBlocks.Field(area, "Appendix", isLine: true).At(220, 64, width - 220 - left, 48);
        field.Text = "_Test";
        ((Label)field.Shown!).Style = small;
        Buttons(area, left, 130, width - 2 * left, 2, 54, "Load Production Config", "Load Test Config");
        Buttons(area, left, 192, width - 2 * left, 3, 54, "Clear", "Reload", "Exit");
        Log(area, left, 268, width - 2 * left, 330,
            ("14:51:58", "OPEN PM CONSOLE", 0), ("14:52:01", "DEV CMD REFRESHING TEST CONFIG: file:/trial.xml_Test", 0), ("14:52:01", "REFRESH FAIL  no such file", 2),
            ("14:52:04", "DEV CMD REFRESHING CONFIG: file:/trial.xml", 0), ("14:52:04", "REFRESH SUCCESS  212 parameters, 9 changed", 1),
            ("14:52:04", "AD_SEQUENCE  AM;AL;Quorv  was  AM;Quorv", 0), ("14:52:04", "PM_MG_MAX_APPS  6  was  empty", 0), ("14:52:07", ">", 0));
    });

    /// <summary>Twelve buttons above, below them the list that is open.</summary>
    public static void BuildTester(SceneObject root) => root.Window<ModalWindow>("TesterScreen", WindowGroups.System, (_, page) =>
    {
        var part = page.Held(0.5f, 0.5f);
        part.Add<PlateWidget>("Ground").At(0, 0, 1920, 1080).Style = new PlateStyle(Color.Hex(0x070B14, 0.95f));
        string[] tools =
        [
            "Open HELP", "Clear all Prefs", "Back From Background Event", "Toggle FPS", "HIDE Tester GUI 2.2.0", "FORCE DEBUG LOG",
            "Reset Inapps", "Show Config Editor", "Show Plist", "Quit game", "Last Ad: AM rewarded rentCar", "Print GDPR consents to log"
        ];
        Buttons(part, 16, 12, 1888, 6, 58, tools);
        part.Text(Caption.Plain("PROVIDERS"), TextStyles.Strong(28), Palette.Special).FromLeft(24, 172, 200);
        part.Text(Caption.Plain("14 made, 11 ready, 1 failed, 2 wait for consent"), small, Palette.SoftText).FromLeft(190, 172, 700);
        Table(part);
        Details(part);
    });

    private static void Table(Area part)
    {
        (string Name, float Left)[] columns = [("Tag", 24), ("Provider", 110), ("Kinds", 420), ("State", 640), ("Loaded", 770), ("Shown", 870), ("Failed", 960), ("Answer", 1050)];
        (string Tag, string Name, string Kinds, int State, string Loaded, string Shown, string Failed, string Answer)[] rows =
        [
            ("AM", "Network AM", "inter video banner", 1, "3", "12", "0", "1.2 s"), ("AL", "Network AL", "inter video", 1, "1", "4", "1", "0.8 s"),
            ("CB", "Network CB", "inter more", 1, "2", "3", "0", "2.9 s"), ("PH", "Network PH", "inter video banner", 2, "0", "0", "6", "no fill"),
            ("IA", "Network IA", "offers video", 0, "0", "0", "0", "consent"), ("MP", "Network MP", "video", 1, "1", "7", "0", "0.6 s"),
            ("MM", "Network MM", "video", 1, "1", "2", "0", "1.0 s"), ("BP", "Network BP", "inter video offers", 1, "2", "1", "0", "1.4 s"),
            ("CP", "CrossPromoAdsManager", "inter banner", 1, "4", "19", "0", "0.1 s"), ("MG", "QuorvMoreGamesProvider", "more", 1, "6", "5", "0", "0.1 s"),
            ("Quorv", "TarvoAdsProvider", "inter banner more", 1, "1", "2", "0", "0.0 s"), ("RTA", "RateThisAppProvider", "rate", 1, "1", "1", "0", "0.0 s"),
            ("WK", "PMWKTagsManager", "tags", 0, "0", "0", "0", "consent"), ("EV", "EventFile", "events", 1, "-", "38", "0", "file")
        ];
        foreach (var (name, left) in columns)
            part.Text(Caption.Plain(name), bold, Palette.SoftText).FromLeft(left, 216, 260);

        for (int i = 0; i < rows.Length; i++)
        {
            float top = 236 + i * 42;
            var row = part.Card(rows[i].Tag).At(16, top, 1180, 40);
            row.look = ButtonLook.ListRow;
            row.Dress();
            var (tag, name, kinds, state, loaded, shown, failed, answer) = rows[i];
            string[] values = [tag, name, kinds, state switch { 1 => "ready", 2 => "failed", _ => "waits" }, loaded, shown, failed, answer];
            for (int column = 0; column < values.Length; column++)
            {
                var color = column == 3 ? state switch { 1 => Palette.Go, 2 => Palette.Stop, _ => Palette.Main } : column == 0 ? Palette.Text : Color.Hex(0xC3D0E6);
                row.Area.Text(Caption.Plain(values[column]), column == 0 ? bold : small, color).FromLeft(columns[column].Left - 16, 20, 300);
            }
        }
    }

    private static void Details(Area part)
    {
        const float left = 1220, width = 676;
        var panel = part.Add<PlateWidget>("Details").At(left, 150, width, 674);
        panel.Style = ground with { Radius = 8 };
        var area = panel.Area;
        area.Text(Caption.Plain("AM   Network AM"), TextStyles.Strong(28)).FromLeft(20, 32, 620);
        (string Name, string Value)[] values =
        [
            ("unit, video", "trial/rentCar/01"), ("unit, banner", "trial/menu/02"), ("next answer", "load 1.2 s, then loaded"), ("expires", "in 54 min"), ("consent", "advertisements: True, required: True")
        ];
        for (int i = 0; i < values.Length; i++)
        {
            area.Text(Caption.Plain(values[i].Name), small, Palette.SoftText).FromLeft(20, 78 + i * line, 160);
            area.Text(Caption.Plain(values[i].Value), small).FromLeft(190, 78 + i * line, 470);
        }

        area.Text(Caption.Plain("Next answer"), bold, Palette.Special).FromLeft(20, 268, 300);
        Buttons(area, 20, 290, width - 40, 4, 50, "Good", "Slow", "No fill", "Never");
        area.Text(Caption.Plain("Do now"), bold, Palette.Special).FromLeft(20, 370, 300);
        Buttons(area, 20, 392, width - 40, 4, 50, "Load", "Video", "Inter", "Banner");
        Log(area, 20, 462, width - 40, 196,
            ("14:52:01", "AM load video trial/rentCar/01", 0), ("14:52:02", "AM loaded 1.2 s", 1), ("14:52:05", "PH load inter: no fill", 2), ("14:52:06", "sequence AM;AL;Quorv: AM is next", 0), ("14:52:07", "IA waits for consent 3", 0));
        Log(part, 16, 840, 1880, 200,
            ("14:51:44", "XmlLoader  trial.xml  212 parameters", 0), ("14:51:45", "PMProvidersManager  14 providers in 1.5 s steps", 0), ("14:51:52", "ConsentManager  UserChooseConsent {\"requiredConsents\":[0,3],\"consentTypes\":[3]}", 0),
            ("14:51:58", "Videos.Show rentCar", 0), ("14:52:05", "Failed to load: PMII_vehicle14_2", 2));
    }

    private static void Buttons(Area area, float left, float top, float width, int columns, float height, params string[] names)
    {
        const float gap = 8;
        float wide = (width - (columns - 1) * gap) / columns;
        for (int i = 0; i < names.Length; i++)
        {
            var button = area.SecondButton(Caption.Plain(names[i])).At(left + i % columns * (wide + gap), top + i / columns * (height + gap), wide, height);
            button.caption!.Style = bold;
            button.caption.CaseFormat = Velmorin.Utility.TextCaseFormat.Raw;
            button.Object.Get<StackLayout>()!.Padding = new Margins(6, 0, 6, 0);
        }
    }

    /// <summary>The newest lines of the log.</summary>
    private static void Log(Area area, float left, float top, float width, float height, params (string Time, string Text, int Kind)[] lines)
    {
        var plate = area.Add<PlateWidget>("Log").At(left, top, width, height);
        plate.Style = new PlateStyle(Color.Hex(0x03060C)) { Radius = 6, Edge = Palette.Edge, EdgeWidth = 1 };
        for (int i = 0; i < lines.Length; i++)
        {
            float middle = 24 + i * (line + 3);
            plate.Area.Text(Caption.Plain(lines[i].Time), small, Palette.Off).FromLeft(14, middle, 100);
            plate.Area.Text(Caption.Plain(lines[i].Text), small, lines[i].Kind switch { 1 => Palette.Go, 2 => Palette.Stop, _ => Color.Hex(0xC3D0E6) }).FromLeft(122, middle, width - 136);
        }
    }
}
