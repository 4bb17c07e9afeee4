using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Engine.Interface;
using PluginAgents;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>
/// The second-hand dealer: a small sign in the menu with the time that is left, and what he shows. Nothing opens by itself, and nothing
/// costs money without a shop.
/// </summary>
internal static class OfferScreens
{
    public const string WelcomeKey = "WelcomeOffer", SpecialKey = "SpecialOffer";
    private const float side = 48;

    /// <summary>Below the moving signs of the menu.</summary>
    /// <param name="corner">The upper right one of the page.</param>
    /// <param name="top">From the top of the page.</param>
    /// <returns>For the menu, which starts them.</returns>
    public static (LimitedTimeButton Welcome, SpecialOfferTimeButton Special) OfferSigns(this Area corner, float top)
    {
        const float height = 84;
        var place = corner.Add<Area>("Offers").At(Style.Right - MenuOffers.Width, top, MenuOffers.Width, height);
        var welcome = AddSign<LimitedTimeButton>(place, "Welcome", offer =>
        {
            (offer.timeConfigKey, offer.windowToHide) = (RemoteParamName.WELCOME_OFFER_TIME, WelcomeKey);
            offer.storeKeys = [.. Offers.Welcome.Select(thing => thing.Id)];
        });
        var special = AddSign<SpecialOfferTimeButton>(place, "Special", offer =>
        {
            (offer.timeConfigKey, offer.windowToHide) = (RemoteParamName.SPECIAL_OFFER_TIME, SpecialKey);
            offer.storeKeys = [.. Offers.Special.Select(thing => thing.Id)];
            (offer.startTimeParam, offer.timeOffsetParam, offer.orderParam) =
                (RemoteParamName.SPECIAL_OFFER_START_TIME, RemoteParamName.SPECIAL_OFFER_TIME_BETWEEN, RemoteParamName.SPECIAL_OFFER_ORDER);
            (offer.currentOfferProprertyKey, offer.currentCohortProprertyKey) = ("specialOfferCurrent", "specialOfferCohort");
            (offer.displayedOffesProprertyKey, offer.currentOfferIndexProprertyKey) = ("specialOfferDisplayed", "specialOfferIndex");
        });
        return (welcome, special);
    }

    /// <summary>Two cars for whoever has just got his licence.</summary>
    public static void BuildWelcome(SceneObject root) => root.Window<ModalWindow>(WelcomeKey, WindowGroups.Menu, (window, page) =>
    {
        const float width = 1240, height = 780, gap = 24, top = 170, card = (width - 2 * side - gap) / 2;
        var panel = AddPanel(page, width, height, "offerWelcomeText");
        var shop = root.Add<WelcomeOfferWindow>(made => (made.welcomeOffer1, made.welcomeOffer2) = (Offers.Welcome[0].Id, Offers.Welcome[1].Id));
        foreach (var (i, offer) in Offers.Welcome.Index())
        {
            var button = panel.Card(offer.Id).At(side + i * (card + gap), top, card, 448)
                .Do<PlateButton, Velmorin.Store.BuyItemParam>(shop.BuyItem, item => item.itemID = offer.Id);
            AddVehicle(button.Area, offer, -20, -56, card + 40);
            AddThing(button.Area, offer, 30, 304, card - 60);
            window.firstControl ??= button;
        }

        panel.ButtonRow().At(side, height - 128, width - 2 * side, 80)
            .SecondButton("offerLater").Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(WelcomeKey);
    });

