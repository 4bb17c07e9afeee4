using DataManagement;
using TarvoStore.Config;
using TarvoStore.UI;
using Velmorin;
using Velmorin.Data;
using Velmorin.Plugins;
using Velmorin.Store;
using Velmorin.UI;

namespace TarvoStore;

/// <summary>
/// The real store: what the player owns, earns and buys. Every change goes to the disk at once and as a whole. Amounts that make no
/// sense are refused and named in the log.
/// </summary>
[RequiredModules(typeof(IDataModule), typeof(IPluginsModule), typeof(IUIModule))]
public sealed class Store : AsyncCoreModule, IStoreModule
{
    private readonly StoreConfigData configData = new();
    private readonly StoreData storeData = new();
    private readonly ItemBindings itemBindings;
    private readonly Changes changes;
    private readonly StoreNews news;
    private readonly Possessions items;
    private readonly Balances balances;
    private readonly CoinShop coins;
    private readonly PlatformShop platform;
    private readonly StorePopups popups = new();
    private string dataContainerKey = "";

    public Store()
    {
        StoredTypes.Allow(typeof(Dictionary<string, ItemData>));
        changes = new Changes(SaveStoreData);
        news = new StoreNews(changes);
        itemBindings = new ItemBindings(configData);
        items = new Possessions(configData, storeData, itemBindings, changes, news);
        balances = new Balances(configData, storeData, items, changes, news);
        coins = new CoinShop(configData, balances, items, itemBindings, changes, news);
        platform = new PlatformShop(configData, items, changes, news, popups);
        storeData.ItemsReplaced += gained => gained.ToList().ForEach(news.TellGained);
        configData.ConfigUpdated += balances.ReapplyInitialAmounts;
        platform.QuerySucceeded += itemBindings.Create;
    }

    public StoreState State => platform.State;

    public ICurrency DefaultCurrency => configData.DefaultCurrency;

    private string DefaultId => DefaultCurrency.CurrencyID;

    public void InitializeItems(Action<bool>? callback) => platform.Query(callback);

    public IReadOnlyDictionary<string, string>? GetItemParameters(string itemID) => configData.ParametersOf(itemID);

    public void TryItemPurchaseForRealMoney(string itemID, Action<string, bool>? callback) => platform.Buy(itemID, callback);

    public void UnlockStoreItem(string itemID)
    {
        if (configData.Item(itemID) is { isConsumable: false } item)
        {
            items.Unlock(item, isRestored: false);
            return;
        }

        Log.ErrorFormat(
            IsItemDefined(itemID)
                ? "Cannot Unlock consumable items. Use AddConsumableItems instead"
                : "Item with identifier '{0}' not found",
            itemID);
        news.TellRefused(itemID);
    }

    public void RestoreItems(Action<bool>? callback) => platform.Restore(callback);

    public bool IsItemPurchased(string itemID) => items.IsOwned(itemID);

    public bool IsItemPurchasedForRealMoney(string itemID) =>
        items.IsOwned(itemID) && storeData.Find(itemID)?.itemState == ItemState.Purchased;

    public bool IsItemConsumable(string itemID) => configData.IsConsumable(itemID);

    public int GetItemCount(string itemID) => items.CountOf(itemID);

    public bool ConsumeItem(string itemID, int amountToConsume) => items.Consume(itemID, amountToConsume);

    public void AddConsumableItems(string itemID, int count)
    {
        if (configData.Item(itemID) is not { isConsumable: true } item)
        {
            Log.Error("Cannot use AddConsumableItems on non consumable item. Try using UnlockStoreItem instead");
            return;
        }

        if (count is <= 0 or > Possessions.MostAtOnce)
        {
            Log.ErrorFormat("{0} of item '{1}' cannot be added", count, itemID);
            return;
        }

        changes.Group(() =>
        {
            items.AddConsumables(item, count);
            news.TellGained(itemID);
        });
    }

    public string? GetMinimumSufficientPackToBuyItem(string itemID, string currencyID, long itemCount) =>
        coins.FindSufficientPack(itemID, currencyID, itemCount);

    public bool TryItemPurchaseForCurrency(string itemID, int itemAmount) => coins.TryBuy(itemID, DefaultId, itemAmount);

    public bool TryItemPurchaseForCurrency(string itemID, string currencyID, int itemAmmount) =>
        coins.TryBuy(itemID, currencyID, itemAmmount);

    public bool IsItemAffordable(string itemID) => IsItemAffordable(itemID, DefaultId);

    public bool IsItemAffordable(string itemID, string currencyID) => coins.CanBuy(itemID, currencyID, 1);

    public bool CanPurchaseForCurrency(string itemID, string currencyID, long itemAmmount) =>
        coins.CanBuy(itemID, currencyID, itemAmmount);

    public bool CanPurchaseForCurrency(string itemID, string currencyID) => configData.CostOf(itemID, currencyID) >= 0;

    public bool CanPurchaseForCurrency(string itemID) => configData.Item(itemID) is { itemsCurrencyCosts.Count: > 0 };

    public ICurrency? GetCurrency(string currencyID) => configData.Currency(currencyID);

    public bool IsCurrencyConsumable(string currencyID) => configData.IsCurrencyConsumable(currencyID);

    public long GetCurrencyCount() => GetCurrencyCount(DefaultId);

