using System.Globalization;
using NewGarage;
using TarvoStore;
using TarvoStore.Bindings;

namespace Kerbline.Content.Goods;

/// <summary>Short ways to write store items. Their names are texts under the item's own id, what they are under id and "Info".</summary>
internal static class StoreItems
{
    /// <summary>Owned once.</summary>
    /// <param name="id">Part of saves: never change it.</param>
    /// <param name="coins">0: not for coins.</param>
    /// <param name="rank">Comes by itself with this rank; null: it does not.</param>
    /// <param name="contents">Items that come with it.</param>
    public static StoreItem Once(string id, int coins = 0, int? rank = null, params ReadOnlySpan<string?> contents)
    {
        var item = new StoreItem { itemID = id, itemNameLocaleKey = id, itemDescriptionLocaleKey = id + "Info" };
        if (coins > 0)
            item.itemsCurrencyCosts.Add(new ItemCurrencyCost { cost = coins, currencyID = StoreKeys.Coins });

        if (rank is { } needed)
            item.itemsCurrencyCosts.Add(new ItemCurrencyCost { cost = needed, currencyID = StoreKeys.Rank });

        foreach (string? content in contents)
        {
            if (content != null)
                item.dependentItems.Add(new DependentItem { itemID = content });
        }

        return item;
    }

    /// <summary>The same for coins; the trial sells it for money that nobody pays.</summary>
    public static StoreItem Sold(string id, int coins, int? rank = null, params ReadOnlySpan<string?> contents)
    {
        var item = Once(id, ShopGoods.AreSold ? 0 : coins, rank, contents);
        item.isInapp = ShopGoods.AreSold;
        return item;
    }

    /// <summary>Counted; whoever needs one takes it with <see cref="Velmorin.Store.IStoreModule.ConsumeItem"/>.</summary>
    public static StoreItem Token(string id, int coins)
    {
        var item = Once(id, coins);
        item.isConsumable = true;
        return item;
    }

    /// <summary>Can be bought again and again, and is used up at once.</summary>
    public static StoreItem Service<TBinding>(string id, int coins, params ReadOnlySpan<(string Name, int Value)> parameters)
        where TBinding : IStoreItemBinding
    {
        var item = Once(id, coins);
        item.isConsumable = item.autoconsumeOnPurchase = true;
        return Bind<TBinding>(item, parameters);
    }

    /// <summary>Coins that come by themselves with a rank.</summary>
    public static StoreItem Pack(string id, int coins, int rank)
    {
        var item = Bind<CurrencyPackItemBinding>(Once(id, rank: rank), ("count", coins));
        item.bindingParameters.Add(new BindingParameter { name = "currency", value = StoreKeys.Coins });
        (item.itemNameLocaleKey, item.itemDescriptionLocaleKey) = ("rankGift", "rankGiftInfo");
        return item;
    }

    /// <summary>A time in which the player may borrow every vehicle; comes by itself with a rank.</summary>
    public static StoreItem Loan(string id, int hours, int rank)
    {
        var item = Bind<RentCarItemBinding>(Once(id, rank: rank), (RentCarItemBinding.hoursCountParamName, hours));
        (item.itemNameLocaleKey, item.itemDescriptionLocaleKey) = ("rentDay", "rentDayInfo");
        return item;
    }

    private static StoreItem Bind<TBinding>(StoreItem item, params ReadOnlySpan<(string Name, int Value)> parameters)
    {
        item.bindingClassName = typeof(TBinding).FullName!;
        foreach (var (name, value) in parameters)
            item.bindingParameters.Add(new BindingParameter { name = name, value = value.ToString(CultureInfo.InvariantCulture) });

        return item;
    }
}
