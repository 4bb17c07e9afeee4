using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Sells a vehicle, or says kindly what is missing and where it comes from.</summary>
internal static class VehicleOfferScreen
{
    private const float width = 1040, height = 520, left = 480, side = 48;

    public static Action<SceneObject> Enough(string key) => root =>
        root.Window<VehicleOfferView>(key, WindowGroups.Common, (window, page) =>
    {
        var buttons = Add(window, page);
        window.textKey = "offerText";
        window.text.At(left, 152, width - left - side, 190);
        buttons.SecondButton("offerLater").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Do(window.CloseWithoutBuying);
        buttons.Spring();
        var buy = buttons.MainButton("garageBuy").Wish(440, 88).Do(window.Buy);
        buy.Area.Add<Coin>("Coin").Wish(40, 40);
        window.cost = buy.Area.Text("", Style.MainCaption, Palette.Ink).Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.changeColor, cost.affordable) = (false, Palette.Ink));
        buy.Key(Shortcut.Confirm);
    });

    public static Action<SceneObject> NotEnough(string key) => root =>
        root.Window<VehicleOfferView>(key, WindowGroups.Common, (window, page) =>
    {
        var buttons = Add(window, page);
        window.textKey = "offerMissing";
        buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(height: 80,
            least: Style.SecondLeast).Do(window.CloseWithoutBuying);
        buttons.Spring();
        buttons.MainButton("offerEarn").Key(Shortcut.Confirm).Wish(440, 88).Do(window.GoToMissions);
        var price = page.Object.GetInChildren<PlateWidget>(inactiveToo: true)!.Area.Row(10).At(left, 146, 400, 40);
        price.Add<Coin>("Coin").Wish(34, 34);
        window.cost = price.Text("", Style.Value).Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.affordable, cost.tooDear) = (Palette.Text, Palette.Stop));
    });

    /// <returns>Room for the buttons.</returns>
    private static Area Add(VehicleOfferView window, Area page)
    {
        var panel = page.Popup(width, height);
        window.picture = panel.Add<PictureWidget>("Vehicle").At(6, 40, 470, 300);
        (window.picture.KeepAspect, window.picture.TakesPointer) = (true, false);
        window.title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(left, 98, width - left - side);
        window.title.SmallestShare = 0.6f;
        window.text = panel.Paragraph("", Style.Body with { LineSpacing = 1.23f }, Color.Hex(0xC3D0E6)).At(left, 200,
            width - left - side, 150);
        window.text.SmallestShare = 0.7f;
        return panel.Row(Style.BottomGap, TextAlign.Right).At(side, height - 128, width - 2 * side, 88);
    }
}