    public long GetCurrencyCount(string currencyID) => balances.CountOf(currencyID);

    public void SetCurrencyCount(long count) => SetCurrencyCount(DefaultId, count);

    public void SetCurrencyCount(string currencyID, long count) => balances.Set(currencyID, count);

    public void AddCurrency(long amount) => AddCurrency(DefaultId, amount);

    public void AddCurrency(string currencyID, long amount) => balances.Add(currencyID, amount);

    public bool TryReduceCurrency(long amount) => TryReduceCurrency(DefaultId, amount);

    public bool TryReduceCurrency(string currencyID, long amount) => balances.TryReduce(currencyID, amount);

    public void ReplaceWithoutLoss(Action replace) => changes.Group(() => storeData.ReplaceWithoutLoss(replace));

    public List<string> GetAllCurrencyIDs() => [.. configData.Currencies.Select(currency => currency.currencyID)];

    public long GetItemCurrencyCost(string itemID) => GetItemCurrencyCost(itemID, DefaultId);

    public long GetItemCurrencyCost(string itemID, string currencyID) => configData.CostOf(itemID, currencyID);

    public IStoreItem? GetStoreItem(string itemID) => configData.Item(itemID);

    public bool IsItemUnlockDependent(string itemID, string dependencyItemID) =>
        configData.Item(itemID)?.dependentItems.Exists(content => content.itemID == dependencyItemID) == true;

    public bool IsItemDefined(string itemID) => configData.Item(itemID) != null;

    public bool IsCurrencyDefined(string currencyID) => configData.Currency(currencyID) != null;

    public string GetItemFormattedPrice(string itemID, string? currencyID, PriceFormat format) =>
        coins.PriceOf(itemID, currencyID, format);

    public List<string> GetAllItemIDs() => [.. configData.Items.Select(item => item.itemID)];

    public List<IStoreItem> GetAllItems() => [.. configData.Items];

    public event StoreItemEventDelegate? ItemPurchasePopupOpened
    {
        add => platform.PopupOpened += value;
        remove => platform.PopupOpened -= value;
    }

    public event StoreItemEventDelegate? ItemPurchaseStart
    {
        add => platform.PurchaseStarted += value;
        remove => platform.PurchaseStarted -= value;
    }

    public event StoreItemEventDelegate? ItemPurchaseSuccess { add => news.ItemGained += value; remove => news.ItemGained -= value; }

    public event StoreItemEventDelegate? ItemPurchaseFail { add => news.ItemRefused += value; remove => news.ItemRefused -= value; }

    public event Action? RestoreStarted { add => platform.RestoreStarted += value; remove => platform.RestoreStarted -= value; }

    public event Action? RestoreSuccess { add => platform.RestoreSucceeded += value; remove => platform.RestoreSucceeded -= value; }

    public event Action? RestoreFail { add => platform.RestoreFailed += value; remove => platform.RestoreFailed -= value; }

    public event StoreItemEventDelegate? ItemConsumed { add => news.ItemConsumed += value; remove => news.ItemConsumed -= value; }

    public event StoreItemEventDelegate? ItemCountChanged { add => news.ItemCounted += value; remove => news.ItemCounted -= value; }

    public event StoreCurrencyEventDelegate? CurrencyCountChanged
    {
        add => news.CurrencyCounted += value;
        remove => news.CurrencyCounted -= value;
    }

    public event Action? StoreInitializationStarted { add => platform.QueryStarted += value; remove => platform.QueryStarted -= value; }

    public event Action? StoreInitializationSuccess
    {
        add => platform.QuerySucceeded += value;
        remove => platform.QuerySucceeded -= value;
    }

    public event Action? StoreInitializationFail { add => platform.QueryFailed += value; remove => platform.QueryFailed -= value; }

    protected override void Initialize(Action<bool> callback)
    {
        configData.Load(Core.Config.GetContainer(StoreConfig.ConfigKey));
        popups.Initialize(configData.Popups);
        dataContainerKey = Core.Data.DefaultCloudContainerKey;
        if (dataContainerKey == "")
            Log.Error("Store module requires you to set 'Core.Data.DefaultCloudContainerKey'. Check DataConfig.");

        storeData.Load(dataContainerKey);
        balances.Load();

        // What an item gives must be there before the first item can come.
        itemBindings.Create();
        items.CompleteBundles();
        balances.OpenReached();
        platform.Connect();
        Core.Plugins.Initialized += OnPluginsInitialized;
        Core.Plugins.Config.NewConfigDownloaded += OnPricesChanged;
        platform.Query(null);
        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        Core.Plugins.Initialized -= OnPluginsInitialized;
        Core.Plugins.Config.NewConfigDownloaded -= OnPricesChanged;
        platform.Disconnect();
        configData.Unload();
        callback();
    }

    /// <summary>Now there are outside parameters and products.</summary>
    private void OnPluginsInitialized()
    {
        balances.ReapplyInitialAmounts();
        platform.Query(null);
    }

    /// <summary>A rank that the player has may now be enough for more.</summary>
    private void OnPricesChanged()
    {
        balances.ReapplyInitialAmounts();
        balances.OpenReached();
    }

    private void SaveStoreData()
    {
        if (configData.SavesEachChange)
            Core.Data.Save(dataContainerKey);
    }
}
