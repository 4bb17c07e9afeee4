using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>
/// One vehicle in the row of the garage. The focus or a press brings it onto the platform; Enter, or a second press, does what the screen's
/// main button says.
/// </summary>
public sealed class VehicleCard : PlateButton
{
    public const float Width = 281;
    public const float Height = 196;

    public PictureWidget picture = null!;
    public Label name = null!;
    public Label price = null!;
    public Coin coin = null!;
    public IconWidget owned = null!;
    public IconWidget padlock = null!;

    /// <summary>The vehicle's model is built, and only its picture is missing.</summary>
    public bool CanTakePicture => picture.Picture == null && VehicleCatalogue.Kept.Contains(VehicleId);

    private string VehicleId => Object.Get<GarageVehicleTypeID>()!.vehicleId;

    internal static VehicleCard Make(Area row, string vehicleId)
    {
        var plate = row.Add<PlateWidget>(vehicleId).Wish(Width, Height);
        var card = plate.Object.Add<VehicleCard>(made => (made.look, made.plate) = (ButtonLook.Card, plate));
        card.Object.Add<GarageVehicleTypeID>(made => made.vehicleId = vehicleId);
        card.picture = card.Area.Add<PictureWidget>("Picture").At(26, 4, Width - 52, 134);
        (card.picture.KeepAspect, card.picture.TakesPointer) = (true, false);
        card.name = card.Area.Text("", TextStyles.Strong(27)).Capitals().FromLeft(20, 160, 150);
        card.name.SmallestShare = 0.5f;
        card.price = card.Area.Text("", Style.Value with { Size = 27, Weight = 700 }, Palette.Main).FromRight(Width - 18, 160, 90);
        card.coin = card.Area.Add<Coin>("Coin").At(170, 147, 26, 26);
        card.owned = card.Area.Icon(Icons.Yes, Palette.Go, 2.6f).At(Width - 48, 145, 30, 30);
        card.padlock = card.Area.Icon(Icons.Locked, Palette.Off).At(Width - 44, 14, 28, 28);
        card.Dress();
        return card;
    }

    public void Show(VehicleInfo vehicle)
    {
        bool isOwned = Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);
        long cost = Core.Store.GetItemCurrencyCost(vehicle.vehicleStoreItemKey, StoreKeys.Coins);
        name.SetText(vehicle.DisplayNameKey ?? "");
        owned.Object.Active = isOwned;
        padlock.Object.Active = !isOwned;
        price.Object.Active = coin.Object.Active = !isOwned && cost > 0;
        string written = TextUtils.IntFormater(cost);
        price.SetTextDirectly(written);
        price.Color = Core.Store.GetCurrencyCount() < cost ? Palette.SoftText : Palette.Main;
        float end = isOwned ? Width - 54 : Width - 18 - price.Style.Measure(written).X - 34;
        coin.At(end, 147, 26, 26);
        name.FromLeft(20, 160, end - 30);
        picture.Color = isOwned ? Color.White : new Color(0.72f, 0.76f, 0.84f);
    }

    public void TakePicture() => picture.Picture = VehiclePictures.Of(VehicleId, VehicleSide.Front, Paints.ChosenFor(VehicleId));

    public override void Submitted()
    {
        Press();
        Object.GetInParents<MainAction>()?.Submitted();
    }

    public override void Clicked(Pointer pointer)
    {
        base.Clicked(pointer);
        if (pointer is { IsPrimary: true, Clicks: 2 })
            Object.GetInParents<MainAction>()?.Submitted();
    }
}
