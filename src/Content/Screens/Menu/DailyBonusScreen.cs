using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.UI.Menu;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Seven days are seven bays: each day that the player comes, a car parks and brings something.</summary>
internal static class DailyBonusScreen
{
    private const string key = "DailyBonus";
    private const float width = 1560;
    private const float height = 892;
    private const float side = 48;
    private const float lastBay = width - 2 * side - 3 * BayGround.Bay;
    private const float rowHeight = 296;

    /// <summary>Who parks on the first six days.</summary>
    private static readonly string[] cars = ["Pelka_S", "Marnik_Estate", "Torvan_T150", "Pelka_S", "Marnik_Estate", "Torvan_T150"];

    public static void Build(SceneObject root) => root.Window<DailyBonus>(key, WindowGroups.Common, (window, page) =>
    {
        var panel = page.Popup(width, height, isUnasked: true);
        panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        panel.Text("signTitle", Style.Title).Capitals().FromLeft(130, 76, 900);
        panel.Text("signText", Style.Body, Palette.SoftText).FromRight(width - side, 78, 560);

        var ground = panel.Add<BayGround>("Bays").At(side, 136, width - 2 * side, 2 * rowHeight).Area;
        window.entries =
        [
            .. cars.Select((car, day) => AddDay(ground.Add<Area>($"Day {day + 1}")
                .At(day % 3 * BayGround.Bay, day / 3 * rowHeight, BayGround.Bay, rowHeight), day + 1, car)),
            AddDay(ground.Add<Area>("Day 7").At(3 * BayGround.Bay, 0, lastBay, 2 * rowHeight), 7, null)
        ];

        var buttons = panel.ButtonRow().At(side, height - 124, width - 2 * side, 88);
        buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(key);
        buttons.Spring();
        var take = buttons.MainButton("signToday").Wish(560).Do(window.GetReward);
        window.sum = take.Area.CoinSum(Caption.Plain(""), 40, Palette.Ink);
        take.Key(Shortcut.Confirm);
    });

    /// <summary>The fourth day.</summary>
    public static void ShowSample(Window window)
    {
        var entries = ((DailyBonus)window).entries;
        int[] coins = [50, 75, 100, 150, 200, 250];
        for (int i = 0; i < coins.Length; i++)
        {
            entries[i].SetCoinsReward(coins[i]);
            if (i < 3)
                entries[i].SetCollected();
            else if (i == 3)
                entries[i].SetCollect();
            else
                entries[i].SetPending();
        }

        entries[^1].SetCarReward("vehicle18");
        entries[^1].SetPending();
        ((DailyBonus)window).sum.SetTextDirectly("+150");
    }

    /// <param name="place">The bay.</param>
    /// <param name="number">From 1.</param>
    /// <param name="car">Who parks there; null in the large bay, which shows what it brings.</param>
    private static DailyBonusDayEntry AddDay(Area place, int number, string? car)
    {
        bool isLast = car == null;
        float wide = isLast ? lastBay : BayGround.Bay, high = isLast ? 2 * rowHeight : rowHeight;
        var day = place.Object.Add<DailyBonusDayEntry>();
        var today = place.Add<Area>("Today").Covering();
        today.Add<PlateWidget>("Frame").Covering(new Margins(9)).Style =
            new PlateStyle(Palette.Main.WithAlpha(0.16f)) { Radius = 10, Edge = Palette.Main, EdgeWidth = 4 };
        AddNumber(today, Palette.Text);
        day.todayLabel = today.Object;
        day.dayLabel = AddNumber(place, Palette.Text.WithAlpha(0.55f));

        var collected = place.Add<Area>("Collected").Covering();
        collected.Icon(Icons.Yes, Palette.Go, 2.8f).At(wide / 2 - 24, high - 64, 48, 48);
        var collect = place.Add<Area>("Collect").Covering();
        (day.collected, day.collect, day.pending) = (collected.Object, collect.Object, place.Add<Area>("Pending").Covering().Object);
        if (car != null)
        {
            Park(collected, car);
            Park(collect, car);
        }

        var coins = place.Add<Area>("Coins").Covering();
        var prize = place.Add<Area>("Vehicle").Covering();
        (day.coinsObject, day.carObject) = (coins.Object, prize.Object);
        if (isLast)
            coins.Add<CoinPile>("Pile").At((wide - 400) / 2 + 30, 120, 400, 330).Level = 5;

        day.coins = coins.Row(12, isLast ? TextAlign.Left : TextAlign.Centre)
            .At(isLast ? 34 : 12, high - (isLast ? 92 : 62), wide - (isLast ? 68 : 24), isLast ? 70 : 46)
            .CoinSum(Caption.Plain(""), isLast ? 60 : 38, Palette.Text);
        float size = isLast ? wide - 60 : wide - 20;
        day.carPicture = prize.Add<PictureWidget>("Picture").At((wide - size) / 2, (high - size / 1.6f) / 2 + 20, size, size / 1.6f);
        (day.carPicture.KeepAspect, day.carPicture.TakesPointer) = (true, false);
        return day;

        Label AddNumber(Area parent, Color color) => parent.Text(Caption.Plain($"{number}"), TextStyles.Strong(isLast ? 150 : 88), color)
            .FromLeft(26, isLast ? 96 : 62, 120);
    }

    private static void Park(Area bay, string car)
    {
        const float wide = BayGround.Bay + 70;
        var picture = bay.Add<PictureWidget>("Car").At(-21, 46, wide, wide / 1.6f);
        (picture.KeepAspect, picture.TakesPointer) = (true, false);
        picture.Object.Add<DrawnCar>(parked => (parked.vehicle, parked.picture) = (car, picture));
    }
}

/// <summary>Draws its vehicle when it is seen first.</summary>
public sealed class DrawnCar : Behaviour
{
    public string vehicle = "";
    public PictureWidget picture = null!;

    protected override void Created() => picture.Picture = VehiclePictures.Of(vehicle, VehicleSide.Front);
}

/// <summary>Asphalt with three bays in two rows, and a wide one for the last day.</summary>
public sealed class BayGround : Sign
{
    public const float Bay = 284;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Plate(rect, new PlateStyle(Color.Hex(0x323A49)) { FillBelow = Color.Hex(0x232936), Radius = Style.CardRadius });
        var chance = new Chance(7);
        for (int i = 0; i < 220; i++)
            painter.Circle(new Vector2(chance.Range(4f, size.X - 4), chance.Range(4f, size.Y - 4)), chance.Range(0.8f, 2f), Color.White.WithAlpha(0.035f));

        var line = Color.White.WithAlpha(0.62f);
        for (int i = 1; i < 4; i++)
            painter.Fill(new Rect(i * Bay - 3, 0, 6, size.Y), line);

        painter.Fill(new Rect(0, size.Y / 2 - 3, 3 * Bay, 6), line);
    }
}
