using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Achievements as badges on a car's grille, and the lists of the best, on two pages.</summary>
internal static class TrophiesScreen
{
    private const float top = 236;
    private const float height = 684;
    private const float grilleWidth = 1176;
    private const float left = Style.SideMargin + grilleWidth + 24;
    private const float width = Style.Right - left;

    private static (Outline Icon, string Name, int Color, float Share)[] Badges =>
    [
        (Icons.Lesson, "trophyLicence", 0x3DA5FF, 1), (Icons.Parking, "trophyParker", 0x2FD07A, 1), (Icons.Comfort, "trophySmooth", 0xFFB422, 1),
        (Icons.Rewind, "trophyNoRewind", 0xB684FF, 1), (Icons.Trailer, "trophyTrailer", 0xFF7A59, 0.7f),
        (Icons.NightRain, "trophyNight", 0x5A7BD8, 0.43f), (Icons.Bus, "trophyBus", 0x2FD07A, 0.2f), (Icons.Coins, "trophyCoins", 0xFFB422, 0.42f),
        (Icons.Duel, "trophyDuel", 0xFF4B4B, 0.1f), (Icons.Special, "trophyHeavy", 0xB684FF, 0),
        (Icons.Handbrake, "trophyScratch", 0x3DA5FF, 0), (Icons.Trophy, "trophyAll", 0xFFB422, 0.27f)
    ];

    public static void Build(SceneObject root) => Build(root, "Trophies", isList: false);

    public static void BuildList(SceneObject root) => Build(root, "BestLists", isList: true);

    /// <summary>The service does not answer.</summary>
    public static void BuildSilent(SceneObject root) => Build(root, "BestListsSilent", isList: true, isSilent: true);

    private static void Build(SceneObject root, string key, bool isList, bool isSilent = false) => root.Window<StandardWindow>(key, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("menuTrophies");
        var part = page.Held(0.5f, 0.5f);
        var tabs = part.Segments(("trophyBadges", Icons.Medal), ("trophyLists", Icons.Figures)).At(Style.SideMargin + 68, 152, 620, 62);
        part.Add<KeySign>("Previous").At(Style.SideMargin, 160, 52, 46).Shortcut = Shortcut.PreviousPage;
        part.Add<KeySign>("Next").At(Style.SideMargin + 704, 160, 52, 46).Shortcut = Shortcut.NextPage;
        (tabs.choices[0].isOn, tabs.choices[1].isOn) = (!isList, isList);
        if (isList)
            AddList(window, part, isSilent);
        else
            AddBadges(window, part);

        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        page.KeyHints(([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"));
    });

    private static void AddBadges(StandardWindow window, Area part)
    {
        const int columns = 4;
        const float cell = grilleWidth / columns, line = height / 3;
        var grille = part.Add<Grille>("Grille").At(Style.SideMargin, top, grilleWidth, height).Area;
        for (int i = 0; i < Badges.Length; i++)
        {
            var (icon, name, color, share) = Badges[i];
            var button = grille.QuietButton("").At(i % columns * cell + 16, i / columns * line + 8, cell - 32, line - 16);
            button.caption!.Object.Active = false;
            var badge = button.Area.Add<CarBadge>("Badge");
            badge.At((cell - 32) / 2 - 69, 14, 138, 138);
            (badge.Icon, badge.Tint, badge.Share) = (icon, Color.Hex(color), share);
            badge.Object.Add<LayoutSize>(size => size.Ignored = true);
            var label = button.Area.Text(name, Style.Bold with { Size = 25 }, share < 1 ? Palette.SoftText : Palette.Text).Centred((cell - 32) / 2, 182, cell - 40);
            label.Object.Add<LayoutSize>(size => size.Ignored = true);
            if (i == 4)
                window.firstControl = button;
        }

        var panel = part.Panel("Chosen").At(left, top, width, height);
        var large = panel.Add<CarBadge>("Badge").At(width / 2 - 130, 40, 260, 260);
        (large.Icon, large.Tint, large.Share) = (Badges[4].Icon, Color.Hex(Badges[4].Color), Badges[4].Share);
        panel.Text("trophyTrailer", TextStyles.Strong(52)).Capitals().Centred(width / 2, 352, width - 60);
        panel.Paragraph("trophyTrailerText", Style.Body with { LineSpacing = 1.2f }, Palette.SoftText).At(40, 390, width - 80, 80).Align = TextAlign.Centre;
        panel.Add<ProgressBar>("Way").At(48, 494, width - 96, 20).Share = 0.7f;
        panel.Text(Caption.Plain("7 / 10"), TextStyles.Value(34)).Centred(width / 2, 546, 200);
        panel.Dashes(48, 584, width - 96);
        panel.Text("trophyShare", Style.Soft, Palette.SoftText).Centred(width / 2, 628, width - 80);
    }

    private static void AddList(StandardWindow window, Area part, bool isSilent)
    {
        var names = part.Column(8).At(Style.SideMargin, top, 440, height);
        (string Name, Outline Icon)[] lists =
        [
            ("listStars", Icons.Star), ("listComfort", Icons.Comfort), ("listParking", Icons.Parking), ("listDistance", Icons.FreeDrive), ("listCoins", Icons.Coins)
        ];
        for (int i = 0; i < lists.Length; i++)
        {
            var row = names.ListRow(lists[i].Name, lists[i].Icon).Wish(height: Style.RowHeight);
            row.caption!.Style = TextStyles.Value(32);
            if (i == 0)
            {
                row.ChooseRow();
                window.firstControl = isSilent ? null : row;
            }
        }

        const float listLeft = Style.SideMargin + 464, listWidth = Style.Right - listLeft;
        var panel = part.Panel("List").At(listLeft, top, listWidth, height);
        if (isSilent)
        {
            panel.StateField(Icons.Network, "offlineTitle", "listSilentText", Palette.Stop).MainButton("togetherRetry", Icons.Restart).Key(Shortcut.Confirm).Wish(380);
            return;
        }

        panel.Text("listStarsText", Style.Body, Palette.SoftText).FromLeft(36, 46, 760);
        var times = panel.Segments(("listToday", null), ("listWeek", null), ("listAlways", null)).At(listWidth - 36 - 480, 18, 480, 58);
        (times.choices[0].isOn, times.choices[1].isOn) = (false, true);
        var lines = panel.Column(8).At(24, 90, listWidth - 48, height - 100);
        Person[] best = [SamplePeople.Others[0], SamplePeople.Others[1], SamplePeople.Room[0], SamplePeople.Others[3]];
        string[] stars = ["174", "171", "168", "160"];
        for (int i = 0; i < best.Length; i++)
            End(lines.PersonLine(best[i], i + 1, height: 70), stars[i]);

        lines.Add<LaneDashes>("Gap").Wish(height: 12);
        End(lines.PersonLine(SamplePeople.Room[3], 41, height: 70), "73");
        End(lines.PersonLine(SamplePeople.Me, 42, isMe: true, height: 70), "72");
        End(lines.PersonLine(SamplePeople.Others[4], 43, height: 70), "70");

        static void End(Area line, string stars)
        {
            line.Icon(Icons.Star, Palette.Main, 0).Wish(34, 34);
            line.Text(Caption.Plain(stars), TextStyles.Value(36));
        }
    }
}

/// <summary>The chrome bars of an old radiator.</summary>
public sealed class Grille : Sign
{
    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Plate(rect, Style.Panel with { Fill = Color.Hex(0x141D30), FillBelow = Color.Hex(0x0D1422) });
        painter.Clip(rect, Style.PanelRadius);
        const float pitch = 21;
        for (float x = pitch; x < size.X - 6; x += pitch)
        {
            painter.Fill(new Rect(x, 0, 5, size.Y), Color.Hex(0x1D2942));
            painter.Fill(new Rect(x, 0, 1.5f, size.Y), Color.Hex(0x33456A));
        }

        for (int row = 0; row < 3; row++) // the cross bars carry the names
        {
            var bar = new Rect(0, size.Y - (row * size.Y / 3 + 8 + 182) - 23, size.X, 46);
            painter.Fill(bar, Color.Hex(0x22304C));
            painter.Fill(bar with { Y = bar.Max.Y - 2, Height = 2 }, Color.Hex(0x5A70A0));
            painter.Fill(bar with { Height = 3 }, Color.Hex(0x0B111D));
        }

        painter.Back();
        painter.Frame(rect.Inset(3), Color.Hex(0x6C81AB), 5, Style.PanelRadius - 3);
    }
}

/// <summary>A round enamel badge. One that is not yet won is grey metal with the way to it as a coloured rim.</summary>
public sealed class CarBadge : Sign
{
    public Outline Icon { get; set => Change(ref field, value); } = Icons.Trophy;

