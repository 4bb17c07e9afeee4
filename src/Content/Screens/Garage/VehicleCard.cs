using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.Missions;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>
/// One vehicle in the row of the garage. A key or a press brings it onto the platform; Enter, or a second press, does what the screen's
/// main button says. The mouse that only rests on one chooses nothing.
/// </summary>
public sealed class VehicleCard : PlateButton
{
    public const float Width = 281;
    public const float Height = 196;

    public VehicleCard() => isMainAction = true;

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
        card.picture = card.Area.Add<PictureWidget>("Picture").At(26, 2, Width - 52, 122);
        (card.picture.KeepAspect, card.picture.TakesPointer) = (true, false);
        card.name = card.Area.Text("", TextStyles.Strong(28)).Capitals().FromLeft(20, 138, Width - 40);
        card.name.SmallestShare = 0.6f;
        card.coin = card.Area.Add<Coin>("Coin").At(20, 158, 26, 26);
        card.price = card.Area.Text("", Style.Value with { Size = 27, Weight = 700 }, Palette.Main).FromLeft(54, 171, Width - 74);
        card.owned = card.Area.Icon(Icons.Yes, Palette.Go, 2.6f).At(18, 157, 28, 28);
        card.padlock = card.Area.Icon(Icons.Locked, Palette.Off).At(Width - 44, 14, 28, 28);
        card.Dress();
        return card;
    }

    public void Show(VehicleInfo vehicle)
    {
        bool isOwned = Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);
        bool isSoon = !isOwned && !MissionPacksConfigNode.Current.HasMissionsFor(vehicle.vehicleType);
        long cost = isSoon ? 0 : Core.Store.GetItemCurrencyCost(vehicle.vehicleStoreItemKey, StoreKeys.Coins);
        name.SetText(vehicle.DisplayNameKey ?? "");
        owned.Object.Active = isOwned;
        padlock.Object.Active = !isOwned;
        coin.Object.Active = !isOwned && cost > 0;
        if (isOwned)
            price.SetText("garageOwned");
        else if (cost > 0)
            price.SetText("empty", TextUtils.IntFormater(cost)); // the same label shows words, too
        else
            price.SetText(isSoon ? "packSoon" : "garageGiftShort");

        bool isNear = !isOwned && cost > 0 && Core.Store.GetCurrencyCount() >= cost;
        price.Color = isOwned ? Palette.Go : isNear ? Palette.Main : Palette.SoftText;
        price.FromLeft(isOwned || cost > 0 ? 54 : 20, 171, Width - 74);
        picture.Color = isOwned ? Color.White : new Color(0.72f, 0.76f, 0.84f);
    }

    public void TakePicture() => picture.Picture = VehiclePictures.Of(VehicleId, VehicleSide.Front, Paints.ChosenFor(VehicleId));

    public override void Submitted() => Object.GetInParents<MainAction>()?.Submitted();

    /// <summary>Seen from the one on the platform.</summary>
    public override Control? Neighbour(FocusMove direction) =>
        !IsChosen && Object.GetInParents<GarageScreenWindow>()?.ChosenCard is { IsChosen: true } shown ? shown.Neighbour(direction) : base.Neighbour(direction);

    public override void Clicked(Pointer pointer)
    {
        base.Clicked(pointer);
        if (pointer is { IsPrimary: true, Clicks: 2 })
            Object.GetInParents<MainAction>()?.Submitted();
    }

    /// <summary>The one on the platform has an amber edge, wherever the focus is.</summary>
    protected override void Dress(ControlState state)
    {
        base.Dress(state);
        if (IsChosen && plate != null)
            plate.Style = plate.Style with { Edge = Palette.Main, EdgeWidth = 3 };
    }
}
