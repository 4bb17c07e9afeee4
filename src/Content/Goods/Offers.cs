using Kerbline.Content.Vehicles;
using TarvoStore;
using TarvoStore.Config;

namespace Kerbline.Content.Goods;

/// <summary>
/// Vehicles that cost less for a while, at the second-hand dealer. They cost coins; only the trial sells them for money that nobody pays.
/// Ids are part of saves.
/// </summary>
/// <param name="Id">Of the offer, which brings the vehicle's own item.</param>
/// <param name="Vehicle">In the garage.</param>
internal sealed record Offers(string Id, string Vehicle)
{
    /// <summary>Of the usual price.</summary>
    private const float share = 0.75f;

    /// <summary>Coins.</summary>
    private const int step = 50;

    /// <summary>The first, for whoever has just got his licence.</summary>
    public static IReadOnlyList<Offers> Welcome { get; } = [new("welcomeOffer1", "Pelka_S"), new("welcomeOffer2", "Marnik_Estate")];

    /// <summary>Three for each kind of player: who never paid, who paid a little, who paid much. Without a shop all are of the first kind.</summary>
    public static IReadOnlyList<Offers> Special { get; } =
    [
        new("specialOfferFish1", "LindenMS"), new("specialOfferFish2", "KestoCX"), new("specialOfferFish3", "BraxtonV8"),
        new("specialOfferDolphin1", "Hollin_Tour"), new("specialOfferDolphin2", "Marnik_Caravan"), new("specialOfferDolphin3", "KestoCX"),
        new("specialOfferWhale1", "Zerith"), new("specialOfferWhale2", "Grent_Tank"), new("specialOfferWhale3", "BraxtonV8")
    ];

    public int UsualCoins => Plan.Coins;

    public int Coins => (int)(Plan.Coins * share / step) * step;

    /// <summary>Of the vehicle itself.</summary>
    public string Item => Plan.Item;

    /// <summary>While it runs nobody pays more for the vehicle anywhere else, such as in the garage.</summary>
    public void SetPrice(bool isRunning)
    {
        var item = (StoreItem)Core.Store.GetStoreItem(Item)!;
        item.itemsCurrencyCosts.Find(cost => cost.currencyID == StoreKeys.Coins)!.cost = isRunning && !ShopGoods.AreSold ? Coins : UsualCoins;
    }

    private VehiclePlan Plan => VehicleList.All.First(vehicle => vehicle.Id == Vehicle);

    public static IEnumerable<StoreItem> Make() => Welcome.Concat(Special).Select(offer =>
    {
        var item = StoreItems.Sold(offer.Id, offer.Coins, contents: offer.Item);
        (item.itemNameLocaleKey, item.itemDescriptionLocaleKey) = (offer.Item, offer.Item + "Info");
        return item;
    });
}
