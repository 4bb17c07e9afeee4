using Velmorin.Events;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Buttons that offer a vehicle.</summary>
public static class CurrencyMenusCommands
{
    [EventMethod]
    public static void OpenCommonMenu(VehicleParam vehicle) => CurrencyMenus.OpenCommon(vehicle.vehicle);
}
