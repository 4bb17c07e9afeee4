using Kerbline.Content.Goods;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>What an offer costs: coins, or what the shop says. The shop may still be silent when the window opens.</summary>
public sealed class OfferPrice : Behaviour
{
    public string item = "";
    public Label label = null!;

    /// <summary>Beside a sum of coins.</summary>
    public SceneObject coin = null!;

    /// <summary>The usual price in coins.</summary>
    public SceneObject usual = null!;

    protected override void Created()
    {
        Core.Store.StoreInitializationSuccess += Show;
        ApplicationInitialization.Refresh += Show;
    }

    protected override void Switched(bool on)
    {
        if (on)
            Show();
    }

    protected override void Destroyed()
    {
        Core.Store?.StoreInitializationSuccess -= Show;
        ApplicationInitialization.Refresh -= Show;
    }

    private void Show()
    {
        coin.Active = usual.Active = !ShopGoods.AreSold;
        label.SetTextDirectly(ShopGoods.AreSold ? ShopWords.PriceOf(item) : ShopWords.Number(Core.Store.GetItemCurrencyCost(item)));
    }
}
