using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>The trial shop: packs of coins. The smallest that is enough for the player's goal is chosen at first.</summary>
internal static class CoinPacksScreen
{
    private const float left = Style.SideMargin + CoinGoal.Width + 24;
    private const float width = Style.Right - left;
    private const float gap = 20;
    private const float cardWidth = (width - 3 * gap) / 4;
    private const float cardHeight = 500;

    private static readonly (int Coins, string Price)[] packs = [(500, "€0.99"), (2000, "€2.99"), (5000, "€5.99"), (15000, "€12.99")];

    public static void Build(SceneObject root) => Build(root, "CoinPacks", 1);

    /// <summary>The shop has not answered yet.</summary>
    public static void BuildWaiting(SceneObject root) => Build(root, "CoinPacksWaiting", -1);

    /// <summary>It does not answer at all.</summary>
    public static void BuildSilent(SceneObject root) => Build(root, "CoinPacksSilent", -2);

    private static void Build(SceneObject root, string name, int chosen) => root.Window<StandardWindow>(name, WindowGroups.Common, (window, page) =>
    {
        page.Backdrop();
        page.Title("coinShopTitle");
        var part = page.Held(0.5f, 0.5f);
        CoinGoal.Add(part);
        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        if (chosen < 0)
        {
            AddState(part.Panel("State").At(left, CoinGoal.Top, width, CoinGoal.Height), isWaiting: chosen == -1);
            return;
        }

        bottom.SecondButton("shopRestore", Icons.Restart);
        for (int i = 0; i < packs.Length; i++)
            AddPack(part, i, i == chosen);

        AddAll(part.Card("All").At(left, CoinGoal.Top + cardHeight + gap, width, CoinGoal.Height - cardHeight - gap).Area);
        page.MainCorner().MainButton("shopBuy").Key(Shortcut.Confirm).Wish(Style.MainButton.X);
    });

    private static void AddState(Area panel, bool isWaiting)
    {
        var buttons = isWaiting
            ? panel.StateField(null, "shopWaiting", "shopWaitingText", Palette.Main)
            : panel.StateField(Icons.Shop, "shopNotReady", "shopNotReadyText", Palette.Stop);
        if (isWaiting)
            buttons.Add<Area>("None").Wish(1, 1);
        else
            buttons.MainButton("togetherRetry", Icons.Restart).Key(Shortcut.Confirm).Wish(380);
    }

    private static void AddPack(Area part, int number, bool isChosen)
    {
        var (coins, price) = packs[number];
        var card = part.Card($"Pack {coins}").At(left + number * (cardWidth + gap), CoinGoal.Top, cardWidth, cardHeight);
        var area = card.Area;
        card.isMainAction = true;
        if (isChosen)
        {
            area.Rim(Palette.Main, 4);
            area.Row(0, TextAlign.Centre).At(0, 28, cardWidth, 32).Badge("shopEnough", Palette.Main);
        }

        area.Add<CoinPile>("Coins").At(cardWidth / 2 - 112, 96, 224, 190).Level = number + 2;
        area.Text(Caption.Plain($"{coins:N0}"), TextStyles.Strong(62)).Centred(cardWidth / 2, 340, cardWidth);
        area.Text("coins", Style.Soft, Palette.SoftText).Centred(cardWidth / 2, 384, cardWidth);
        var field = area.Add<PlateWidget>("Price").At(24, cardHeight - 84, cardWidth - 48, 60);
        field.Style = new PlateStyle(Palette.Ink.WithAlpha(0.55f)) { Radius = Style.ButtonRadius };
        field.Area.Text(Caption.Plain(price), TextStyles.Value(34)).Centred(cardWidth / 2 - 24, 30, cardWidth);
    }

    private static void AddAll(Area area)
    {
        float height = CoinGoal.Height - cardHeight - gap;
        string[] vehicles = ["Grent_L8", "Zerith", "Hollin_M8"];
        for (int i = 0; i < vehicles.Length; i++)
            area.Vehicle(vehicles[i], -30 + i * 150, -2 + i % 2 * 30, 340);

        area.Text("shopAll", TextStyles.Strong(46)).Capitals().FromLeft(570, 96, 290);
        area.Paragraph("shopAllText", Style.Soft, Palette.SoftText).At(570, 128, 280, 70);
        var field = area.Add<PlateWidget>("Price").At(width - 24 - cardWidth + 48, height / 2 - 30, cardWidth - 48, 60);
        field.Style = new PlateStyle(Palette.Ink.WithAlpha(0.55f)) { Radius = Style.ButtonRadius };
        field.Area.Text(Caption.Plain("€19.99"), TextStyles.Value(34)).Centred(cardWidth / 2 - 24, 30, cardWidth);
    }
}
