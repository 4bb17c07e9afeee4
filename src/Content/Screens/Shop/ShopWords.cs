using TarvoStore;
using Velmorin.Store;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>How the shop's screens name things, sums and prices.</summary>
internal static class ShopWords
{
    /// <summary>"2,000 coins", or the name of the thing.</summary>
    public static string NameOf(string itemId) =>
        Core.Locale.GetStringFormat(Core.Store.GetStoreItem(itemId)?.ItemNameLocaleKey ?? itemId, Number(CoinsIn(itemId)));

    /// <summary>0: it is no pack of coins.</summary>
    public static int CoinsIn(string itemId) =>
        int.TryParse(Core.Store.GetItemParameters(itemId)?.GetValueOrDefault("count"), out int coins) ? coins : 0;

    /// <summary>As the shop writes it.</summary>
    public static string PriceOf(string itemId) => Core.Store.GetItemFormattedPrice(itemId, "", PriceFormat.Symbol);

    public static string Number(long value) => TextUtils.IntFormater(value);

    public static string OwnCoins => Number(Core.Store.GetCurrencyCount(StoreKeys.Coins));
}
