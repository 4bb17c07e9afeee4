namespace VirovovIror.UI;

/// <summary>While the player may be shown adverts.</summary>
public class ShowElementWithAds : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => !Core.Adverts.DisplayRestrictions.IsLocked;

    protected override void Listen(bool on)
    {
        if (on)
        {
            Core.Store.ItemPurchaseSuccess += HandlePurchase;
            Core.Plugins.Initialized += SetState;
        }
        else
        {
            Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
            Core.Plugins?.Initialized -= SetState;
        }
    }

    private void HandlePurchase(string item) => SetState();
}
