using TarvoStore;
using VirovovIror.Experience;

namespace Kerbline.Content.Economy;

/// <summary>How fast ranks come, and what they bring. The first one is the driving licence.</summary>
internal static class Ranks
{
    /// <summary>One star in every lesson, with nothing left over.</summary>
    private const int ForLicence = 150;
    private const int ForNext = 110;

    /// <summary>More for each rank, as a share.</summary>
    private const float Growth = 0.003f;

    private const int GiftEvery = 5;
    private const int LastGift = 600;
    private const int GiftCoins = 100;

    /// <summary>With it, two stars in three errands are enough for a first car.</summary>
    private const int LicenceCoins = 150;

    /// <summary>Ranks with a day on which every vehicle can be borrowed.</summary>
    private static readonly int[] loanDays = [12, 38, 72, 140];

    public static ExperienceConfigNode MakeSection() => new()
    {
        startRank = 1,
        experienceToFirstLevel = ForLicence,
        baseExperienceToNextRank = ForNext,
        percentExpIncreaseToNextRank = Growth
    };

    /// <summary>Coins that come by themselves with some ranks, once each.</summary>
    public static IEnumerable<StoreItem> MakeGifts()
    {
        yield return Goods.StoreItems.Pack("rankGift1", LicenceCoins, rank: 1);
        for (int rank = GiftEvery; rank <= LastGift; rank += GiftEvery)
            yield return Goods.StoreItems.Pack($"rankGift{rank}", GiftCoins, rank);

        foreach (int rank in loanDays)
            yield return Goods.StoreItems.Loan($"rentDay{rank}", hours: 24, rank);
    }
}
