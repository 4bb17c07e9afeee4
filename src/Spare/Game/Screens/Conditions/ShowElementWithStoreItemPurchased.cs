namespace VirovovIror.UI;

/// <summary>For players who own something.</summary>
public class ShowElementWithStoreItemPurchased : ShowElementWithConditionFullfiled
{
    public string itemID = "";

    public override bool IsConditionFullfiled() => Core.Store.IsItemPurchased(itemID);

    protected override void Listen(bool on)
    {
        if (on)
            Core.Store.ItemPurchaseSuccess += HandlePurchase;
        else
            Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
    }

    /// <summary>Also as a part of something larger.</summary>
    private void HandlePurchase(string purchasedID)
    {
        if (purchasedID == itemID || Core.Store.IsItemUnlockDependent(purchasedID, itemID))
            SetState(true);
    }
}
