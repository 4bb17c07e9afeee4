using ExponeaImplementation;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Seven days are seven bays. A car parks on each day that is signed; what was missed can be made up for.</summary>
internal static class SignInScreen
{
    private const float width = 1560, height = 892, side = 48, rowHeight = 296;
    private const float lastBay = width - 2 * side - 3 * BayGround.Bay;

    private static readonly string[] cars = ["Pelka_S", "Marnik_Estate", "Torvan_T150", "Pelka_S", "Marnik_Estate", "Torvan_T150"];

    /// <summary>Coins for each day.</summary>
    public static IReadOnlyList<int> Rewards { get; } = Array.AsReadOnly([50, 75, 100, 125, 150, 200, 500]);

    public static void Build(SceneObject root) => root.Window<SignViewInfo>(SignViewInfo.WindowKey, WindowGroups.System, (window, page) =>
    {
        page.Add<BlurredPicture>("Behind").Covering().Object.Add<SafeAreaStretch>();
        var mask = page.Add<PlateWidget>("Mask").Covering();
        (mask.Style, mask.Color) = (new PlateStyle(Color.White), Color.Black.WithAlpha(0));
        var panel = page.Panel();
        (panel.LowerAnchor, panel.UpperAnchor) = (new Vector2(0.5f), new Vector2(0.5f));
        (panel.Position, panel.Size) = (Vector2.Zero, new Vector2(width, height));
        (window.canvasGroup, window.rectTranform, window._MaskBg) = (panel.Object.Add<ElementGroup>(), panel, mask);

        panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        panel.Text("signTitle", Style.Title).Capitals().FromLeft(130, 76, 900);
        panel.Text("signText", Style.Body, Palette.SoftText).FromRight(width - side, 78, 560);
        var ground = panel.Add<BayGround>("Bays").At(side, 136, width - 2 * side, 2 * rowHeight).Area;
        window.rewards = [.. Rewards];
        window.Object.Add<SetSignIn>();
        window.items =
        [
            .. cars.Select((car, day) => AddDay(ground.Add<Area>($"Day {day + 1}")
                .At(day % 3 * BayGround.Bay, day / 3 * rowHeight, BayGround.Bay, rowHeight), car)),
            AddDay(ground.Add<Area>("Day 7").At(3 * BayGround.Bay, 0, lastBay, 2 * rowHeight), null)
        ];

        var buttons = panel.ButtonRow().At(side, height - 124, width - 2 * side, 88);
        window.back = buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Do(window.ProcessBackRequest);
        buttons.Spring();
        var main = buttons.MainButton("signToday").Wish(560).Do(window.SignToday);
        (window.main, window.mainCaption, window.sum) = (main, main.caption!, main.Area.CoinSum(Caption.Plain(""), 40, Palette.Ink));
        main.Key(Shortcut.Confirm);
    });

    /// <summary>The fourth day; the third was missed.</summary>
    public static void ShowSample(Window window)
    {
        foreach (var (i, item) in ((SignViewInfo)window).items.Index())
        {
            item.isNow = i == 3;
            item.isClick = i is 2 or 3;
            item.isSignIn = i < 2;
        }
    }

    /// <summary>Pays for a day. What is made up for pays the same.</summary>
    public static void Reward(int day, bool isToday)
    {
        if (isToday)
            DailyBonus.CountAsTaken();

        int coins = Rewards[day - 1];
        Core.Store.AddCurrency(coins);
        ExponeaWrapper.ReportReward("coins", coins, "signIn", "coins", double_coins: false);
    }

    /// <param name="isInRow">Nothing was missed until today.</param>
    /// <returns>The day that the player can sign tomorrow, from 1; 0: none.</returns>
    public static int Tomorrow(out bool isInRow)
    {
        var days = SignInCalendar.Open();
        int next = SignInCalendar.SignNum(days) + 1;
        isInRow = days.Take(next).All(day => day.sign);
        return next < SignInCalendar.Days ? next + 1 : isInRow && next == SignInCalendar.Days ? 1 : 0;
    }

    /// <summary>The last day is worth most.</summary>
    private static Picture Shine()
    {
        const int wide = (int)lastBay - 18, high = 2 * (int)rowHeight - 18;
        return Picture.Paint(wide, high, painter => painter.Plate(new Rect(0, 0, wide, high), new PlateStyle(Color.White) { FillBelow = Color.Clear, Radius = 10 }));
    }

    /// <param name="place">The bay.</param>
    /// <param name="car">Who parks there; null in the large bay, which shows what it brings.</param>
    private static SignInItem AddDay(Area place, string? car)
    {
        bool isLast = car == null;
        float wide = isLast ? lastBay : BayGround.Bay, high = isLast ? 2 * rowHeight : rowHeight;
        var day = place.Object.Add<SignInItem>();
        day.ItemBg = place.Add<PictureWidget>("Plain").Covering(new Margins(9));
        var today = place.Add<PlateWidget>("Today").Covering(new Margins(9));
        today.Style = new PlateStyle(Palette.Main.WithAlpha(0.16f)) { Radius = 10, Edge = Palette.Main, EdgeWidth = 4 };
        day.ItemNowBg = today.Object;
        day.ItemText = place.Text("signDay", TextStyles.Strong(isLast ? 84 : 52), Palette.Text.WithAlpha(0.75f)).FromLeft(26, isLast ? 70 : 46, wide - 40);

        var signed = place.Add<Area>("Signed").Covering();
        signed.Icon(Icons.Yes, Palette.Go, 2.8f).At(wide / 2 - 24, high - 64, 48, 48);
        day.ItemComGroup = signed.Object;
        if (car != null)
        {
            float size = wide + 70;
            var picture = signed.Add<PictureWidget>("Car").At(-21, 46, size, size / 1.6f);
            (picture.KeepAspect, picture.TakesPointer) = (true, false);
            picture.Object.Add<DrawnCar>(parked => (parked.vehicle, parked.picture) = (car, picture));
        }
        else
        {
            (day.Bg, day.BgColor) = (Shine(), Palette.Main.WithAlpha(0.2f));
            place.Add<CoinPile>("Pile").At((wide - 400) / 2 + 30, 120, 400, 300).Level = 5;
        }

        var open = place.SecondButton("signNow").At(32, isLast ? high - 180 : 116, wide - 64, 64).Do(day.openSingIn);
        open.caption!.Style = TextStyles.Strong(28);
        (day.ItemTigGroup, day.ItemTigText, day.button) = (open.Object, open.caption, open);
        day.ItemNumText = place.Row(12, isLast ? TextAlign.Left : TextAlign.Centre)
            .At(isLast ? 34 : 12, high - (isLast ? 92 : 62), wide - (isLast ? 68 : 24), isLast ? 70 : 46)
            .CoinSum(Caption.Plain(""), isLast ? 60 : 38, Palette.Text);
        return day;
    }
}
