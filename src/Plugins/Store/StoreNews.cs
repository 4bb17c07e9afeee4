using Velmorin.Hosting;
using Velmorin.Store;

namespace TarvoStore;

/// <summary>Tells the program what has changed, after it was saved. Every listener hears it, whatever another one does.</summary>
internal sealed class StoreNews(Changes changes)
{
    public event StoreItemEventDelegate? ItemGained;

    public event StoreItemEventDelegate? ItemRefused;

    public event StoreItemEventDelegate? ItemConsumed;

    public event StoreItemEventDelegate? ItemCounted;

    public event StoreCurrencyEventDelegate? CurrencyCounted;

    /// <summary>The item came to the player, or he asked for one that he has.</summary>
    public void TellGained(string itemId) => changes.Tell(() => Call(ItemGained, itemId));

    public void TellRefused(string itemId) => changes.Tell(() => Call(ItemRefused, itemId));

    public void TellConsumed(string itemId) => changes.Tell(() => Call(ItemConsumed, itemId));

    public void TellCounted(string itemId) => changes.Tell(() => Call(ItemCounted, itemId));

    /// <summary>At once: the value itself is being told.</summary>
    public void CallCurrencyCounted(string currencyId, long count) =>
        EachHandler.Call(CurrencyCounted, handler => handler(currencyId, count));

    private static void Call(StoreItemEventDelegate? handlers, string itemId) => EachHandler.Call(handlers, handler => handler(itemId));
}