    public Color Tint { get; set => Change(ref field, value); } = Palette.Main;

    /// <summary>1: won.</summary>
    public float Share { get; set => Change(ref field, value); } = 1;

    protected override void Paint(Painter painter, Vector2 size)
    {
        float radius = Math.Min(size.X, size.Y) / 2;
        var centre = size / 2;
        bool isWon = Share >= 1;
        painter.Circle(centre - new Vector2(0, radius * 0.06f), radius, Palette.DeepInk.WithAlpha(0.55f));
        painter.Circle(centre, radius * 0.98f, Color.Hex(isWon ? 0xDCE5F5 : 0x4A5A7A));
        painter.Circle(centre, radius * 0.9f, Color.Hex(isWon ? 0x8B9AB8 : 0x1A2438));
        if (!isWon && Share > 0)
            painter.Arc(centre, radius * 0.94f, 0, 360 * Share, Tint, radius * 0.1f);

        painter.Circle(centre, radius * 0.84f, isWon ? Color.Lerp(Tint, Palette.Ink, 0.2f) : Color.Hex(0x24314C));
        if (isWon)
        {
            painter.Clip(new Rect(centre.X - radius * 0.84f, centre.Y - radius * 0.84f, radius * 1.68f, radius * 1.68f), radius * 0.84f);
            painter.Circle(centre + new Vector2(-radius * 0.25f, radius * 0.65f), radius * 0.95f, Color.White.WithAlpha(0.16f));
            painter.Back();
        }

        float side = radius * 0.98f;
        painter.Shape(Icon, new Rect(centre.X - side / 2, centre.Y - side / 2, side, side), isWon ? Color.White : Color.Hex(0x93A5C8), 1.6f);
    }
}
