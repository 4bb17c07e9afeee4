namespace Kerbline.Plugins.Tests.Store;

public sealed class Saves : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NothingIsLostOrDoubledWhenThePlayerIsKilled()
    {
        var luck = new Random(4);
        long rank = 0;
        for (int life = 0; life < 8; life++)
        {
            using (var customer = BusyCustomer.Start(folder))
            {
                BusyCustomer.WaitForPurchase(customer);
                customer.WaitForExit(luck.Next(40)); // at some moment of the next ones
                customer.Kill();
                customer.WaitForExit();
            }

            using var shop = new Shop(folder);
            Assert.Equal(0, BusyCustomer.Difference(shop));
            Assert.InRange(shop.Store.GetCurrencyCount("Rank"), rank, long.MaxValue);
            rank = shop.Store.GetCurrencyCount("Rank");
        }

        Assert.NotEqual(0, rank);
    }

    [Fact]
    public void EachChangeIsOnDiskAtOnceAndGiftsComeOnceForEver()
    {
        using (var shop = new Shop(folder))
        {
            shop.Store.SetCurrencyCount("Rank", 3);
            shop.Store.TryItemPurchaseForCurrency("town", 1);
        }

        for (int visit = 0; visit < 2; visit++)
        {
            using var shop = new Shop(folder);
            Assert.True(shop.Store.IsItemPurchased("bus"));
            Assert.Equal((50, 3), (shop.Store.GetCurrencyCount(), shop.Store.GetItemCount("token")));
            shop.Plugins.Shop.Offer(true);
            shop.Plugins.Shop.Sell("town", isRestored: true);
            Assert.Equal((50, 3), (shop.Store.GetCurrencyCount(), shop.Store.GetItemCount("token")));
        }
    }

    [Fact]
    public void AnotherCatalogueKeepsWhatThePlayerHas()
    {
        using (var shop = new Shop(folder))
        {
            shop.Store.SetCurrencyCount("Rank", 4);
            shop.Store.AddCurrency(1000);
            shop.Store.TryItemPurchaseForCurrency("car", 1);
            shop.Store.TryItemPurchaseForCurrency("token", 2);
        }

        // The car is gone, the bus brings a tram, a ship waits at a rank that the player has.
        const string next =
            """
            'defaultCurrency': 'Coins',
            'currencies': [{ 'currencyID': 'Coins', 'isConsumable': true, 'initialAmount': 9000 }, { 'currencyID': 'Rank' }],
            'storeItems': [
              { 'itemID': 'token', 'isConsumable': true },
              { 'itemID': 'gift', 'dependentItems': [{ 'itemID': 'tram' }, { 'itemID': 'token' }] },
              { 'itemID': 'tram' },
              { 'itemID': 'ship', 'itemsCurrencyCosts': [{ 'cost': 4, 'currencyID': 'Rank' }] }
            ]
            """;
        using (var shop = new Shop(folder, next))
        {
            Assert.Equal((730, 2), (shop.Store.GetCurrencyCount(), shop.Store.GetItemCount("token")));
            Assert.True(shop.Store.IsItemPurchased("tram"));
            Assert.True(shop.Store.IsItemPurchased("ship"));
            Assert.False(shop.Store.IsItemPurchased("car"));
            Assert.Empty(shop.Errors);
        }

        using (var shop = new Shop(folder))
            Assert.True(shop.Store.IsItemPurchased("car"));
    }

    [Theory]
    [InlineData(250, 250)]
    [InlineData(-1, 4294967294)]
    public void OldBalanceIsTakenOver(int old, long expected)
    {
        using (var run = new FrameworkRun(userFolder: folder))
        {
            Core.Data.GetProperty("CoinsCount", old, "Cloud").Value = old;
            Core.Data.SaveAll();
        }

        for (int visit = 0; visit < 2; visit++)
        {
            using var shop = new Shop(folder);
            Assert.Equal(expected, shop.Store.GetCurrencyCount());
        }
    }
}
