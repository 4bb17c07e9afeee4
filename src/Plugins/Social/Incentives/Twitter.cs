using Kerbline.Plugins.Outside;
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

    /// <summary>Whether he follows, and whom.</summary>
    public static event Action<bool, string>? FollowCheckSuccess { add => state.Value.Checked += value; remove => state.Value.Checked -= value; }

    public static event Action<string>? FollowCheckFail { add => state.Value.CheckFailed += value; remove => state.Value.CheckFailed -= value; }

    /// <summary>The reward may be another one now.</summary>
    public static event Action? DataChanged { add => state.Value.Changed += value; remove => state.Value.Changed -= value; }

    [EventMethod]
    public static void Follow() => Follow(null);

    /// <param name="callback">The last caller is answered, once.</param>
    public static void Follow(IncentiveResult? callback)
    {
        var now = state.Value;
        now.Callback = callback;
        if (now.User == "")
        {
            Log.Error(Core.Config.ContainsContainerKey(TwitterIncentivesConfig.configKey)
                ? "Twitter user is not set properly."
                : "Twitter incentives config not found");
            Report(false, false);
        }
        else if (now.IsFollowed)
        {
            Log.InfoFormat("Open twitter url: {0}", Profiles + now.User);
            OutsideDevice.OpenPage(Profiles + Uri.EscapeDataString(now.User));
            AskToFollow(now.User);
        }
        else
        {
            Log.Info("Twitter Check Followed");
            Core.Plugins.Social.Twitter.CheckTwitterFollow(now.User, HandleCheck, HandleCheckFail);
        }
    }

    private static void AskToFollow(string user)
    {
        Log.Info("Process Twitter Follow");
        Core.Plugins.Social.Twitter.Follow(user, Succeed, Fail);
    }

    private static void HandleCheck(string user, bool isFollowing)
    {
        Log.InfoFormat("Follow check success. Follow state is '{0}'", isFollowing);
        state.Value.IsFollowed = isFollowing;
        if (isFollowing)
            Succeed(user);
        else
            AskToFollow(user);

        if (state.Value.Checked is { } listeners)
            EachHandler.Call(listeners, handler => handler(isFollowing, user));
    }

    private static void HandleCheckFail(string user)
    {
        Log.Info("Follow check failed");
        Report(false, false);
        EachHandler.Call(state.Value.CheckFailed, user);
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
        public bool IsFollowed;
        public IncentiveResult? Callback;
        public IncentiveResult? Result;
        public Action<bool, string>? Checked;
        public Action<string>? CheckFailed;
        public Action? Changed;

        private readonly TwitterIncentivesConfig config = Core.Config.GetDeserializedContainer<TwitterIncentivesConfig>(TwitterIncentivesConfig.configKey);

        public string User => config.twitterUser;

        public State()
        {
            Incentive.Initialize(FollowAwardedKey, config.followIncentive);
            config.ContainerUpdated += () =>
            {
                Incentive.Refresh();
                EachHandler.Call(Changed);
            };
        }
    }

    private static readonly PerRun<State> state = new(() => new State());
}
