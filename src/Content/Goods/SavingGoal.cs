using TarvoStore;
using Velmorin.Items;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>What the player saves his coins for: the vehicle that he looked at last, else the cheapest that he lacks.</summary>
/// <param name="Vehicle">In the garage.</param>
/// <param name="Price">In coins.</param>
internal sealed record SavingGoal(VehicleInfo Vehicle, long Price)
{
    /// <summary>Null: he has all that coins can buy.</summary>
    public static SavingGoal? Current
    {
        get
        {
            SavingGoal[] missing =
            [
                .. from vehicle in ItemsGroup<VehicleInfo>.GetAllItems()
                   let price = Core.Store.GetItemCurrencyCost(vehicle.vehicleStoreItemKey, StoreKeys.Coins)
                   where price > 0 && !Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey)
                   orderby price
                   select new SavingGoal(vehicle, price)
            ];
            return missing.FirstOrDefault(goal => goal.Vehicle.id == CurrencyMenus.vehicleType) ?? missing.FirstOrDefault();
        }
    }

    public string Name => Core.Locale.GetString(Vehicle.DisplayNameKey ?? "");

    public long Missing => Math.Max(Price - Core.Store.GetCurrencyCount(StoreKeys.Coins), 0);
}
