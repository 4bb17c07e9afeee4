using Velmorin.Store;

namespace Kerbline.Plugins.Tests.Store;

public sealed class RealMoney : IDisposable
{
    private readonly Shop shop = new();
    private readonly List<string> answers = [];

    private TestShop Platform => shop.Plugins.Shop;

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EveryRequestIsAnsweredOnce()
    {
        // The start has asked for products already.
        Assert.Equal(StoreState.Initializing, shop.Store.State);
        shop.Store.InitializeItems(isReady => answers.Add($"ready {isReady}"));
        Buy("purse");
        Buy("car");
        Platform.Offer(true);
        Assert.Equal(["purse False", "car False", "ready True"], answers);

        answers.Clear();
        Buy("purse");
        Buy("sack");
        shop.Store.RestoreItems(isRestored => answers.Add($"restored {isRestored}"));
        Platform.Refuse("User Cancelled");
        Platform.Refuse("User Cancelled");
        Assert.Equal(["sack False", "restored False", "purse False"], answers);
        Assert.Equal(StoreState.Idle, shop.Store.State);
        Assert.Equal(50, shop.Store.GetCurrencyCount());
    }

    [Fact]
    public void WhatIsPaidIsGivenAtOnceAlsoUnasked()
    {
        Platform.Offer(true);
        Buy("purse");
        Platform.Sell("sack"); // from an earlier run that was killed
        Assert.Equal(550, shop.Store.GetCurrencyCount());
        Platform.Sell("purse");
        Assert.Equal((610, "purse True"), (shop.Store.GetCurrencyCount(), Assert.Single(answers)));

        shop.Store.RestoreItems(isRestored => answers.Add($"restored {isRestored}"));
        Platform.Sell("purse", isRestored: true);
        Platform.Sell("bus", isRestored: true);
        Platform.EndRestoring(true);
        Platform.Sell("bus", isRestored: true); // as with each later start: nobody has paid again
        Assert.Single(shop.News, "got bus");
        Assert.Equal((610, "restored True"), (shop.Store.GetCurrencyCount(), answers[^1]));
        Assert.True(shop.Store.IsItemPurchasedForRealMoney("bus"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RestoringWaitsForTheProducts(bool areThere)
    {
        shop.Store.RestoreFail += () => answers.Add("failed");
        shop.Store.RestoreItems(isRestored => answers.Add($"restored {isRestored}"));
        Assert.DoesNotContain("restore", Platform.Asked);
        Platform.Offer(areThere);
        Assert.Equal(areThere, Platform.Asked.Contains("restore"));
        Platform.EndRestoring(true);
        Assert.Equal(areThere ? ["restored True"] : ["restored False", "failed"], answers);
    }

    private void Buy(string item) => shop.Store.TryItemPurchaseForRealMoney(item, (id, isBought) => answers.Add($"{id} {isBought}"));
}
