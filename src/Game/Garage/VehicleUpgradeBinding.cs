using System.Globalization;
using TarvoStore.Bindings;
using Velmorin.Store;

namespace Garage;

/// <summary>
/// The item puts the vehicle in the garage one upgrade higher. Each item is for one level, named by its parameter, and can only be
/// bought when that level is the next one.
/// </summary>
public class VehicleUpgradeBinding : IStoreItemBinding, IPurchaseCondition
{
    public const string LevelParameter = "level";

    private int level;

    private static string? Vehicle => GarageConfigDataManager.Instance.Config.CurrentVehicleType;

    public void Bind(IStoreItem storeItem)
    {
        string? text = Core.Store.GetItemParameters(storeItem.ItemID)?.GetValueOrDefault(LevelParameter);
        if (!int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out level))
            throw new ArgumentException($"Item '{storeItem.ItemID}' does not say which upgrade it is.");
    }

    public void Unbind(IStoreItem storeItem) { }

    public bool CanBePurchased(IStoreItem storeItem, int amount)
    {
        if (amount != 1 || Vehicle is not { } vehicle)
            return false;

        var parameters = GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicle);
        return level == parameters.upgradeLevel + 1 && level <= parameters.maxUpgradeLevel;
    }

    public void ItemPurchased(IStoreItem storeItem, bool isRestored)
    {
        if (Vehicle is { } vehicle)
            GarageUpgrades.UpgradeVehicle(vehicle);
    }
}
