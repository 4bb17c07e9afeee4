using Garage;
using Velmorin.Items;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>In the missions of the chosen pack that one vehicle can drive. Those that lend another one belong to that.</summary>
public class MissionCountForSpecifiedVehicle : MissionCount
{
    /// <summary>Gone while the player does not own the vehicle, or the pack has nothing for it.</summary>
    public SceneObject stateUnlocked = null!;

    private VehicleInfo? vehicle;

    protected override IEnumerable<MissionPack> Packs => GameplaySettings.MissionPack.Value is { HasTask: true } pack ? [pack] : [];

    /// <param name="vehicleType">A vehicle id.</param>
    public void SetGarageVehicle(string? vehicleType)
    {
        vehicle = ItemsGroup<VehicleInfo>.GetItem(vehicleType);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        stateUnlocked.Active = All > 0 && Core.Store.IsItemPurchased(vehicle!.vehicleStoreItemKey);
    }

    protected override bool Counts(MissionPack pack, int place) => pack.Missions?.ElementAtOrDefault(place) is { ForceVehicleId: true } lending
        ? lending.ForcedVehicleId == vehicle?.id
        : pack.VehicleTypeAllowed == vehicle?.vehicleType;

    protected override void Created()
    {
        base.Created();
        var garage = GarageConfigDataManager.Instance.Config;
        Listen(() => garage.CurrentGarageVehicleTypeChanged += SetGarageVehicle, () => garage.CurrentGarageVehicleTypeChanged -= SetGarageVehicle);
        Listen(() => Core.Store.ItemPurchaseSuccess += HandlePurchase, () => Core.Store?.ItemPurchaseSuccess -= HandlePurchase);
        SetGarageVehicle(garage.CurrentVehicleType);
    }

    private void HandlePurchase(string item) => Refresh();
}
