namespace VirovovIror.UI;

/// <summary>For players who may drive in a town.</summary>
public class ShowElementWithFirstMapUnlocked : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => NewMenuWindow.IsFirstMapUnlocked();

    protected override void Listen(bool on)
    {
        if (on)
            Core.Store.ItemPurchaseSuccess += HandlePurchase;
        else
            Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
    }

    private void HandlePurchase(string item) => SetState();
}
