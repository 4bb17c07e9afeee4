using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using PM;
using SocialIncentive;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Where the missing coins come from, the quickest way first. Nothing here costs money.</summary>
internal static class CoinWaysScreen
{
    public const string Key = WindowKeys.Shop;

    private const float left = Style.SideMargin + CoinGoal.Width + 24;
    private const float width = Style.Right - left;
    private const float height = 142, deedHeight = 88;

    public static void Build(SceneObject root) => root.Window<CoinWaysWindow>(Key, WindowGroups.Common, (window, page) =>
    {
        page.Backdrop();
        page.Title("coinWaysTitle");
        var part = page.Held(0.5f, 0.5f);
        window.goal = CoinGoal.Add(part);
        var ways = part.Column(16).At(left, CoinGoal.Top, width, CoinGoal.Height);

        var next = window.next = ways.MainRow("coinWayMission", Icons.Play, "").Wish(height: 132);
        window.nextName = next.Area.Object.GetAllInChildren<Label>(inactiveToo: true)[1];
        next.Area.Spring();
        var sum = next.Area.Add<PlateWidget>("Sum").Wish(height: 84);
        window.nextPay = sum.Object;
        (sum.Style, sum.TakesPointer) = (new PlateStyle(Palette.Ink.WithAlpha(0.92f)) { Radius = 42 }, false);
        sum.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.Padding, stack.StretchesAcross, stack.VerticalAlign) =
            (true, 12, new Margins(18, 0, 28, 0), false, VerticalAlign.Middle));
        sum.Area.Add<Coin>("Coin").Wish(50, 50);
        window.nextSum = sum.Area.Text("", TextStyles.Strong(52), Palette.Main);
        next.Key(Shortcut.Confirm).Do(window.PlayNext);

        (var clip, window.clipSum, window.clipText) = Add(ways, Icons.Clip, "coinWayClip", "");
        clip.With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.FreeCoins)
            .Do(CommonCommands.WatchForCoins, AdvertPlaces.FreeCoins);
        (window.town, window.townSum, window.townText) = Add(ways, Icons.FreeDrive, "coinWayTown", "");
        window.town.Do(window.DriveFreely);
        if (OutsideChoice.Current.IsTrial)
        {
            var deeds = ways.Column(16);
            deeds.Object.Add<ShowElementInReview>(shown => shown.activeStateWithCondition = false);
            AddFriendlyDeeds(deeds);
        }

        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(Key);
        window.shop = bottom.SecondButton("shopOpen", Icons.Shop).Do(window.OpenShop).Object;
        window.code = bottom.SecondButton("codeTitle", Icons.Ticket).Do(window.EnterCode).Object;
        page.KeyHints(([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintSelect"));
    });

    /// <summary>Each pays once. Only where there are networks in which the game has a page.</summary>
    private static void AddFriendlyDeeds(Area ways)
    {
        AddDeed<ActivateWithTwitterIncentive, DisplayTwitterIncentiveReward>(Icons.Bell, "coinWayFollow").Do(Twitter.Follow);
        AddDeed<SetActiveWithFacebookIncentiveAvailable, DisplayFacebookIncentiveReward>(Icons.Person, "coinWayLike").Do(Facebook.Like);
        AddDeed<SetActiveWithRatingIncentiveAvailable, DisplayRatingIncentiveReward>(Icons.Star, "coinWayRate").Do(Rating.Rate);

        PlateButton AddDeed<TShown, TReward>(Outline icon, string name)
            where TShown : ActivateWithIncentive, new() where TReward : DisplayIncentiveReward, new()
        {
            var (button, gain) = ways.WayRow(icon, name, name + "Text", deedHeight);
            gain.CoinSum("", 34).With<Label, TReward>();
            return button.With<PlateButton, TShown>();
        }
    }

    private static (PlateButton Button, Label Sum, Label Text) Add(Area ways, Outline icon, Caption name, Caption text)
    {
        var (button, gain) = ways.WayRow(icon, name, text, height);
        return (button, gain.CoinSum("", 42), button.Area.Object.GetAllInChildren<Label>(inactiveToo: true)[1]);
    }
}
