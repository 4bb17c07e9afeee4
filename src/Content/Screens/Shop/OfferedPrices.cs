using Kerbline.Content.Goods;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Lies on the sign of an offer and on its place in the menu, and keeps the prices of its vehicles up to date as they come and go.</summary>
internal sealed class OfferedPrices : Behaviour
{
    public LimitedTimeButton offer = null!;

    /// <summary>Whoever buys in the garage ends the offer, too, while the menu is away.</summary>
    protected override void Created() => Listen(() => Core.Store.ItemPurchaseSuccess += Follow, () => Core.Store?.ItemPurchaseSuccess -= Follow);

    /// <summary>The sign goes with the menu, too; then the offer still runs.</summary>
    protected override void Switched(bool on)
    {
        if (Core.IsInitialized)
            SetPrices();
    }

    private void Follow(string item) => SetPrices();

    private void SetPrices()
    {
        foreach (var thing in Offers.Welcome.Concat(Offers.Special).Where(thing => offer.Offered.Contains(thing.Id)))
            thing.SetPrice(offer.IsActive);
    }
}
