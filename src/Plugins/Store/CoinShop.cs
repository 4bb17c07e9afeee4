using System.Globalization;
using Velmorin.Store;

namespace TarvoStore;

/// <summary>Prices in the game's own currencies, and buying for them.</summary>
internal sealed class CoinShop(
    StoreConfigData config, Balances balances, Possessions items, ItemBindings bindings, Changes changes, StoreNews news)
{
    private const string nothing = "N/A";

    /// <summary>False, and nothing changed, when the player cannot pay or the item is of no use to him. What he has is free.</summary>
    public bool TryBuy(string itemId, string currencyId, int amount)
    {
        if (!config.IsCurrencyConsumable(currencyId))
        {
            Log.ErrorFormat("Cannot purchase items with non consumable currency '{0}'", currencyId);
            return false;
        }

        Log.InfoFormat("Try Item Purchase For Currency, '{0}' for '{1}'", itemId, currencyId);
        long cost = config.CostOf(itemId, currencyId);
        if (cost < 0 || config.Item(itemId) is not { } item)
            return Refuse(itemId, "Item '{0}' has no cost in currency '{1}'", currencyId);

        if (amount is <= 0 or > Possessions.MostAtOnce)
            return Refuse(itemId, "'{0}' cannot be bought {1} times", amount);

        if (items.IsOwned(itemId))
        {
            news.TellGained(itemId);
            return true;
        }

        // One that is owned once is paid once.
        int count = item.isConsumable ? amount : 1;
        if (!bindings.IsOfUse(item, count))
            return Refuse(itemId, "'{0}' would do nothing now", currencyId);

        if (!CanPay(currencyId, cost, count))
            return Refuse(itemId, "Cannot afford item '{0}' for currency '{1}'", currencyId);

        changes.Group(() =>
        {
            balances.TryReduce(currencyId, cost * count);
            if (item.isConsumable)
                items.AddConsumables(item, count);
            else
                items.MarkPurchased(item, isRestored: false);

            news.TellGained(itemId);
        });
        return true;
    }

    public bool CanBuy(string itemId, string currencyId, long amount) =>
        config.CostOf(itemId, currencyId) is >= 0 and var cost && amount >= 0 && CanPay(currencyId, cost, amount);

    /// <summary>The smallest pack that would do; null when none is needed or none is big enough.</summary>
    public string? FindSufficientPack(string itemId, string currencyId, long amount)
    {
        long cost = config.CostOf(itemId, currencyId);
        if (cost < 0 || amount <= 0 || CanPay(currencyId, cost, amount))
            return null;

        long balance = balances.CountOf(currencyId);
        return bindings.PacksOf(currencyId)
            .Where(pack => (Int128)balance + pack.Amount >= (Int128)cost * amount)
            .OrderBy(pack => pack.Amount)
            .FirstOrDefault()
            .ItemId;
    }

    public string PriceOf(string itemId, string? currencyId, PriceFormat format)
    {
        if (string.IsNullOrEmpty(currencyId) && config.Item(itemId) is { isInapp: true })
        {
            var shop = Core.Plugins.Store;
            return format switch
            {
                PriceFormat.Raw => shop.GetItemPrice(itemId),
                PriceFormat.Name => shop.GetItemFormattedPriceWithName(itemId),
                PriceFormat.Symbol => shop.GetItemFormattedPrice(itemId),
                _ => nothing
            };
        }

        if (currencyId == null || config.Currency(currencyId) is not { } currency)
            return nothing;

        long cost = config.CostOf(itemId, currencyId);
        if (format == PriceFormat.Raw)
            return cost.ToString(CultureInfo.InvariantCulture);

        if (format == PriceFormat.Symbol)
            Log.Error("Symbol formatting for currencies not yet implemented");

        if (cost < 0 || string.IsNullOrEmpty(currency.currencyPriceFormatLocaleKey))
            return nothing;

        // A plain format may stand in place of a key.
        Core.Locale.TryGetString(currency.currencyPriceFormatLocaleKey, out string pattern);
        return string.Format(CultureInfo.InvariantCulture, pattern, cost);
    }

    private bool CanPay(string currencyId, long cost, long amount) => balances.CountOf(currencyId) >= (Int128)cost * amount;

    private bool Refuse(string itemId, string reason, object detail)
    {
        Log.InfoFormat(reason, itemId, detail);
        news.TellRefused(itemId);
        return false;
    }
}
