using Velmorin;
using Velmorin.Events;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Offers one vehicle for coins, or says what is missing. <see cref="CurrencyMenus"/> decides which vehicle.</summary>
public class VehicleOfferWindow : ModalWindow
{
    public DisplayStoreItemCurrencyCost cost = null!;

    /// <summary>Null until it was presented.</summary>
    protected VehicleInfo? Vehicle { get; private set; }

    public virtual void Present(VehicleInfo vehicle)
    {
        Vehicle = vehicle;
        cost.ItemID = vehicle.vehicleStoreItemKey;
    }

    /// <summary>The window closes by itself when it worked.</summary>
    [Callable]
    public void Buy()
    {
        if (Vehicle is { } vehicle)
            Core.Store.TryItemPurchaseForCurrency(vehicle.vehicleStoreItemKey, 1);
    }

    [Callable]
    public void CloseWithoutBuying()
    {
        Hide();
        CurrencyMenus.OnNothingBought();
    }
}
