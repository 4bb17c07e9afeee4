using Velmorin.Events;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Shows the thing that is on offer now.</summary>
public class SpecialOfferWindow : ModalWindow
{
    /// <summary>One for each thing, in the order of the button's list.</summary>
    public List<SceneObject> specialOffers = [];

    /// <summary>The store item.</summary>
    [Copied(false)]
    public string storeItemKey { get; private set; } = "";

    /// <summary>Name of its panel.</summary>
    [Copied(false)]
    public string specialOfferName { get; private set; } = "";

    public void OpenSpecialOffer(string storeKey, int id)
    {
        storeItemKey = storeKey;
        for (int i = 0; i < specialOffers.Count; i++)
        {
            var panel = specialOffers[i];
            panel.Active = i == id;
            if (!panel.Active)
                continue;

            specialOfferName = panel.Name;
            OfferReport.Send("view", OfferReport.Special, storeKey);
        }

        Show();
    }

    [Callable]
    public void BuySpecialOffer()
    {
        OfferReport.Send("click", OfferReport.Special, storeItemKey);
        OfferPurchase.Buy(storeItemKey);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        base.Destroyed();
    }

    private void HandlePurchase(string item)
    {
        if (item == storeItemKey)
            OfferReport.Send("buy", OfferReport.Special, item);
    }
}
