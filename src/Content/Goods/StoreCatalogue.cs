using Garage;
using Kerbline.Content.Economy;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using TarvoStore;
using TarvoStore.Config;

namespace Kerbline.Content.Goods;

/// <summary>
/// Everything that can be owned, and its price. Nothing costs real money, see <see cref="ShopGoods"/>. An item with a rank comes by itself when the player reaches
/// it. Ids are part of saves: an item may change its price at any time, but never its id.
/// </summary>
internal static class StoreCatalogue
{
    public static StoreConfig MakeSection() => new()
    {
        defaultCurrency = StoreKeys.Coins,
        currencies =
        [
            new Currency
            {
                currencyID = StoreKeys.Coins, currencyNameLocaleKey = "coins", currencyPriceFormatLocaleKey = "coinsPrice", isConsumable = true
            },
            new Currency { currencyID = StoreKeys.Rank, currencyNameLocaleKey = "rank", currencyPriceFormatLocaleKey = "rankPrice" }
        ],
        storeItems = [.. Vehicles, .. Sceneries, .. Extras, .. Services, .. Ranks.MakeGifts(), .. Offers.Make(), .. ShopGoods.Make([.. Vehicles, .. Sceneries])],
        popups = ShopGoods.MakePopups()
    };

    private static IEnumerable<StoreItem> Vehicles => VehicleList.All.Select(offer => StoreItems.Once(
        offer.Item, offer.Coins, offer.Rank, offer.Rank == 0 ? StoreKeys.EasyMode : null));

    /// <summary>Packs that play in one scenery may share an item; the one with the price sells it.</summary>
    private static IEnumerable<StoreItem> Sceneries =>
        from pack in PackList.All
        where pack is { StoreItem: not null, Rank: > 0 }
        select StoreItems.Once(pack.StoreItem!, pack.Coins, pack.Rank, pack.Gift);

    private static IEnumerable<StoreItem> Extras =>
    [
        StoreItems.Once(StoreKeys.AllSceneries, contents: [.. Sceneries.Select(scenery => scenery.itemID)]),
        StoreItems.Once(StoreKeys.EasyMode),
        StoreItems.Sold(StoreKeys.UnlimitedTimeRewind, coins: 1500, rank: 35)
    ];

    /// <summary>Upgrades are for the vehicle that the garage shows, one level after the other.</summary>
    private static IEnumerable<StoreItem> Services =>
    [
        StoreItems.Service<VehicleUpgradeBinding>("upgrade1", coins: 100, (VehicleUpgradeBinding.LevelParameter, 1)),
        StoreItems.Service<VehicleUpgradeBinding>("upgrade2", coins: 200, (VehicleUpgradeBinding.LevelParameter, 2)),
        StoreItems.Service<VehicleUpgradeBinding>("upgrade3", coins: 400, (VehicleUpgradeBinding.LevelParameter, 3)),
        StoreItems.Token(StoreKeys.SkipLevel, coins: 100),
        StoreItems.Token(StoreKeys.ContinueLevel, coins: 40)
    ];
}