    /// <summary>One vehicle; which one, the sign in the menu says.</summary>
    public static void BuildSpecial(SceneObject root) => root.Window<SpecialOfferWindow>(SpecialKey, WindowGroups.Menu, (window, page) =>
    {
        const float width = 1240, height = 660, left = 660;
        var panel = AddPanel(page, width, height, "offerSpecialText");
        foreach (var offer in Offers.Special)
        {
            var thing = panel.Add<Area>(offer.Id).Covering();
            AddVehicle(thing, offer, -170, 20, 988);
            AddThing(thing, offer, left, 284, width - left - side);
            window.specialOffers.Add(thing.Object);
        }

        var buttons = panel.Row(Style.BottomGap).At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Closes(SpecialKey);
        buttons.Spring();
        buttons.MainButton("selectBuy").Key(Shortcut.Confirm).Wish(height: 88, least: 400).Do(window.BuySpecialOffer);
    });

    public static void ShowSpecialSample(Window window) => ((SpecialOfferWindow)window).OpenSpecialOffer(Offers.Special[1].Id, 1);

    private static Area AddPanel(Area page, float width, float height, string text)
    {
        var panel = page.Popup(width, height);
        panel.Text("offerTitle", Style.PopupTitle).Capitals().FromLeft(side, 76, width - 2 * side);
        panel.Text(text, Style.Body, Color.Hex(0xC3D0E6)).FromLeft(side, 126, width - 2 * side);
        return panel;
    }

    private static void AddVehicle(Area area, Offers offer, float left, float top, float width)
    {
        var picture = area.Add<PictureWidget>("Vehicle").At(left, top, width, width / 1.6f);
        (picture.KeepAspect, picture.TakesPointer) = (true, false);
        picture.Object.Add<DrawnCar>(parked => (parked.vehicle, parked.picture) = (offer.Vehicle, picture));
    }

    /// <summary>Name, price, and what it costs otherwise.</summary>
    private static void AddThing(Area area, Offers offer, float left, float middle, float width)
    {
        area.Text(offer.Item, TextStyles.Strong(46)).Capitals().FromLeft(left, middle, width);
        area.Text(offer.Item + "Info", Style.Soft, Palette.SoftText).FromLeft(left, middle + 44, width);
        var price = area.Row(16).At(left, middle + 72, width, 56);
        var coin = price.Add<Coin>("Coin").Wish(42, 42);
        var sum = price.Text("", TextStyles.Strong(42), Palette.Main);
        var usual = price.Text("offerInstead", Style.Soft, Palette.SoftText);
        usual.SetParameters(ShopWords.Number(offer.UsualCoins));
        price.Object.Add<OfferPrice>(made => (made.item, made.label, made.coin, made.usual) = (offer.Id, sum, coin.Object, usual.Object));
    }

    private static TOffer AddSign<TOffer>(Area place, string name, Action<TOffer> prepare) where TOffer : LimitedTimeButton, new()
    {
        var home = place.Add<Area>(name).Covering();
        var button = home.Card("Sign").Covering();
        button.Area.IconField(Icons.Time, 14, 14, 56);
        button.Area.Text("offerTitle", TextStyles.Value(28)).Capitals().FromLeft(86, 28, MenuOffers.Width - 100);
        var time = button.Area.Text("", TextStyles.Strong(32), Palette.Main).FromLeft(86, 59, MenuOffers.Width - 100);
        button.Object.Add<ElementGroup>(); // so that all of it fades
        var arrival = button.Played(0.35f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        var offer = home.Object.Add<TOffer>(made =>
        {
            (made.button, made.timeLabel, made.showEffect) = (button.Object, time, arrival);
            string key = char.ToLowerInvariant(name[0]) + name[1..] + "Offer";
            (made.endTimePropertyKey, made.offerStartedPropertyKey, made.offerEndedPropertyKey) = (key + "End", key + "Started", key + "Ended");
            made.buttonPressEventName = $"{name.ToUpperInvariant()}_OFFER_OPENED";
            prepare(made);
        });
        home.Object.Add<OfferedPrices>(prices => prices.offer = offer); // for one that has ended during a drive: its sign never comes
        button.Object.Add<OfferedPrices>(prices => prices.offer = offer);
        button.Do(offer.OpenOfferWindow);
        return offer;
    }
}
