using NewGarage;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Where a shop sells for money, it sells the offers, too. Everywhere else they cost coins.</summary>
internal static class OfferPurchase
{
    public static void Buy(string item)
    {
        if (HasCome(item))
            Pay(item);
        else if (Core.Store.GetStoreItem(item) is { IsInapp: true })
            Core.Store.TryItemPurchaseForRealMoney(item, null);
        else
            PayQuestion.Ask(item, () => Pay(item));
    }

    /// <summary>The vehicle is his since he has opened the offer, as with a rank.</summary>
    private static bool HasCome(string item) => VehicleOf(item) is { } vehicle && Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);

    private static VehicleInfo? VehicleOf(string item) => ItemsGroup<VehicleInfo>.GetAllItems().Find(
        vehicle => Core.Store.IsItemUnlockDependent(item, vehicle.vehicleStoreItemKey));

    private static void Pay(string item)
    {
        if (HasCome(item))
        {
            Core.Store.UnlockStoreItem(item); // for nothing; it ends the offer
        }
        else if (!Core.Store.TryItemPurchaseForCurrency(item, 1))
        {
            Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
            return;
        }

        if (VehicleOf(item) is { DisplayNameKey: { } name } vehicle && Core.UI.GetWindow<NewCarModal>() is { } news)
            Present(vehicle.id, name, news);
    }

    /// <summary>Alone in the light first, then in the garage.</summary>
    private static void Present(string vehicle, string name, NewCarModal news)
    {
        Core.Audio.Play("congratulations");
        news.Hidden += LookAtIt;
        news.Show(name, vehicle);

        void LookAtIt()
        {
            news.Hidden -= LookAtIt;
            GarageManager.Instance?.FindGarageWithCar(vehicle, setList: true);
            Core.UI.GetWindow<NewMenuWindow>()?.OpenGarage();
        }
    }
}
