using TarvoStore;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>A player who owns two cars and has some coins.</summary>
internal static class GarageSamples
{
    public static void ShowGarage(Window window)
    {
        Core.Store.SetCurrencyCount(StoreKeys.Coins, 1240);
        Core.Store.UnlockStoreItem("vehicle01");
        Core.Store.UnlockStoreItem("vehicle03");
        ((NewGarageWindow)window).Show("CAR_GARAGE", hideSwitchGarage: false);
    }

    public static void ShowOffer(Window window)
    {
        Core.Store.SetCurrencyCount(StoreKeys.Coins, 240);
        if (ItemsGroup<VehicleInfo>.GetItem("Pelka_S") is { } vehicle)
            ((VehicleOfferWindow)window).Present(vehicle);
    }
}
