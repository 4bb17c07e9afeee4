using System.Diagnostics.CodeAnalysis;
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
    /// <summary>All vehicle ids, as the garage has them.</summary>
    public static IReadOnlyList<string> VehicleTypesOrder => ItemsGroup<VehicleInfo>.GetAllIDs();

    /// <summary>False for the last one, and for one that is in no garage.</summary>
    public static bool TryGetNextVehicle(string currentVehicle, [NotNullWhen(true)] out string? nextVehicle)
    {
        nextVehicle = VehicleTypesOrder.SkipWhile(id => id != currentVehicle).ElementAtOrDefault(1);
        return nextVehicle != null;
    }

    /// <summary>Place of the last one in that order that the player owns; 0 also when he owns none.</summary>
    public static int LatestUnlockedVehicleIndex() =>
        Math.Max(0, ItemsGroup<VehicleInfo>.GetAllItems().FindLastIndex(vehicle => Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey)));

    /// <summary>The garage goes on showing the vehicle that was driven.</summary>
    [Callable]
    public void Continue() => GarageConfigDataManager.Instance.UpdateCurrentVehicle();

    protected override void Created()
    {
        Core.UI.WindowWillShow += HandleWillShow;
        Core.UI.WindowWillHide += HandleWillHide;
    }

    protected override void Destroyed()
    {
        CurrencyMenus.SpecificGarageVehicleBought -= HandleBought;
        Core.UI?.WindowWillShow -= HandleWillShow;
        Core.UI?.WindowWillHide -= HandleWillHide;
    }

    private void HandleWillShow(IWindow window)
    {
        if (window.Key == WindowKeys.EndScreen)
            CurrencyMenus.SpecificGarageVehicleBought += HandleBought;
    }

    private void HandleWillHide(IWindow window)
    {
        if (window.Key != WindowKeys.EndScreen)
            return;

        CurrencyMenus.SpecificGarageVehicleBought -= HandleBought;
        CurrencyMenus.CloseAll();
    }

    private void HandleBought()
    {
        if (ItemsGroup<VehicleInfo>.GetItem(CurrencyMenus.vehicleType) is { DisplayNameKey: { } name } vehicle)
            Core.UI.GetWindow<NewCarModal>()?.Show(name, vehicle.id);
    }
}
