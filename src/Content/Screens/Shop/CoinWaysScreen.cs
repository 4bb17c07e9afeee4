using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Where the missing coins come from, the quickest way first. Nothing here costs money.</summary>
internal static class CoinWaysScreen
{
    private const float left = Style.SideMargin + CoinGoal.Width + 24;
    private const float width = Style.Right - left;
    private const float height = 142;

    public static void Build(SceneObject root) => root.Window<StandardWindow>("CoinWays", WindowGroups.Common, (_, page) =>
    {
        page.Backdrop();
        page.Title("coinWaysTitle");
        var part = page.Held(0.5f, 0.5f);
        CoinGoal.Add(part);

        var next = part.MainRow("coinWayMission", Icons.Play, "coinWayMissionText").At(left, CoinGoal.Top, width, 132);
        next.Area.Spring();
        var sum = next.Area.Add<PlateWidget>("Sum").Wish(height: 84);
        (sum.Style, sum.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.92f)) { Radius = 42 }, false);
        sum.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.Padding, stack.StretchesAcross, stack.VerticalAlign) =
            (true, 12, new Margins(18, 0, 28, 0), false, VerticalAlign.Middle));
        sum.Area.Add<Coin>("Coin").Wish(50, 50);
        sum.Area.Text(Caption.Plain("+180"), TextStyles.Strong(52), Palette.Main);
        next.Key(Shortcut.Confirm);

        var ways = part.Column(16).At(left, CoinGoal.Top + 152, width, 616);
        Add(ways, Icons.Clip, "coinWayClip", "coinWayClipText", "+75");
        Add(ways, Icons.DailyBonus, "menuBonus", "coinWayBonusText", "+120").NewsDot(84, 12);
        Add(ways, Icons.FreeDrive, "coinWayTown", "coinWayTownText", "+230");
        var (_, gain) = ways.WayRow(Icons.Duel, "menuDuels", "coinWayDuelText", height);
        gain.Text("coinWayDuelGain", Style.Bold, Palette.SoftText);

        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        bottom.SecondButton("codeTitle", Icons.Ticket);
        page.KeyHints(([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintSelect"));
    });

    private static PlateButton Add(Area ways, Outline icon, Caption name, Caption text, string sum)
    {
        var (button, gain) = ways.WayRow(icon, name, text, height);
        gain.CoinSum(Caption.Plain(sum), 42);
        return button;
    }
}
