using PM;
using SocialIncentive;
using TarvoStore;

namespace Kerbline.Content.Goods;

/// <summary>
/// What friends of the game get for telling others of it. It has no pages in networks, so only the trial pays: the parameters there name
/// the sums for liking and rating.
/// </summary>
internal static class SocialRewards
{
    private const int follow = 200;

    public static FacebookIncentivesConfig MakeLike() => new() { likeIncentive = { rewardCurrency = StoreKeys.Coins } };

    public static RatingIncentivesConfig MakeRating() => new() { ratingIncentive = { rewardCurrency = StoreKeys.Coins } };

    public static TwitterIncentivesConfig MakeFollow() => new()
    {
        twitterUser = "kerbline",
        followIncentive = { isEnabled = OutsideChoice.Current.IsTrial, rewardCount = follow, rewardCurrency = StoreKeys.Coins }
    };
}
