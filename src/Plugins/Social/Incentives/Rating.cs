using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.Hosting;

namespace SocialIncentive;

/// <summary>Reward for rating the game: the player says how many stars it is worth, and who likes it goes on to its page in the shop.</summary>
public static class Rating
{
    private const string incentiveStateKey = "ratingIncentiveAvailable";
    private const string rewardCountRemoteKey = "RATING_REWARD", rewardCurrencyRemoteKey = "RATING_REWARD_CURRENCY";

    /// <summary>Saved: he has not had it yet. Whether there is any is told by <see cref="Reward"/>.</summary>
    public static SmartProperty<bool> IsIncentiveAvailable => Core.Data.GetProperty(incentiveStateKey, true, Persistence.CloudName);

    public static SmartProperty<int> Reward => reward.Value.Count;

    public static SmartProperty<string?> Currency => reward.Value.Currency;

    public static SmartProperty<string> RewardText => reward.Value.Text;

    public static event Action? RateSuccess { add => succeeded.Value += value; remove => succeeded.Value -= value; }

    public static event Action? RateFail { add => failed.Value += value; remove => failed.Value -= value; }

    [EventMethod]
    public static void Rate() => Rate(null);

    /// <param name="rateCallback">Whether he likes it.</param>
    public static void Rate(Action<bool>? rateCallback)
    {
        if (!Core.Config.ContainsContainerKey(RatingIncentivesConfig.configKey))
        {
            Log.Error("Rating incentives config not found");
            EachHandler.Call(failed.Value);
            return;
        }

        Log.Info("Open Rate Page");
        Core.Plugins.Social.Rating.ShowRatePopup(hasRated =>
        {
            Log.InfoFormat("Rating result = {0}", hasRated);
            if (hasRated && IsIncentiveAvailable.Value)
            {
                SocialReward.Pay(Currency.Value, Reward.Value);
                IsIncentiveAvailable.Value = false;
            }

            rateCallback?.Invoke(hasRated);
            EachHandler.Call((hasRated ? succeeded : failed).Value);
        });
    }

    public static int GetReward() => Reward.Value;

    public static string? GetCurrency() => Currency.Value;

    public static string GetRewardText() => RewardText.Value;

    private static readonly PerRun<PresentReward> reward = new(() => new(
        Core.Config.GetDeserializedContainer<RatingIncentivesConfig>(RatingIncentivesConfig.configKey).ratingIncentive,
        rewardCountRemoteKey, rewardCurrencyRemoteKey));

    private static readonly PerRun<Action?> succeeded = new();
    private static readonly PerRun<Action?> failed = new();
}
