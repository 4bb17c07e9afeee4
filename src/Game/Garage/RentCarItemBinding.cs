using System.Globalization;
using TarvoStore.Bindings;
using Velmorin.Store;

namespace NewGarage;

/// <summary>For some hours the player may borrow every vehicle for nothing.</summary>
public class RentCarItemBinding : IStoreItemBinding
{
    public const string hoursCountParamName = "hours";

    private int hoursCount;

    public void Bind(IStoreItem storeItem)
    {
        string? hours = Core.Store.GetItemParameters(storeItem.ItemID)?.GetValueOrDefault(hoursCountParamName);
        if (hours != null && !int.TryParse(hours, NumberStyles.None, CultureInfo.InvariantCulture, out hoursCount))
            throw new ArgumentException($"Missing or misformated binding parameter '{hoursCountParamName}' for item '{storeItem.ItemID}'");
    }

    public void Unbind(IStoreItem storeItem) { }

    public void ItemPurchased(IStoreItem storeItem, bool isRestored) => RentCar.IncreaseRentCarForFreeTime(0, hoursCount, 0);
}
