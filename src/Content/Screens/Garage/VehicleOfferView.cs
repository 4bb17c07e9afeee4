using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using TarvoStore;
using Velmorin;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Shows the very vehicle, and counts how many coins are missing.</summary>
public class VehicleOfferView : VehicleOfferWindow
{
    public PictureWidget picture = null!;
    public Label title = null!;
    public Label text = null!;

    /// <summary>With {0} for the rank at which it comes free, and {1} for the missing coins.</summary>
    [KeyOf(KeyKind.Text)]
    public string textKey = "";

    public override void Present(VehicleInfo vehicle)
    {
        base.Present(vehicle);
        string item = vehicle.vehicleStoreItemKey;
        picture.Picture = VehiclePictures.Of(vehicle.id, VehicleSide.Front, Paints.ChosenFor(vehicle.id));
        title.SetText(vehicle.DisplayNameKey ?? "");
        text.SetText(
            textKey,
            TextUtils.IntFormater(Core.Store.GetItemCurrencyCost(item, StoreKeys.Rank)),
            TextUtils.IntFormater(Math.Max(Core.Store.GetItemCurrencyCost(item) - Core.Store.GetCurrencyCount(), 0)));
    }
}
