using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>The right side after a won run: where the points come from, what they pay, and how far the next rank is.</summary>
internal static class WonPanel
{
    private const float side = 36;
    private const float inner = ResultScreen.RightWidth - 2 * side;
    private const float cardWidth = 309;
    private const float cardHeight = 124;

    public static void Build(ResultWindow window, Area panel)
    {
        window.parking = ResultRow.Make(panel, "resultParking", Icons.Parking, side, 0, inner);
        window.handling = ResultRow.Make(panel, "resultHandling", Icons.Steering, side, 0, inner);
        window.rules = ResultRow.Make(panel, "resultRules", Icons.TrafficLight, side, 0, inner);
        window.best = ResultRow.Make(panel, "resultBest", Icons.Trophy, side, 0, inner);
        PlaceRows(window, hasParking: true, hasRules: true);
        (window.carHandlingBonus, window.roadRulesBonus, window.personalBestLabel) =
            (window.handling.value, window.rules.value, window.best.value);
        var badge = window.best.head.Row(0);
        badge.Badge("resultNewBest", Palette.Main);
        window.newTopScoreEffect = badge.Springing(0.3f);
        var more = window.best.head.Row(0);
        more.Badge("resultBeatIt", Palette.Info);
        window.beatItEffect = more.Springing(0.3f);
        panel.Dashes(side, 344, inner);

        AddDoubling(window, panel);
        panel.Text("resultReward", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(side, 396, 400);
        window.coinsValueLabel = Card(panel, 0, "resultCoins", out window.coinsCard);
        window.bonusValueLabel = Card(panel, 1, "resultBonus", out window.bonusCard);
        window.bonusGoldEffect = window.bonusCard.Get<Area>()!.Springing(0.3f);
        window.experience = Card(panel, 2, "resultExperience", out _, isRank: true);
        window.aboutCoins = panel.Paragraph("", Style.Soft, Palette.SoftText);
        window.moreForGold = panel.Paragraph("resultCoinsForGold", Style.Soft, Palette.SoftText);
        window.aboutCoins.VerticalAlign = window.moreForGold.VerticalAlign = VerticalAlign.Middle;
        AddRank(window, panel);
        AddExplanation(window, panel);
    }

    /// <summary>A drive that ended in no marked place has nothing to say about parking, and one on the ice nothing about road rules.</summary>
    public static void PlaceRows(ResultWindow window, bool hasParking, bool hasRules)
    {
        (window.parking.Object.Active, window.rules.Object.Active) = (hasParking, hasRules);
        ResultRow[] rows = [.. new[] { window.parking, window.handling, window.rules, window.best }.Where(row => row.Object.Active)];
        var (top, pitch) = rows.Length switch { 4 => (28, 78), 3 => (42, 100), _ => (72, 130) };
        for (int i = 0; i < rows.Length; i++)
            rows[i].At(side, top + i * pitch, inner, ResultRow.Height);
    }

    /// <summary>Beside the cards that are there.</summary>
    public static void PlaceRemark(Label remark, bool hasCoins, bool hasBonus)
    {
        const float pitch = cardWidth + 24;
        float left = side + (hasCoins ? pitch : 0);
        remark.At(left + 8, 426, (hasCoins || hasBonus ? cardWidth : pitch + cardWidth) - 16, cardHeight);
    }

    private static void AddDoubling(ResultWindow window, Area panel)
    {
        window.doubling = panel.Row(0, TextAlign.Right).At(side, 360, inner, 54).SecondButton("clipDouble", Icons.Clip).Wish(height: 54).Do(window.DoubleCoins);
        window.doubling.caption!.Style = TextStyles.Strong(27, 0.012f);
        window.doublingSum = window.doubling.Area.CoinSum(Caption.Plain(""), 30);
        window.doubling.Key(new Shortcut(Keys.T, PadButton.LeftStick));
        window.doubling.Object.Active = false;
    }

    private static Label Card(Area panel, int place, Caption name, out SceneObject card, bool isRank = false)
    {
        var plate = panel.Add<PlateWidget>("Reward").At(side + place * (cardWidth + 24), 426, cardWidth, cardHeight);
        (plate.Style, plate.TakesPointer) =
            (new PlateStyle(Palette.Raised) { Radius = Style.CardRadius, Edge = Palette.ButtonEdge, EdgeWidth = 2 }, false);
        card = plate.Object;
        if (isRank)
            plate.Area.Add<RankProgress>("Rank").At(26, 30, 58, 64).field = plate.Area.Add<RankShield>("Shield").At(26, 30, 58, 64);
        else
            plate.Area.Add<Coin>("Coin").At(26, 32, 60, 60);

        plate.Area.Text(name, Style.Soft, Palette.SoftText).FromLeft(104, 90, cardWidth - 120);
        return plate.Area.Text(Caption.Plain(""), TextStyles.Strong(50)).FromLeft(104, 48, cardWidth - 120);
    }

    private static void AddRank(ResultWindow window, Area panel)
    {
        const float top = 600;
        var rank = panel.Add<RankProgress>("Rank").At(side, top, inner, 120);
        rank.field = rank.Area.Add<RankShield>("Now").At(0, 6, 62, 70);
        rank.next = rank.Area.Add<RankShield>("Next").At(inner - 62, 6, 62, 70);
        rank.next.IsNext = true;
        rank.title = rank.Area.Text("", Style.Bold).FromLeft(88, 14, 400);
        rank.points = rank.Area.Text(Caption.Plain(""), TextStyles.Value(30), Palette.SoftText).FromRight(inner - 88, 14, 300);
        rank.bar = rank.Area.Add<ProgressBar>("Bar").At(88, 42, inner - 176, 20);
        rank.bar.Filling = Palette.Info;
        window.outlook = rank.Area.Text("", Style.Soft, Palette.SoftText).FromLeft(88, 92, inner - 176);
    }

    /// <summary>For whoever sees all this for the first time.</summary>
    private static void AddExplanation(ResultWindow window, Area panel)
    {
        var row = panel.Row(16).At(side, 718, inner, 40);
        row.Icon(Icons.Information, Palette.Info).Wish(32, 32);
        row.Text("resultExplained", Style.Soft).Wish(least: 0);
        window.reportExplanationEffect = row.Springing(0.3f);
    }
}
