using Kerbline.Content.Look;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Trophies as badges on a car's grille; the rim of each shows how far the player is.</summary>
internal static class TrophiesScreen
{
    private const int columns = 5;
    private const float top = 236;
    private const float height = 684;
    public const float NameMiddle = 133; // in its badge's field
    public const int Lines = 4;
    private const float grilleWidth = 1176;
    private const float left = Style.SideMargin + grilleWidth + 24;
    private const float width = Style.Right - left;

    public static void Build(SceneObject root) => root.Window<TrophiesWindow>(GamesAccount.TrophiesWindow, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("menuTrophies");
        page.TrophyTabs(0);
        var part = page.Held(0.5f, 0.5f);
        AddBadges(window, part);
        AddChosen(window, part.Panel("Chosen").At(left, top, width, height));
        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(GamesAccount.TrophiesWindow);
        page.KeyHints(([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"));
    });

    private static void AddBadges(TrophiesWindow window, Area part)
    {
        const float cell = grilleWidth / columns, line = height / Lines, side = 104;
        var grille = part.Add<Grille>("Grille").At(Style.SideMargin, top, grilleWidth, height).Area;
        window.buttons = new PlateButton[Trophies.All.Count];
        window.badges = new CarBadge[Trophies.All.Count];
        window.names = new Label[Trophies.All.Count];
        foreach (var (i, trophy) in Trophies.All.Index())
        {
            var button = grille.QuietButton("").At(i % columns * cell + 16, i / columns * line + 8, cell - 32, line - 16).Do(window.Choose, i);
            button.caption!.Object.Active = false;
            var badge = button.Area.Add<CarBadge>("Badge").At((cell - 32 - side) / 2, 5, side, side);
            (badge.Icon, badge.Tint, badge.Share) = (trophy.Icon, Color.Hex(trophy.Color), 0);
            badge.Object.Add<LayoutSize>(size => size.Ignored = true);
            var label = button.Area.Text(trophy.Title, Style.Bold with { Size = 24 }).Centred((cell - 32) / 2, NameMiddle, cell - 40);
            label.Object.Add<LayoutSize>(size => size.Ignored = true);
            (window.buttons[i], window.badges[i], window.names[i]) = (button, badge, label);
        }

        window.firstControl = window.buttons[0];
    }

    private static void AddChosen(TrophiesWindow window, Area panel)
    {
        window.badge = panel.Add<CarBadge>("Badge").At(width / 2 - 125, 44, 250, 250);
        window.title = panel.Text("", TextStyles.Strong(50)).Capitals().Centred(width / 2, 346, width - 60);
        window.text = panel.Paragraph(Trophies.All[0].Text, Style.Body with { LineSpacing = 1.2f }, Palette.SoftText).At(40, 386, width - 80, 130);
        window.text.Align = TextAlign.Centre;
        window.way = panel.Add<ProgressBar>("Way").At(48, 542, width - 96, 20);
        window.percent = panel.Text("", TextStyles.Value(34)).Centred(width / 2, 600, width - 80);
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

        for (int row = 0; row < TrophiesScreen.Lines; row++) // the cross bars carry the names
        {
            var bar = new Rect(0, size.Y - (row * size.Y / TrophiesScreen.Lines + 8 + TrophiesScreen.NameMiddle) - 20, size.X, 40);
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
