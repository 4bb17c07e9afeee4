using Kerbline.Content.Screens.Kit;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>What the player can do with the vehicle on the platform: drive it, buy it, borrow it, or earn it.</summary>
public sealed class GarageVehicleSelectionButton : Behaviour
{
    private const int choicesPerAdvert = 5;

    private int num;

    public PlateButton selectButton = null!;
    public PlateButton buyButton = null!;
    public DisplayStoreItemCurrencyCost displayIAPCurrencyCost = null!;
    public PlateButton missionsButton = null!;

    /// <summary>Stands behind the one that borrows.</summary>
    public PlateButton rentBuyButton = null!;
    public Label rentBuyPrice = null!;

    /// <summary>Names the vehicle for whoever takes it.</summary>
    public VehicleParam selectButtonVehicleParam => selectButton.Object.GetOrAdd<VehicleParam>();

    /// <param name="coins">Its price; 0: nobody sells it.</param>
    /// <param name="borrow">Null: it can't be borrowed now.</param>
    public void SetState(VehicleInfo vehicle, bool isOwned, long coins, PlateButton? borrow)
    {
        if (++num % choicesPerAdvert == 0)
            AdShow.AdCom();

        selectButtonVehicleParam.vehicle = vehicle.id;
        displayIAPCurrencyCost.ItemID = vehicle.vehicleStoreItemKey;
        var main = isOwned ? selectButton : borrow ?? (coins > 0 ? buyButton : missionsButton);
        foreach (var button in (PlateButton[])[selectButton, buyButton, missionsButton])
            button.Object.Active = button == main;

        rentBuyButton.Object.Active = borrow != null && coins > 0;
        rentBuyPrice.SetTextDirectly(TextUtils.IntFormater(coins));
        Object.Get<MainAction>()!.button = main;
    }
}
