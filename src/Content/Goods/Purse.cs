namespace Kerbline.Content.Goods;

/// <summary>The player's coins against a price.</summary>
internal static class Purse
{
    /// <summary>True, too, when he has the item in store already.</summary>
    public static bool HoldsPriceOf(string item) =>
        Core.Store.GetItemCount(item) > 0 || Core.Store.GetCurrencyCount() >= Core.Store.GetItemCurrencyCost(item);
}
