using System.Globalization;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Store;

namespace VirovovIror.Cohort;

public enum CohortType
{
    None = -1,
    Fish = 0,
    Dolphin = 1,
    Whale = 2,
}

/// <summary>Sorts players by what they have paid, for offers that suit them. Each step up is reported once.</summary>
public class CohortController : CoreModule
{
    /// <summary>Paid in all, in the store's currency, up to which a player belongs there.</summary>
    private const float mostOfFish = 0, mostOfDolphins = 5;

    private static readonly IReadOnlyDictionary<string, float> itemsPrice = new Dictionary<string, float>
    {
        ["deluxe"] = 24.99f,
        ["easyMode"] = 9.99f,
        ["removeAds"] = 1.99f,
        ["unlimitedTimeRewind"] = 14.99f,
        ["unlockAllMisions"] = 9.99f,
        ["coinPackMini"] = 1.99f,
        ["coinPackSmall"] = 4.99f,
        ["coinPackMedium"] = 9.99f,
        ["coinPackBig"] = 15.99f,
        ["coinPackHuge"] = 19.99f,
        ["welcomeOffer1"] = 1.99f,
        ["welcomeOffer2"] = 15.99f,
        ["specialOfferFish1"] = 1.99f,
        ["specialOfferFish2"] = 4.99f,
        ["specialOfferFish3"] = 19.99f,
        ["specialOfferFish4"] = 1.99f,
        ["specialOfferDolphin1"] = 9.99f,
        ["specialOfferDolphin2"] = 15.99f,
        ["specialOfferDolphin3"] = 2.99f,
        ["specialOfferDolphin4"] = 6.99f,
        ["specialOfferWhale1"] = 19.99f,
        ["specialOfferWhale2"] = 11.99f,
        ["specialOfferWhale3"] = 4.99f,
        ["specialOfferWhale4"] = 9.99f
    };

    private SmartProperty<float> moneySpend = null!;
    private SmartProperty<int> lastCohortType = null!;

    public CohortType CurrentCohortType { get; private set; }

    protected override void Initialize()
    {
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        moneySpend = Core.Data.GetProperty(nameof(moneySpend), 0f, Persistence.CloudName);
        lastCohortType = Core.Data.GetProperty(nameof(lastCohortType), (int)CohortType.None, Persistence.CloudName);
        if (lastCohortType.Value == (int)CohortType.None)
            moneySpend.Value = Core.Store.GetAllItemIDs().Where(Core.Store.IsItemPurchasedForRealMoney).Sum(PriceOf);

        UpdateCohort();
    }

    protected override void Deinitialize() => Core.Store?.ItemPurchaseSuccess -= HandlePurchase;

    /// <summary>0 when the shop does not tell it as a number.</summary>
    private static float PriceOf(string item) =>
        float.TryParse(Core.Store.GetItemFormattedPrice(item, null, PriceFormat.Raw), NumberStyles.Float, CultureInfo.InvariantCulture, out float price)
            ? price
            : 0;

    private void HandlePurchase(string item)
    {
        if (Core.Store.GetStoreItem(item) is not { IsInapp: true } goods)
            return; // for coins

        bool isUsedUp = goods is { IsConsumable: true, AutoconsumeOnPurchase: true };
        if (!isUsedUp && !Core.Store.IsItemPurchasedForRealMoney(item))
            return;

        moneySpend.Value += itemsPrice.GetValueOrDefault(item);
        UpdateCohort();
    }

    /// <summary>Nobody goes down: who has paid once stays where he was, also when the sum was lost.</summary>
    private void UpdateCohort()
    {
        int last = lastCohortType.Value;
        int now = moneySpend.Value <= mostOfFish ? 0 : moneySpend.Value <= mostOfDolphins ? 1 : 2;
        for (int step = last + 1; step <= now; step++)
            Core.Plugins.Tracking.LogEvent("COHORT_USER", new Dictionary<string, string> { ["Type"] = $"{(CohortType)step}" });

        CurrentCohortType = (CohortType)Math.Max(last, now);
        lastCohortType.Value = (int)CurrentCohortType;
    }
}
