using Velmorin.Events;
using Velmorin.Store;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Sells one item of the store: tells what it is, and rests once the player owns it.</summary>
public abstract class StoreItemButton : Button
{
    private IStoreItem? storeItem;

    public string storeItemKey = "";
    public Label? itemNameLabel;
    public Label? itemDescriptionLabel;

    /// <summary>How many the player gets, for items that are counted.</summary>
    public Label? itemValueCountLabel;

    /// <summary>What the player presses.</summary>
    public Button? button;

    [Callable]
    public abstract void Buy();

    protected override void Created()
    {
        base.Created();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        base.Destroyed();
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        if (!on || storeItem != null)
            return;

        storeItem = Core.Store.GetStoreItem(storeItemKey);
        if (storeItem == null)
        {
            Log.ErrorFormat("Could not find store item with key '{0}'", storeItemKey);
            return;
        }

        itemNameLabel?.SetText(storeItem.ItemNameLocaleKey);
        itemDescriptionLabel?.SetText(storeItem.ItemDescriptionLocaleKey);
        if (itemValueCountLabel != null && int.TryParse(Core.Store.GetItemParameters(storeItemKey)?.GetValueOrDefault("count"), out int count))
            itemValueCountLabel.SetTextDirectly(TextUtils.IntFormater(count));

        button?.Interactive = !Core.Store.IsItemPurchased(storeItemKey);
    }

    private void HandlePurchase(string item)
    {
        if (item == storeItemKey)
            button?.Interactive = !Core.Store.IsItemPurchased(item); // a counted thing can be bought again
    }
}
