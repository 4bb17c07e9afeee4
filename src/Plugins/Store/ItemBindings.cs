using TarvoStore.Bindings;
using Velmorin.Hosting;
using Velmorin.Utility;

namespace TarvoStore;

/// <summary>What items do when the player gets them. At most one binding for an item, in the order of the catalogue.</summary>
internal sealed class ItemBindings(StoreConfigData config)
{
    private readonly OrderedDictionary<string, IStoreItemBinding> itemBindings = [];

    /// <summary>The packs of that currency that can be bought, with what they give. Others come by themselves, such as with a rank.</summary>
    public IEnumerable<(string ItemId, long Amount)> PacksOf(string currencyId) =>
        from entry in itemBindings
        let pack = entry.Value as CurrencyPackItemBinding
        where pack?.GetCurrencyId() == currencyId && config.Item(entry.Key) is { isInapp: true }
        select (entry.Key, (long)pack.GetCurrencyCount());

    /// <summary>Makes them anew from the configuration. One that cannot be made is named in the log; its item does nothing.</summary>
    public void Create()
    {
        itemBindings.Clear();
        foreach (var item in config.Items.Where(item => !string.IsNullOrEmpty(item.bindingClassName)))
        {
            if (ReflectionUtility.CreateInstance<IStoreItemBinding>(item.bindingClassName) is not { } binding)
            {
                Log.ErrorFormat("Cannot create binding for item '{0}' from type '{1}'", item.itemID, item.bindingClassName);
                continue;
            }

            try
            {
                binding.Bind(item);
                itemBindings[item.itemID] = binding;
            }
            catch (ArgumentException e)
            {
                Log.Error(e.Message);
            }
        }
    }

    /// <summary>Whether the item would do the player any good now.</summary>
    public bool IsOfUse(StoreItem item, int amount) =>
        itemBindings.GetValueOrDefault(item.itemID) is not IPurchaseCondition condition || condition.CanBePurchased(item, amount);

    public void Run(StoreItem item, bool isRestored)
    {
        if (itemBindings.TryGetValue(item.itemID, out var binding))
            EachHandler.Call(() => binding.ItemPurchased(item, isRestored));
    }
}
