using Velmorin.Store;

namespace TarvoStore;

/// <summary>
/// The player's items: those that are owned once, and counted ones. Whatever way an item comes, what belongs to it comes with it,
/// and what it does happens once.
/// </summary>
internal sealed class Possessions(
    StoreConfigData config, StoreData data, ItemBindings bindings, Changes changes, StoreNews news)
{
    /// <summary>More at once is no purchase but a mistake.</summary>
    public const int MostAtOnce = 10_000;

    public bool IsOwned(string itemId) => config.Item(itemId) is { isConsumable: false } && data.IsOwned(itemId);

    public int CountOf(string itemId) => data.Find(itemId)?.itemCount ?? 0;

    /// <summary>Gives an item that is owned once, without payment.</summary>
    public void Unlock(StoreItem item, bool isRestored) => changes.Group(() =>
    {
        Log.InfoFormat("Unlock Store Item '{0}'", item.itemID);
        Own(item, ItemState.Unlocked, isRestored, []);
        news.TellGained(item.itemID);
    });

    /// <summary>It was paid for; an item that was a gift before counts as bought from now on.</summary>
    public void MarkPurchased(StoreItem item, bool isRestored) => Own(item, ItemState.Purchased, isRestored, []);

    /// <summary>Counted items with all that belongs to them; tells each kind that came with them.</summary>
    public void AddConsumables(StoreItem item, int count)
    {
        GiveContents(item, count, isRestored: false, []);
        AddCounted(item, count);
    }

    /// <summary>False, and nothing taken, when there are too few.</summary>
    public bool Consume(string itemId, int amount)
    {
        if (amount <= 0 || amount > MostAtOnce || config.Item(itemId) is not { isConsumable: true } item || CountOf(itemId) < amount)
            return false;

        changes.Group(() =>
        {
            data.GetOrCreate(itemId).itemCount -= amount;
            for (int i = 0; i < amount; i++)
                bindings.Run(item, isRestored: false);

            news.TellCounted(itemId);
            news.TellConsumed(itemId);
        });
        return true;
    }

    /// <summary>After a start: a new catalogue may have given more to an item that the player has.</summary>
    public void CompleteBundles() => changes.Group(() =>
    {
        foreach (var item in config.Items.Where(item => IsOwned(item.itemID)).ToList())
            GiveContents(item, 1, isRestored: true, []);
    });

    /// <summary>True when the player had none before. Counted contents come only then.</summary>
    private bool Own(StoreItem item, ItemState state, bool isRestored, HashSet<string> around)
    {
        var own = data.GetOrCreate(item.itemID);
        bool isNew = own.itemState == ItemState.None;
        if (isNew || state == ItemState.Purchased)
            own.itemState = state;

        own.itemCount = Math.Max(own.itemCount, 1);
        GiveContents(item, 1, isRestored || !isNew, around);
        if (isNew)
            bindings.Run(item, isRestored);

        return isNew;
    }

    private void AddCounted(StoreItem item, int count)
    {
        Log.InfoFormat("Add Consumable Items Internal '{0}' {1}", item.itemID, count);
        if (!item.autoconsumeOnPurchase)
        {
            var own = data.GetOrCreate(item.itemID);
            own.itemCount = (int)Math.Min((long)own.itemCount + count, int.MaxValue);
            news.TellCounted(item.itemID);
            return;
        }

        for (int i = 0; i < count; i++)
        {
            bindings.Run(item, isRestored: false);
            news.TellConsumed(item.itemID);
        }
    }

    /// <param name="item">The bundle.</param>
    /// <param name="times">How many of it the player got.</param>
    /// <param name="isRestored">Counted things are not given again.</param>
    /// <param name="around">The bundles around this one: items that hold each other end there.</param>
    private void GiveContents(StoreItem item, int times, bool isRestored, HashSet<string> around)
    {
        if (!around.Add(item.itemID))
            return;

        foreach (var entry in item.dependentItems)
        {
            if (config.Item(entry.itemID) is not { } content)
            {
                Log.ErrorFormat(
                    "Item '{0}' has '{1}' set as dependent item, but '{1}' is not defined in store config", item.itemID, entry.itemID);
                continue;
            }

            if (!content.isConsumable)
            {
                if (Own(content, ItemState.Unlocked, isRestored, around))
                    news.TellGained(content.itemID);

                continue;
            }

            int count = (int)Math.Clamp((long)entry.itemCount * times, 0, MostAtOnce);
            if (isRestored || count == 0)
                continue;

            GiveContents(content, count, isRestored, around);
            AddCounted(content, count);
            news.TellGained(content.itemID);
        }

        around.Remove(item.itemID);
    }
}
