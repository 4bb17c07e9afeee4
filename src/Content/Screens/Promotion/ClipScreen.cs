using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>
/// A clip about something of this game. The ring of kerb stones empties; the coins lie in it, and at its end they are the player's.
/// </summary>
internal static class ClipScreen
{
    private const float ring = 148;
    private const float wordsMiddle = 812;

    public static void Build(SceneObject root) => root.Window<ClipWindow>(ClipWindow.WindowKey, WindowGroups.System, (window, page) =>
    {
        page.Add<PlateWidget>("Ground").Covering().Style = new PlateStyle(Palette.DeepInk);
        window.picture = page.Add<ClipPicture>("Picture").Covering();
        page.Add<TownView.Shade>("Foot").Covering(new Margins(0, 0, 0, 480));
        AddClip(window, Part(page, "Clip"));
        AddReward(window, Part(page, "Reward"));
        window.reward.Active = false;

        window.words = page.Held(0, 0);
        window.words.Row(12).At(Style.SideMargin, wordsMiddle - 116, 700, 32).Badge("clipBadge", Palette.Main);
        window.thing = window.words.Text("", TextStyles.Strong(104)).Capitals().FromLeft(Style.SideMargin, wordsMiddle, 1200);
        window.line = window.words.Text("", Style.Body with { Size = 32 }, Color.Hex(0xDCE6F5)).FromLeft(Style.SideMargin, wordsMiddle + 84, 1200);
    });

    public static void ShowSample(Window window) => ((ClipWindow)window).ShowSample(8);

    public static void ShowRewardSample(Window window) => ((ClipWindow)window).ShowSample(ClipWindow.Length);

    private static void AddClip(ClipWindow window, Area page)
    {
        window.clip = page.Object;
        window.seconds = page.Held(1, 0).Text("", Style.Value, Palette.Text).FromRight(Style.Right, 964, 300);
        window.way = page.Add<ProgressBar>("Way");
        var place = window.way.Area;
        (place.LowerAnchor, place.UpperAnchor) = (Vector2.Zero, Vector2.UnitX);
        (place.LowerOffset, place.UpperOffset) = (new Vector2(Style.SideMargin, 64), new Vector2(-Style.SideMargin, 76));

        var corner = page.Held(1, 1).Row(20, TextAlign.Right).At(Style.Right - 900, 44, 900, ring);
        window.sound = corner.IconButton(Icons.Sound).Wish(Style.IconButtonSize, Style.IconButtonSize).Do(window.SwitchSound);
        corner.SecondButton("clipClose").Key(Shortcut.Back).Wish(height: Style.IconButtonSize).Do(window.Leave);
        var plate = corner.Add<PlateWidget>("Prize").Wish(ring, ring);
        plate.Style = Palette.HudPlate(ring / 2);
        window.ring = plate.Area.Add<PrizeRing>("Ring").Covering(new Margins(10));
        window.firstControl = window.sound; // there Enter does no harm
    }

    private static void AddReward(ClipWindow window, Area page)
    {
        window.reward = page.Object;
        page.Add<PlateWidget>("Veil").Covering().Style = new PlateStyle(Palette.DeepInk.WithAlpha(0.35f));
        window.owned = page.Held(1, 1).Row(28, TextAlign.Right).At(Style.Right - 800, 54, 800, 60).Coins().Object.Add<DisplayItemCount>();
        var part = page.Held(0, 0);
        var prize = part.Row(30).At(Style.SideMargin, 250, 900, 190);
        window.coin = prize.Add<Coin>("Coin").Wish(170, 170);
        window.sum = prize.Text("", TextStyles.Strong(190), Palette.Text);
        window.left = part.Text("", Style.Body with { Size = 32 }, Color.Hex(0xDCE6F5)).FromLeft(Style.SideMargin + 6, 478, 900);
        window.look = page.BottomBar().SecondButton("promoLook").Key(Shortcut.Garage).Wish(least: Style.SecondLeast).Do(window.LookAtIt).Object;
        window.collect = page.MainCorner().MainButton("clipCollect").Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(window.Leave);
    }

    private static Area Part(Area page, string name) => page.Add<Area>(name).Covering();
}
