using PM;
using Velmorin.Events;
using Velmorin.Hosting;

namespace SocialIncentive;

/// <summary>Whether the call went well, whether it has paid, and who follows; null: not known.</summary>
public delegate void IncentiveResult(bool wasCallSuccessful, bool wasIncentiveAwarded, string? user);

/// <summary>Reward for following the game's account. It is asked first whether the player follows already.</summary>
public static class Twitter
{
    /// <summary>Pages of players there. The game has no account yet that could be shown.</summary>
    private const string Profiles = "https://example.com/";

    private const string FollowAwardedKey = "twitterIncentiveAwarded";

    public static PluginsIncentive FollowIncentive => state.Value.Incentive;

    public static event IncentiveResult? FollowResult { add => state.Value.Result += value; remove => state.Value.Result -= value; }

    [EventMethod]
    public static void Follow() => Follow(null);

    /// <param name="callback">The last caller is answered, once.</param>
    public static void Follow(IncentiveResult? callback)
    {
        var now = state.Value;
        now.Callback = callback;
        if (now.User == "")
        {
            Log.Error("Twitter user is not set properly.");
            Report(false, false);
        }
        else if (now.IsFollowed)
        {
            Log.InfoFormat("Open twitter url: {0}", Profiles + now.User);
            Device.Open(Profiles + Uri.EscapeDataString(now.User));
            PluginManager.TwitterFollow(now.User);
        }
        else
        {
            Log.Info("Twitter Check Followed");
            PluginManager.CheckTwitterFollow(now.User);
        }
    }

    private static void HandleCheck(string user, bool isFollowing)
    {
        Log.InfoFormat("Follow check success. Follow state is '{0}'", isFollowing);
        state.Value.IsFollowed = isFollowing;
        if (isFollowing)
            Succeed(user);
        else
            PluginManager.TwitterFollow(state.Value.User);
    }

    private static void Succeed(string user)
    {
        var incentive = FollowIncentive;
        Log.InfoFormat("Twitter follow success. WasFollowIncentiveAwarded.Value = '{0}'", incentive.WasAwarded);
        bool pays = incentive.IsAvailable.Value;
        if (pays)
        {
            SocialReward.Pay(incentive.RewardCurrency, incentive.RewardCount);
            Log.InfoFormat("Twitter reward has been just awarded: {0}", incentive.RewardText);
            incentive.WasAwarded = true;
        }

        Report(true, pays);
    }

    private static void Fail(string user)
    {
        Log.Info("Twitter follow fail");
        Report(false, false);
    }

    private static void Report(bool isDone, bool hasPaid)
    {
        var callback = state.Value.Callback;
        state.Value.Callback = null;
        callback?.Invoke(isDone, hasPaid, null);
        if (state.Value.Result is { } listeners)
            EachHandler.Call(listeners, handler => handler(isDone, hasPaid, null));
    }

    private sealed class State
    {
        public readonly PluginsIncentive Incentive = new();
        public readonly string User;
        public bool IsFollowed;
        public IncentiveResult? Callback;
        public IncentiveResult? Result;

        public State()
        {
            var config = Core.Config.GetDeserializedContainer<TwitterIncentivesConfig>(TwitterIncentivesConfig.configKey);
            User = config.twitterUser;
            Incentive.Initialize(FollowAwardedKey, config.followIncentive);
            PluginManager.TwitterCheckFollowSuccessEvent += HandleCheck;
            PluginManager.TwitterCheckFollowFailEvent += Fail;
            PluginManager.TwitterFollowSuccessEvent += Succeed;
            PluginManager.TwitterFollowFailEvent += Fail;
        }
    }

    private static readonly PerRun<State> state = new(() => new State());
}
