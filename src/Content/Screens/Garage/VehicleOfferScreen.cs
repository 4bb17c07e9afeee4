using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Sells a vehicle, or says kindly what is missing and where it comes from.</summary>
internal static class VehicleOfferScreen
{
    private const float width = 1160, height = 520, left = 610, side = 48;

    public static Action<SceneObject> Enough(string key) => root =>
        root.Window<VehicleOfferView>(key, WindowGroups.Common, (window, page) =>
    {
        var buttons = Add(window, page);
        window.textKey = "offerText";
        window.text.At(left, 186, width - left - side, 190);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Do(window.CloseWithoutBuying);
        buttons.Spring();
        var buy = buttons.MainButton("garageBuy").Wish(height: 88, least: 440).Do(window.Buy);
        buy.Area.Add<Coin>("Coin").Wish(40, 40);
        window.cost = buy.Area.Text("", Style.MainCaption, Palette.Ink).Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.changeColor, cost.affordable) = (false, Palette.Ink));
        buy.Key(Shortcut.Confirm);
    });

    /// <summary>How near it is already, and the two shortest ways there.</summary>
    public static Action<SceneObject> NotEnough(string key) => root =>
        root.Window<VehicleTooDearView>(key, WindowGroups.Common, (window, page) =>
    {
        const float wide = 1240, high = 600, from = 580, room = wide - from - side;
        var panel = page.Popup(wide, high);
        window.textKey = "offerMissing";
        window.picture = panel.Vehicle("Torvan_T150", -14, 40, 620);
        window.title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(from, 96, room);
        window.title.SmallestShare = 0.6f;
        window.info = panel.Text("", Style.Soft, Palette.SoftText).FromLeft(from, 140, room);
        var way = panel.Row(14).At(from, 188, room, 44);
        window.owned = way.CoinSum("", 40, Palette.Text);
        window.cost = way.Text("", Style.Body, Palette.SoftText).Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.displayFormatLocaleKey, cost.changeColor, cost.affordable) = ("coinGoalOf", false, Palette.SoftText));
        window.bar = panel.Add<ProgressBar>("Way").At(from, 246, room, 20);
        window.text = panel.Paragraph("", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(from, 290, room, 130);
        window.text.SmallestShare = 0.7f;

        var buttons = panel.Row(Style.BottomGap, TextAlign.Right).At(side, high - 128, wide - 2 * side, 88);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Do(window.CloseWithoutBuying);
        buttons.Spring();
        window.pack = buttons.SecondButton("shopBuy", Icons.Shop).Wish(height: 80).Do(window.GetMinimalCoinPack);
        var clip = buttons.Row(0).Wish(height: 80);
        window.clip = clip.Object;
        var watch = clip.SecondButton("clipShort", Icons.Clip).Wish(height: 80).Do(CommonCommands.WatchForCoins, AdvertPlaces.FreeCoins)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.FreeCoins);
        window.clipSum = watch.Area.CoinSum("", 30);
        buttons.MainButton("coinWayMission", Icons.Play).Key(Shortcut.Confirm).Wish(height: 88, least: 400).Do(window.GoToMissions);
    });

    /// <returns>Room for the buttons.</returns>
    private static Area Add(VehicleOfferView window, Area page)
    {
        var panel = page.Popup(width, height);
        window.picture = panel.Add<PictureWidget>("Vehicle").At(-6, 14, 620, 388);
        (window.picture.KeepAspect, window.picture.TakesPointer) = (true, false);
        window.title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(left, 140, width - left - side);
        window.title.SmallestShare = 0.6f;
        window.text = panel.Paragraph("", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(left, 242,
            width - left - side, 150);
        window.text.SmallestShare = 0.7f;
        return panel.Row(Style.BottomGap, TextAlign.Right).At(side, height - 128, width - 2 * side, 88);
    }
}
