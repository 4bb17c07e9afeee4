using Velmorin.Events;

namespace Velmorin.Store;

/// <summary>What buttons can ask of the store without code of their own.</summary>
public static class StoreCommands
{
    [EventMethod]
    public static void BuyItem(BuyItemParam item) => Core.Store.TryItemPurchaseForRealMoney(item.itemID, null);

    [EventMethod]
    public static void UnlockItem(BuyItemParam item) => Core.Store.UnlockStoreItem(item.itemID);

    [EventMethod]
    public static void BuyItemForCurrency(BuyItemForCurrencyParam item) =>
        Core.Store.TryItemPurchaseForCurrency(item.itemID, item.currencyID, 1);

    [EventMethod]
    public static void AddCurrency(AddCurrencyParam sum) => Core.Store.AddCurrency(sum.currencyID, sum.currencyCount);

    [EventMethod]
    public static void RestoreItems() => Core.Store.RestoreItems(null);
}

public class BuyItemParam : EventParameterComponent
{
    public string itemID = "";
}

public class BuyItemForCurrencyParam : BuyItemParam
{
    public string currencyID = "";
}

public class AddCurrencyParam : EventParameterComponent
{
    public int currencyCount;
    public string currencyID = "";
}
