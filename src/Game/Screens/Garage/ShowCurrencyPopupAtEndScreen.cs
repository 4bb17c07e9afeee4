using Garage;
using Velmorin;
using Velmorin.Events;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Closes the offers of a vehicle together with the end screen, and congratulates whoever has bought one there.</summary>
public class ShowCurrencyPopupAtEndScreen : Behaviour
{
    private IWindow? endScreenWindow;

    /// <summary>All vehicle ids, as the garage has them.</summary>
    public static IReadOnlyList<string> VehicleTypesOrder => ItemsGroup<VehicleInfo>.GetAllIDs();

    /// <summary>False after the last one, and for an unknown one.</summary>
    public static bool TryGetNextVehicle(string? currentVehicle, out string? nextVehicle)
    {
        var order = ItemsGroup<VehicleInfo>.GetAllIDs();
        int place = currentVehicle == null ? -1 : order.IndexOf(currentVehicle);
        nextVehicle = place >= 0 ? order.ElementAtOrDefault(place + 1) : null;
        return nextVehicle != null;
    }

    /// <summary>Place of the last vehicle in the order that the player owns; 0 without any.</summary>
    public static int LatestUnlockedVehicleIndex() =>
        Math.Max(0, ItemsGroup<VehicleInfo>.GetAllItems().FindLastIndex(vehicle => Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey)));

    /// <summary>The garage goes on showing the vehicle that was driven.</summary>
    [Callable]
    public void Continue() => GarageConfigDataManager.Instance.UpdateCurrentVehicle();

    protected override void Started()
    {
        endScreenWindow = Core.UI.GetWindow(DefinedWindows.endScreen);
        endScreenWindow?.WillShow += HandleWillShow;
        endScreenWindow?.WillHide += HandleWillHide;
    }

    protected override void Destroyed()
    {
        CurrencyMenus.SpecificGarageVehicleBought -= HandleBought;
        endScreenWindow?.WillShow -= HandleWillShow;
        endScreenWindow?.WillHide -= HandleWillHide;
    }

    private void HandleWillShow() => CurrencyMenus.SpecificGarageVehicleBought += HandleBought;

    private void HandleWillHide()
    {
        CurrencyMenus.SpecificGarageVehicleBought -= HandleBought;
        CurrencyMenus.CloseAll();
    }

    private void HandleBought()
    {
        if (ItemsGroup<VehicleInfo>.GetItem(CurrencyMenus.vehicleType) is { DisplayNameKey: { } name } vehicle)
            Core.UI.GetWindow<NewCarModal>()?.Show(name, vehicle.id);
    }
}
