using NewGarage;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>Where a shop sells for money, it sells the offers, too. Everywhere else they cost coins.</summary>
internal static class OfferPurchase
{
    public static void Buy(string item)
    {
        if (Core.Store.GetStoreItem(item) is { IsInapp: true })
            Core.Store.TryItemPurchaseForRealMoney(item, null);
        else
            PayQuestion.Ask(item, () => Pay(item));
    }

    private static void Pay(string item)
    {
        if (!Core.Store.TryItemPurchaseForCurrency(item, 1))
        {
            Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
            return;
        }

        var goods = Core.Store.GetStoreItem(item)!;
        var vehicle = ItemsGroup<VehicleInfo>.GetAllItems().Find(each => goods.DependentItemIDs.Contains(each.vehicleStoreItemKey));
        if (vehicle is { DisplayNameKey: { } name } && Core.UI.GetWindow<NewCarModal>() is { } news)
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
