using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>
/// Counted things that are paid but not yet handed over. The shop forgets a purchase when it is used up, and the program may be killed
/// right then: so each is written down before the shop is asked to forget it, and crossed out in the same breath as it is handed over.
/// </summary>
internal static class OpenGoods
{
    private const string Key = "PM_OPEN_GOODS";
    private const char BetweenGoods = ';', BetweenParts = '|';

    public static IReadOnlyList<BillingPurchase> All =>
    [
        .. from entry in Prefs.GetText(Key).SplitWithoutEmpty(BetweenGoods)
           let parts = entry.Split(BetweenParts)
           where parts.Length == 2
           select new BillingPurchase(parts[0], parts[1])
    ];

    /// <summary>On the disk when it returns.</summary>
    public static void Add(BillingPurchase purchase)
    {
        if (!All.Contains(purchase))
            Write(All.Append(purchase));

        Prefs.Save();
    }

    /// <summary>False: it was handed over before, and <paramref name="handOver"/> is not called.</summary>
    public static bool HandOver(BillingPurchase purchase, Action handOver)
    {
        if (!All.Contains(purchase))
            return false;

        Prefs.SaveTogether(() =>
        {
            Write(All.Where(open => open != purchase));
            handOver();
        });
        return true;
    }

    private static void Write(IEnumerable<BillingPurchase> goods) =>
        Prefs.Set(Key, string.Join(BetweenGoods, goods.Select(purchase => $"{purchase.ProductId}{BetweenParts}{purchase.Token}")));
}
