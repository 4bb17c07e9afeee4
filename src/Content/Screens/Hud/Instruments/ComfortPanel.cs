using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Pickups.Coins;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Points, time and coins at the upper edge.</summary>
internal static class ComfortPanel
{
    public static void Add(Area page)
    {
        var top = page.Held(0.5f, 1);
        var holder = top.Add<Area>("Comfort").At(608, 32, 704, 56);
        var plate = holder.Plate("Plate", 28).Covering();
        var red = AddBar(plate, 46, Palette.Stop, Slider.Direction.RightToLeft);
        var green = AddBar(plate, 444, Palette.Go, Slider.Direction.LeftToRight);
        plate.Field("End", new PlateStyle(Palette.DeepInk) { Radius = 15 }).At(33, 13, 30, 30);
        plate.Icon(Icons.No, Palette.Stop, 2.6f).At(37, 17, 22, 22);
        var gold = green.Area.Icon(Icons.Star, Palette.Main, lineWidth: 0).At(0, 0, 42, 42);
        gold.Object.Add<GoldMark>();

        // Without a task there are neither stars to reach nor an end to fear.
        var plain = holder.Plate("Plain plate", 28).At(256, 0, 192, 56);
        plain.Object.Active = false;

        // Sign and number stand in the middle together.
        var middle = holder.Row(12, TextAlign.Centre).At(276, 4, 160, 48);
        middle.Icon(Icons.Comfort).Wish(32, 32);
        var points = middle.Text(Caption.Plain("0"), TextStyles.Strong(42)).Wish(least: 0);
        holder.Object.Add<ComfortBar>(bar => (bar.scores, bar.greenPoints, bar.redPoints) = (points, green, red));

        var clock = top.Plate("Time", 23).At(868, 96, 184, 46);
        WeatherPlate.Add(clock, clock.Icon(Icons.Time).At(24, 9, 28, 28));
        var time = clock.Text(Caption.Plain(""), TextStyles.Strong(33)).FromLeft(60, 23, 120).Running();
        clock.Object.Add<StarsBar>(bar => bar.elapsedTime = time);

        var coins = top.Plate("Coins", 23).At(868, 96, 184, 46);
        coins.Add<Coin>("Coin").At(20, 6, 34, 34);
        var found = coins.Text(Caption.Plain(""), TextStyles.Strong(33)).FromLeft(66, 23, 116);

        var purse = top.Plate("Collected", 23).At(724, 96, 132, 46);
        purse.Add<Coin>("Coin").At(20, 6, 34, 34);
        var collected = purse.Text(Caption.Plain("0"), TextStyles.Strong(33)).FromLeft(66, 23, 64).Object.Add<DisplayItemCount>();
        top.Object.Add<CollectedCoinsDisplay>().displayCount = collected;
        top.Object.Add<CoinsFound>(sign =>
        {
            (sign.bars, sign.plain) = (plate.Object, plain.Object);
            (sign.clock, sign.coins, sign.count, sign.purse) = (clock.Object, coins.Object, found, purse.Object);
        });
    }

    private static Slider AddBar(Area plate, float left, Color color, Slider.Direction direction)
    {
        var track = plate.Field("Track", new PlateStyle(Palette.Edge) { Radius = 7 }).At(left, 21, 226, 14);
        var fill = track.Area.Field("Fill", new PlateStyle(color) { Radius = 7 }).Covering();
        return track.Object.Add<Slider>(slider => (slider.direction, slider.fillRect, slider.TakesFocus) = (direction, fill.Area, false));
    }
}
