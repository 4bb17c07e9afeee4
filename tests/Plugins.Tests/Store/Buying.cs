using PM;
using Velmorin.Store;

namespace Kerbline.Plugins.Tests.Store;

public sealed class Buying
{
    [Fact]
    public void PlayerEarnsAndBuysAndHearsOfItWhenItIsDone()
    {
        using var shop = new Shop();
        Assert.Equal(50, shop.Store.GetCurrencyCount());
        Assert.False(shop.Store.TryItemPurchaseForCurrency("car", 1));

        // What a listener does or breaks cannot harm the purchase.
        shop.Store.CurrencyCountChanged += (_, _) => throw new InvalidOperationException("listener");
        shop.Store.AddCurrency(500);
        Assert.True(shop.Store.IsItemAffordable("car"));
        Assert.True(shop.Store.TryItemPurchaseForCurrency("car", 3));
        Assert.True(shop.Store.IsItemPurchased("car"));
        Assert.Equal(150, shop.Store.GetCurrencyCount());

        // Owned is owned: free, and no second one.
        Assert.True(shop.Store.TryItemPurchaseForCurrency("car", 1));
        Assert.Equal(150, shop.Store.GetCurrencyCount());
        Assert.Equal(["refused car", "550 Coins", "150 Coins", "got car", "got car"], shop.News);
    }

    [Fact]
    public void BundleBringsItsContentsOnce()
    {
        using var shop = new Shop();
        shop.Store.AddCurrency(100);
        shop.News.Clear();
        Assert.True(shop.Store.TryItemPurchaseForCurrency("town", 1));
        Assert.Equal(["50 Coins", "got bus", "3 token", "got token", "got town"], shop.News);
        Assert.Contains(shop.Errors, error => error.Text.Contains("'nowhere'"));

        shop.Store.UnlockStoreItem("town");
        shop.Store.UnlockStoreItem("town");
        Assert.Equal(3, shop.Store.GetItemCount("token"));
    }

    [Theory]
    [InlineData(-51)]
    [InlineData(long.MinValue)]
    [InlineData(long.MaxValue)]
    public void AmountsThatMakeNoSenseChangeNothing(long amount)
    {
        using var shop = new Shop();
        int count = (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
        shop.Store.AddCurrency(amount);
        Assert.False(shop.Store.TryReduceCurrency(amount));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("token", count));
        Assert.False(shop.Store.CanPurchaseForCurrency("token", "Coins", amount));
        Assert.False(shop.Store.ConsumeItem("token", count));
        shop.Store.AddConsumableItems("token", count);
        shop.Store.AddConsumableItems("purse", count);
        if (amount < 0)
            shop.Store.SetCurrencyCount(amount);

        Assert.Equal((50, 0), (shop.Store.GetCurrencyCount(), shop.Store.GetItemCount("token")));
        Assert.DoesNotContain(shop.News, line => !line.StartsWith("refused"));
        shop.Store.AddCurrency(-50); // but what there is can be taken
        Assert.Equal(0, shop.Store.GetCurrencyCount());
    }

    [Fact]
    public void UnknownNamesAreRefused()
    {
        using var shop = new Shop();
        shop.Store.AddCurrency("Gems", 10);
        shop.Store.SetCurrencyCount("Gems", 10);
        shop.Store.UnlockStoreItem("yacht");
        shop.Store.AddConsumableItems("yacht", 1);
        Assert.False(shop.Store.TryReduceCurrency("Gems", 0));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("yacht", 1));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("car", "Gems", 1));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("car", "Rank", 1));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("bus", 1));
        Assert.False(shop.Store.TryItemPurchaseForCurrency("useless", 1));
        Assert.False(shop.Store.IsItemPurchased("yacht"));
        Assert.False(shop.Store.IsItemAffordable("bus"));
        Assert.Equal((-1, -1), (shop.Store.GetCurrencyCount("Gems"), shop.Store.GetItemCurrencyCost("bus")));
        Assert.Equal(50, shop.Store.GetCurrencyCount());
    }

    [Fact]
    public void RankOpensWhatItHasReachedAndPaysItsGiftOnce()
    {
        using var shop = new Shop();
        shop.Store.SetCurrencyCount("Rank", 3);
        shop.Store.SetCurrencyCount("Rank", 2);
        shop.Store.AddCurrency("Rank", 2);
        Assert.Equal(150, shop.Store.GetCurrencyCount());
        Assert.False(shop.Store.IsItemPurchased("car"));

        shop.News.Clear();
        shop.Store.AddCurrency("Rank", 1);
        Assert.Equal(["got car", "5 Rank"], shop.News);
        Assert.False(shop.Store.IsItemPurchasedForRealMoney("car"));
    }

    [Fact]
    public void SmallestPackThatIsEnoughIsFound()
    {
        using var shop = new Shop();
        Assert.Null(shop.Store.GetMinimumSufficientPackToBuyItem("token", "Coins", 5));
        Assert.Equal("purse", shop.Store.GetMinimumSufficientPackToBuyItem("town", "Coins", 1));
        Assert.Equal("sack", shop.Store.GetMinimumSufficientPackToBuyItem("car", "Coins", 1));
        Assert.Equal("sack", shop.Store.GetMinimumSufficientPackToBuyItem("token", "Coins", 15)); // the gift of a rank is for nobody to buy
        Assert.Null(shop.Store.GetMinimumSufficientPackToBuyItem("car", "Coins", long.MaxValue));
    }

    [Fact]
    public void OutsideParametersChangePricesAndPacks()
    {
        using var shop = new Shop();
        PluginManager.RefreshConfig(new Dictionary<string, string>
        {
            ["STORE_ITEM_COST_CAR_COINS"] = "45",
            ["STORE_ITEM_COST_TOWN_COINS"] = "cheap",
            ["STORE_ITEM_PARAMETER_PURSE_COUNT"] = "7",
            ["STORE_ITEM_PARAMETER_BAG_COUNT"] = "30",
            ["STORE_ITEM_PARAMETER_SACK_COUNT"] = "-30"
        });
        Assert.Equal((45, 100), (shop.Store.GetItemCurrencyCost("car"), shop.Store.GetItemCurrencyCost("town")));
        Assert.Equal("45 coins", shop.Store.GetItemFormattedPrice("car", "Coins", PriceFormat.Name));
        Assert.Equal("1 euro", shop.Store.GetItemFormattedPrice("purse", null, PriceFormat.Name));
        Assert.Equal("N/A", shop.Store.GetItemFormattedPrice("car", null, PriceFormat.Name));

        shop.Store.AddConsumableItems("purse", 2);
        shop.Store.AddConsumableItems("bag", 1);
        Assert.Equal(94, shop.Store.GetCurrencyCount());
        shop.Store.AddConsumableItems("sack", 1);
        Assert.Equal(594, shop.Store.GetCurrencyCount());
        Assert.True(shop.Store.TryItemPurchaseForCurrency("car", 1));
    }
}
