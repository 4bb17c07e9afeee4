using Kerbline.Plugins.Outside;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Events;
using Velmorin.Hosting;

namespace SocialIncentive;

/// <summary>Reward for liking the game's page. Nobody can see whether the player really does; it counts as done a moment after he has been sent there.</summary>
public static class Facebook
{
    private const string incentiveAwardStateKey = "facebookIncentiveAvailable"; // true: he has had it
    private const string rewardCountRemoteKey = "FACEBOOK_LIKE_REWARD", rewardCurrencyRemoteKey = "FACEBOOK_LIKE_REWARD_CURRENCY";
    private const string page = "PM_FB_SITE_TO_LIKE", usualPage = "https://example.com/kerbline";

    public static SmartProperty<bool> IsIncentiveAvailable => state.Value.IsAvailable;

    public static SmartProperty<int> LikeReward => state.Value.Reward.Count;

    public static SmartProperty<string?> LikeCurrency => state.Value.Reward.Currency;

    public static SmartProperty<string> LikeRewardText => state.Value.Reward.Text;

    public static event Action? LikeSuccess { add => state.Value.Success += value; remove => state.Value.Success -= value; }

    /// <summary>There is no such reward to ask for.</summary>
    public static event Action? LikeFail { add => state.Value.Fail += value; remove => state.Value.Fail -= value; }

    [EventMethod]
    public static void Like() => Like(null);

    /// <param name="likeCallback">Told once, and not at all when he has had his reward before.</param>
    public static void Like(Action<bool>? likeCallback)
    {
        var now = state.Value;
        if (now.IsProcessing)
            return;

        if (!Core.Config.ContainsContainerKey(FacebookIncentivesConfig.configKey))
        {
            Log.Error("Facebook incentives config not found");
            EachHandler.Call(now.Fail);
            return;
        }

        if (now.WasAwarded.Value)
        {
            string address = Core.Plugins.Config.GetParameter(page, usualPage);
            Log.InfoFormat("Facebook open url {0}", address);
            OutsideDevice.OpenPage(address);
            return;
        }

        const float moment = 0.1f; // real seconds
        now.IsProcessing = true;
        Log.Info("Like and process");
        Core.Plugins.Social.Facebook.Like();
        Core.BehaviourHost.InvokeAfterRealtime(() => Process(now, likeCallback), moment);
    }

    public static int GetLikeReward() => LikeReward.Value;

    public static string? GetLikeCurrency() => LikeCurrency.Value;

    public static string GetLikeRewardText() => LikeRewardText.Value;

    private static void Process(State now, Action<bool>? callback)
    {
        Log.Info("Facebook like processed");
        if (now.WasAwarded.Value)
        {
            Log.Warning("Facebook incentives already granted");
        }
        else
        {
            SocialReward.Pay(now.Reward.Currency.Value, now.Reward.Count.Value);
            now.WasAwarded.Value = true;
        }

        now.IsProcessing = false;
        callback?.Invoke(true);
        EachHandler.Call(now.Success);
    }

    private sealed class State
    {
        public readonly PresentReward Reward = new(
            Core.Config.GetDeserializedContainer<FacebookIncentivesConfig>(FacebookIncentivesConfig.configKey).likeIncentive,
            rewardCountRemoteKey, rewardCurrencyRemoteKey);

        public readonly SmartProperty<bool> WasAwarded = Core.Data.GetProperty(incentiveAwardStateKey, false, Persistence.CloudName);
        public readonly SmartProperty<bool> IsAvailable = new();
        public bool IsProcessing;
        public Action? Success, Fail;

        public State()
        {
            Refresh();
            WasAwarded.ValueChanged += _ => Refresh();
            Reward.Count.ValueChanged += _ => Refresh();
        }

        private void Refresh() => IsAvailable.Value = !WasAwarded.Value && Reward.Count.Value > 0;
    }

    private static readonly PerRun<State> state = new(() => new State());
}
