using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>A pack in the selection: its picture, its missions, and a few words about the chosen one.</summary>
internal static class PackCard
{
    public const float Width = 1120;
    public const float Height = 632;

    private const float pictureWidth = 440;
    private const float left = pictureWidth + 32;
    private const float inside = Width - left - 32;

    /// <param name="page">Holds it.</param>
    /// <param name="window">Has several of them side by side; null: it stands alone.</param>
    /// <returns>The template.</returns>
    public static SceneObject Make(Area page, MissionPackSelectWindow? window)
    {
        var plate = page.Add<PlateWidget>("Pack template").Wish(Width, Height);
        plate.Style = Style.Panel;
        var area = plate.Area;
        // Clipped as the panel, so that only its own corners are round.
        var frame = area.Add<Area>("Picture").Covering(new Margins(1));
        (frame.Clips, frame.ClipRadius) = (true, Style.PanelRadius - 1);
        var panel = plate.Object.Add<MissionPackPanel>();
        frame.Add<PackSky>("Sky").At(0, 0, pictureWidth, Height);
        panel.image = frame.Add<PictureWidget>("View").At(0, 0, pictureWidth, Height);
        panel.nameLabel = area.Text("", TextStyles.Strong(54)).Capitals().FromLeft(left, 58, inside - 150);
        panel.countLabel = area.Text("packCount", Style.Bold with { Size = 25 }, Palette.SoftText).FromLeft(left, 106, inside);

        AddMissions(panel, area);
        AddLock(panel, area);
        var soon = area.Add<Area>("Coming soon").At(left, 150, inside, 420);
        soon.FaceButton("Soon").Covering();
        soon.Text("packSoon", Style.Heading, Palette.SoftText).Capitals().At(0, 150, inside, 60).Align = TextAlign.Centre;
        soon.Paragraph("packSoonText", Style.Body, Palette.SoftText).At(60, 214, inside - 120, 90).Align = TextAlign.Centre;
        panel.comingSoonObject = soon.Object;
        if (window != null)
            PackNeighbour.Add(plate, window);

        return plate.Object;
    }

    private static void AddMissions(MissionPackPanel panel, Area area)
    {
        var open = area.Add<Area>("Open").Covering();
        panel.unlockedObject = open.Object;
        var stars = open.Row(12, TextAlign.Right).At(Width - 32 - 220, 34, 220, 48);
        stars.Icon(Icons.Star, Palette.Main, 0).Wish(42, 42);
        panel.starsLabel = stars.Text("packStars", Style.Value);

        var grid = open.Add<Area>("Missions").At(left, 140, inside, 2 * MissionField.Height + 14);
        grid.Object.Add<GridLayout>(layout =>
            (layout.CellSize, layout.Gap, layout.RowGap) = (new Vector2(MissionField.Width, MissionField.Height), 12, 14));
        for (int i = 0; i < PackList.All.Max(pack => pack.Missions.Count); i++)
            MissionField.Make(grid);

        const float foot = 594;
        panel.missionLabel = open.Text("", Style.Bold with { Size = 30 }).FromLeft(left, 486, inside);
        panel.missionLineLabel = open.Paragraph("", Style.Soft, Palette.SoftText).At(left, 506, inside, 64);
        var lent = open.Row(10).At(left, foot - 18, 340, 36);
        lent.Text("missionLends", Style.Soft, Palette.SoftText);
        panel.lentLabel = lent.Text("", Style.Bold with { Size = 25 }).Wish(least: 0);
        var best = open.Row(20, TextAlign.Right).At(Width - 32 - 280, foot - 18, 280, 36);
        panel.bestSign = best.Icon(Icons.Trophy).Wish(30, 30).Object;
        (panel.bestScoreLabel, panel.bestTimeLabel) = (best.Text("", Style.Value), best.Text("", Style.Value, Palette.SoftText));
    }

    /// <summary>What the pack costs, and the rank that opens it for nothing.</summary>
    private static void AddLock(MissionPackPanel panel, Area area)
    {
        var locked = area.Add<Area>("Locked").At(left, 472, inside, 132);
        locked.FaceButton("Get it").Covering();
        locked.Icon(Icons.Locked, Palette.Main).At(28, 34, 64, 64);
        var price = locked.Text("coinsPrice", Style.Heading).FromLeft(120, 46, inside - 140);
        panel.displayIAPCurrencyCost = price.Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.displayFormatLocaleKey, cost.affordable, cost.tooDear) = ("coinsPrice", Palette.Text, Palette.Stop));
        panel.rankLabel = locked.Text("rankPrice", Style.Body, Palette.SoftText).FromLeft(120, 94, inside - 140);
        panel.lockedObject = locked.Object;
    }

    /// <summary>Where keys rest when there is no mission to choose. Enter takes the screen's main button.</summary>
    private static MissionCardButton FaceButton(this Area parent, string name)
    {
        var plate = parent.Add<PlateWidget>(name);
        var button = plate.Object.Add<MissionCardButton>(made => (made.look, made.plate) = (ButtonLook.Card, plate));
        button.Dress();
        return button;
    }
}
