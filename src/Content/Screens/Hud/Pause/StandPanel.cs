using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How the mission stands: time, points, way, and what each star takes.</summary>
internal static class StandPanel
{
    private const int stars = 3;

    /// <summary>Of the panel: with goals, and with coins alone.</summary>
    public const float Height = 472;
    public const float FreeHeight = 300;

    public static void Add(Area page)
    {
        var panel = page.Held(1, 1).Panel("Stand").At(1256, 212, 600, Height);
        panel.Text("soFar", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(36, 44, 300);
        var time = AddValue(panel, 36, "soFarTime");
        var points = AddValue(panel, 222, "soFarPoints");
        var mission = panel.Add<Area>("Mission").Covering();
        var way = AddValue(mission, 408, "soFarWay");
        panel.Dashes(36, 196, 528);
        mission.Text("goals", Style.SmallCapitals, Palette.SoftText).Capitals().FromLeft(36, 236, 300);
        AddPackStars(mission);
        var goals = new Label[stars];
        var states = new Label[stars];
        for (int i = 0; i < stars; i++)
        {
            float middle = 290 + 64 * i;
            mission.Add<Stars>("Stars").At(30, middle - 16, 99, 33).Won = i + 1;
            goals[i] = mission.Text("", Style.Bold with { Size = 26 }).FromLeft(160, middle, 270);
            states[i] = mission.Text("", Style.Soft, Palette.SoftText).FromRight(564, middle, 130);
        }

        var free = panel.Add<Area>("Free drive").Covering();
        var coin = free.Add<Coin>("Coin").At(36, 222, 52, 52);
        var podium = free.Icon(Icons.Podium, Palette.Main).At(38, 224, 48, 48);
        var coins = free.Text("", Style.Bold with { Size = 30 }).OfPlayer().FromLeft(112, 248, 440); // against whom stands last
        panel.Object.Add<MissionStand>(stand =>
        {
            (stand.time, stand.points, stand.way, stand.goals, stand.states) = (time, points, way, goals, states);
            (stand.mission, stand.free, stand.coins) = (mission.Object, free.Object, coins);
            (stand.coin, stand.podium) = (coin.Object, podium.Object);
        });
    }

    /// <summary>All that the pack has brought so far, at the right of the goals' heading.</summary>
    private static void AddPackStars(Area mission)
    {
        const float width = 300, height = 40;
        var all = mission.Add<Area>("Pack stars").At(264, 216, width, height);
        var one = all.Add<Area>("Of a difficulty").Covering();
        one.Icon(Icons.Star, Palette.Main, 0).At(width - 128, 4, 30, 30);
        var title = one.Text("", Style.Soft, Palette.SoftText).FromRight(width - 142, height / 2, width - 142);
        var count = one.Text(Caption.Plain(""), Style.Bold).FromRight(width, height / 2, 92);
        all.Object.Add<AnimatedStarDisplay>(shown => (shown.presentOnly, shown.starDisplay) =
            (true, one.Object.Add<StarDisplay>(made => (made.titleFont, made.starCountFont) = (title, count))));
    }

    private static Label AddValue(Area panel, float left, string name)
    {
        panel.Text(name, Style.Soft, Palette.SoftText).FromLeft(left, 154, 170);
        return panel.Text(Caption.Plain(""), TextStyles.Strong(58)).FromLeft(left, 102, 176);
    }
}
