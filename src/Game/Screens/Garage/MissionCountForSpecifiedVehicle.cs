using Garage;
using Velmorin.Items;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>In all missions that one vehicle can drive. Those that lend another one belong to that.</summary>
public class MissionCountForSpecifiedVehicle : MissionCount
{
    /// <summary>Gone while the player does not own the vehicle.</summary>
    public SceneObject stateUnlocked = null!;

    private VehicleInfo? vehicle;

    protected override IEnumerable<MissionPack> Packs => MissionPacksConfigNode.Current.MissionPacks.Where(pack =>
        pack is { IsComingSoon: false, IsFreeRoam: false } && pack.VehicleTypeAllowed == vehicle?.vehicleType);

    /// <param name="vehicleType">A vehicle id.</param>
    public void SetGarageVehicle(string? vehicleType)
    {
        vehicle = ItemsGroup<VehicleInfo>.GetItem(vehicleType);
        Refresh();
    }

    public override void Refresh()
    {
        stateUnlocked.Active = vehicle != null && Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);
        base.Refresh();
    }

    protected override bool Counts(MissionPack pack, int place) =>
        pack.Missions?.ElementAtOrDefault(place) is not { ForceVehicleId: true } lending || lending.ForcedVehicleId == vehicle?.id;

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
