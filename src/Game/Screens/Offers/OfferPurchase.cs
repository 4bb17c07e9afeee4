using NewGarage;
using Velmorin.Items;
using Velmorin.UI.DefinedWindows;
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
        var news = new MessageDialogContent
        {
            title = goods.ItemNameLocaleKey,
            text = "offerBought",
            buttons = ["back", "offerLook"],
            picture = vehicle == null ? null : VehicleImageSingleton.Instance.GetSpriteOfCar(vehicle.id)
        };
        news.OnValidate();
        Core.UI.DefinedWindows.MessageDialog.Show(news, answer =>
        {
            if (answer != 1)
                return;

            GarageManager.Instance?.FindGarageWithCar(vehicle?.id ?? GarageManager.Instance.CurrentCarID, setList: true);
            Core.UI.GetWindow<NewMenuWindow>()?.OpenGarage();
        });
    }
}
