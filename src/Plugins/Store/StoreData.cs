using Velmorin;
using Velmorin.Store;

namespace TarvoStore;

/// <summary>The player's balances and items as they are saved. Items that the catalogue has lost keep their entries.</summary>
internal sealed class StoreData
{
    private const string itemsKey = "tarvoStoreData";
    private readonly Dictionary<string, CurrencyData> currencies = [];
    private string container = "";
    private SmartProperty<Dictionary<string, ItemData>?> itemsDatas = new([]);

    public IReadOnlyDictionary<string, ItemData> Items => itemsDatas.Value ??= [];

    /// <summary>The saved items were replaced as a whole: these came with it.</summary>
    public event Action<IReadOnlyList<string>>? ItemsReplaced;

    /// <param name="containerKey">Where the data module keeps all of this.</param>
    public void Load(string containerKey)
    {
        container = containerKey;
        itemsDatas.ValueChangedFrom -= OnItemsReplaced;
        itemsDatas = Core.Data.GetProperty<Dictionary<string, ItemData>?>(itemsKey, null, container);
        itemsDatas.Value ??= [];
        itemsDatas.ValueChangedFrom += OnItemsReplaced;
    }

    /// <summary>Null for a currency that was not loaded.</summary>
    public CurrencyData? Balance(string currencyId) => currencies.GetValueOrDefault(currencyId);

    /// <summary>Takes the saved balance, also from a save of earlier versions; a new player gets the initial amount.</summary>
    public CurrencyData LoadCurrency(string id, long initialAmount)
    {
        string countKey = id + "LongCount", usedKey = id + "_WasUsed", legacyKey = id + "Count";

        // A balance from before there was a flag.
        bool wasUsed = Core.Data.ContainsPropertyKey(countKey) && !Core.Data.ContainsPropertyKey(usedKey);
        var used = Core.Data.GetProperty(usedKey, wasUsed, container);
        if (Core.Data.ContainsPropertyKey(legacyKey))
        {
            int legacy = Core.Data.GetProperty(legacyKey, 0, container);
            Core.Data.RemoveProperty(legacyKey);
            initialAmount = legacy < 0 ? legacy + uint.MaxValue : legacy;
            used.Value = true;
        }

        var count = Core.Data.GetProperty(countKey, initialAmount, container);
        if (!used)
            count.Value = initialAmount;

        return currencies[id] = new CurrencyData(count, used);
    }

    /// <summary>Null for an item that the player never had.</summary>
    public ItemData? Find(string itemId) => itemsDatas.Value?.GetValueOrDefault(itemId);

    public ItemData GetOrCreate(string itemId)
    {
        var items = itemsDatas.Value ??= [];
        if (!items.TryGetValue(itemId, out var data))
            items[itemId] = data = new ItemData();

        return data;
    }

    /// <summary>Of each balance and each count the greater one stays.</summary>
    public void ReplaceWithoutLoss(Action replace)
    {
        var before = Items.ToDictionary(entry => entry.Key, entry => (entry.Value.itemState, entry.Value.itemCount));
        var counts = currencies.Values.Select(balance => (balance, Before: balance.Count.Value)).ToList();
        replace();
        foreach (var (id, (state, count)) in before)
        {
            var item = GetOrCreate(id);
            item.itemState = item.itemState == ItemState.None ? state : item.itemState;
            item.itemCount = Math.Max(item.itemCount, count);
        }

        foreach (var (balance, count) in counts)
            balance.Count.Value = Math.Max(balance.Count.Value, count);
    }

    public bool IsOwned(string itemId) => Find(itemId) is { itemState: ItemState.Purchased or ItemState.Unlocked };

    private void OnItemsReplaced(Dictionary<string, ItemData>? present, Dictionary<string, ItemData>? previous)
    {
        var gained = (present ?? []).Where(entry => entry.Value.itemState != ItemState.None
            && previous?.GetValueOrDefault(entry.Key) is not { itemState: not ItemState.None });
        ItemsReplaced?.Invoke([.. gained.Select(entry => entry.Key)]);
    }
}
