using Velmorin;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace Garage;

/// <summary>
/// Hands over each vehicle that the player gets, and chooses his first one of each kind, so that its missions can start at once.
/// </summary>
public sealed class FirstVehicles : CoreModule
{
    protected override void Initialize() => Core.Store.ItemPurchaseSuccess += OnItemGained;

    protected override void Deinitialize() => Core.Store.ItemPurchaseSuccess -= OnItemGained;

    private static void OnItemGained(string item)
    {
        if (ItemsGroup<VehicleInfo>.GetAllItems().Find(vehicle => vehicle.vehicleStoreItemKey == item) is not { } gained)
            return;

        VehicleDamageManager.Instance.HandOver(gained.id);
        var garage = GarageConfigDataManager.Instance;
        if (garage.Config.GetSelectedVehicleId(gained.vehicleType) != null)
            return;

        garage.Config.SetupSelectedVehicles();
        garage.SaveGarageConfig();
    }
}
