using PM;
using TarvoStore;
using Velmorin.Store;

namespace ExponeaImplementation;

/// <content>Whatever the player has got in the store.</content>
public sealed partial class ExponeaWrapper
{
    private void HandlePurchase(string item)
    {
        if (Core.Store.GetStoreItem(item) is { IsInapp: true })
            ReportPayment(item);
        else
            ReportVirtualPayment(item);
    }

    private static void ReportPayment(string item)
    {
        if (item == StoreKeys.AllSceneries)
        {
            PMLogger.Log($"{item} is not reported as a payment");
            return;
        }

        string type = new[] { "specialOffer", "welcomeOffer" }.FirstOrDefault(kind => Has(item, kind)) ?? (Has(item, "coin") ? "coinOffer" : "storeOffer");
        var values = new List<(string, object?)>
        {
            ("productID", type == "coinOffer" ? NameOfPack(item) : item), ("type", type), ("base_cost", GetItemBaseCost(item))
        };
        if (Core.Store.GetItemFormattedPrice(item, null, PriceFormat.Name).Split(' ') is [var amount, var currency, ..])
            values.AddRange([("gross_amount", PlainNumber(amount)), ("currency", currency)]);

        Send("payment", [.. values, ("offer_name", item)]);
    }

    /// <summary>Countries write points and commas the other way round. Three digits behind the last one are thousands.</summary>
    private static string PlainNumber(string amount)
    {
        int last = amount.LastIndexOfAny(['.', ',']), digits = amount.Length - last - 1;
        string all = amount.Replace(".", "").Replace(",", "");
        return last < 0 || digits == 3 ? all : $"{all[..^digits]}.{all[^digits..]}";
    }

    /// <summary>For coins or for nothing. What his rank has opened is a reward and no purchase.</summary>
    private void ReportVirtualPayment(string item)
    {
        bool isVehicle = Has(item, vehicle), isScenery = Has(item, scenery);
        int rank = CostIn(rankCurrencyID, item), coins = CostIn(currencyID, item);
        if (rank > 0 && facts.Rank + 1 >= rank)
        {
            PMLogger.Log($"SKIPPING SENDING EVENT, UNLOCKED FOR LEVEL {item}");
            ReportGoods("rankReward");
            return;
        }

        if (coins != 0 && !isVehicle && Core.Store.IsItemPurchased(StoreKeys.AllSceneries)
            && Core.Store.GetStoreItem(StoreKeys.AllSceneries)?.DependentItemIDs.Contains(item) == true)
        {
            PMLogger.Log("SKIPPING SENDING EVENT, UNLOCKING THINGS FROM ALL SCENERIES");
            return;
        }

        Send(
            "virtual_payment", ("cause", coins == 0 ? "misc" : isVehicle ? "car" : "map"), ("number", 1), ("amount", coins),
            ("purchased_item", isVehicle ? GetCarName(item) : NameOfPack(item)));
        ReportGoods("virtual_payment");

        void ReportGoods(string source)
        {
            if (isVehicle || isScenery)
                ReportReward(isVehicle ? "car" : "map", 1, source, item, double_coins: false);
        }
    }
}
