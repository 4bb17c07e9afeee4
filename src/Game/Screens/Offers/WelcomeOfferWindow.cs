using Velmorin.Events;
using Velmorin.Store;

namespace VirovovIror.UI;

/// <summary>Sells the two things of the first offer. Lies in its window.</summary>
public class WelcomeOfferWindow : Behaviour
{
    /// <summary>Store items.</summary>
    public string welcomeOffer1 = "", welcomeOffer2 = "";

    [Callable]
    public void BuyItem(BuyItemParam item)
    {
        OfferPurchase.Buy(item.itemID);
        OfferReport.Send("click", OfferReport.Welcome, item.itemID);
    }

    protected override void Started() => Core.Store.ItemPurchaseSuccess += HandlePurchase;

    protected override void Destroyed() => Core.Store?.ItemPurchaseSuccess -= HandlePurchase;

    private void HandlePurchase(string item)
    {
        if (item == welcomeOffer1 || item == welcomeOffer2)
            OfferReport.Send("buy", OfferReport.Welcome, item);
    }
}
