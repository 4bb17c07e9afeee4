using Velmorin.Hosting;

namespace TarvoStore;

/// <summary>
/// The player's currencies. A currency that cannot be spent opens items by itself: those whose price its count has reached.
/// </summary>
internal sealed class Balances(
    StoreConfigData config, StoreData data, Possessions items, Changes changes, StoreNews news)
{
    private readonly HashSet<string> untold = [];

    /// <summary>The currency whose change is saved and just being told.</summary>
    private string? telling;

    public void Load()
    {
        foreach (var currency in config.Currencies)
        {
            string id = currency.currencyID;
            data.LoadCurrency(id, config.InitialAmountOf(currency)).Count.ValueChanged += count => OnCountChanged(id, count);
        }
    }

    /// <summary>-1 for an unknown currency.</summary>
    public long CountOf(string currencyId) => data.Balance(currencyId)?.Count.Value ?? -1;

    /// <summary>An unknown currency, or an amount below 0, changes nothing.</summary>
    public void Set(string currencyId, long count)
    {
        if (Find(currencyId) is not { } balance)
            return;

        if (count < 0)
        {
            Log.ErrorFormat("Currency '{0}' cannot be set to {1}", currencyId, count);
            return;
        }

        changes.Group(() =>
        {
            balance.Used.Value = true;
            Put(currencyId, balance, count);
        });
    }

    /// <summary>An amount below 0 takes. What no balance could hold, or more than there is to take, changes nothing.</summary>
    public void Add(string currencyId, long amount)
    {
        if (Find(currencyId) is not { } balance)
            return;

        if (amount > long.MaxValue - balance.Count)
            Log.ErrorFormat("{0} of currency '{1}' cannot be added", amount, currencyId);
        else
            Set(currencyId, balance.Count + amount);
    }

    /// <summary>False, and nothing taken, when there is too little or the amount is below 0.</summary>
    public bool TryReduce(string currencyId, long amount)
    {
        if (amount < 0 || data.Balance(currencyId) is not { } balance || balance.Count < amount)
            return false;

        Set(currencyId, balance.Count - amount);
        return true;
    }

    /// <summary>A new player's amounts may change until he has earned or spent something.</summary>
    public void ReapplyInitialAmounts() => changes.Group(() =>
    {
        foreach (var currency in config.Currencies)
        {
            if (data.Balance(currency.currencyID) is { Used.Value: false } balance)
                Put(currency.currencyID, balance, config.InitialAmountOf(currency));
        }
    });

    /// <summary>After a start: a new catalogue may ask for less than the player has.</summary>
    public void OpenReached() => changes.Group(() =>
    {
        foreach (var currency in config.Currencies)
            OpenReached(currency.currencyID, CountOf(currency.currencyID));
    });

    private CurrencyData? Find(string currencyId)
    {
        var balance = data.Balance(currencyId);
        if (balance == null)
            Log.ErrorFormat("Undefined currency '{0}'", currencyId);

        return balance;
    }

    private void OpenReached(string currencyId, long count)
    {
        if (config.Currency(currencyId) is not { isConsumable: false })
            return;

        foreach (var item in config.Items)
        {
            long cost = config.CostOf(item.itemID, currencyId);
            if (cost < 0)
                continue;

            if (item.isConsumable)
            {
                Log.ErrorFormat(
                    "Consumable item '{0}' cannot have cost defined in non consumable currency. Check store config!", item.itemID);
            }
            else if (count >= cost && !data.IsOwned(item.itemID))
            {
                items.Unlock(item, isRestored: false);
            }
        }
    }

    /// <summary>
    /// Silent until all is saved; then watchers of the value hear of it once. What the new count opens is told before.
    /// </summary>
    private void Put(string currencyId, CurrencyData balance, long count)
    {
        long previous = balance.Count;
        bool isChanged = balance.Count.Update(count);
        OpenReached(currencyId, count);
        if (isChanged && untold.Add(currencyId))
            changes.Tell(() => TellCount(currencyId, balance, previous));
    }

    private void TellCount(string currencyId, CurrencyData balance, long previous)
    {
        untold.Remove(currencyId);
        if (balance.Count == previous)
            return;

        Log.Info($"{currencyId}: {previous}, now {balance.Count.Value}"); // answers "where are my coins?"
        telling = currencyId;
        EachHandler.Call(() => balance.Count.SendUpdateEvent(previous));
    }

    /// <summary>Somebody else may have written the saved value itself.</summary>
    private void OnCountChanged(string currencyId, long count)
    {
        if (telling != currencyId)
            changes.Group(() => { });

        telling = null;
        news.CallCurrencyCounted(currencyId, count);
    }
}
