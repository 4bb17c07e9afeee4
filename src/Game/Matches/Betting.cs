using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Front door of duels, leagues and their windows for the rest of the game.</summary>
public static class Betting
{
    public static BettingConfig config => BettingConfig.Current;

    /// <summary>Of the present or last duel.</summary>
    public static Picture? opponentAvatar { get => avatar.Value; set => avatar.Value = value; }

    /// <summary>Sent to every opponent; null: nothing.</summary>
    public static string? playerCustomSettings
    {
        get => Matchmaking.Instance?.playerSettings;
        set => Matchmaking.Instance?.playerSettings = value;
    }

    /// <summary>The player wants to buy coins.</summary>
    public static event Action? ShopRequested { add => shop.Value += value; remove => shop.Value -= value; }

    /// <summary>Group and id of what the player wears now.</summary>
    public static event Action<string, int>? VanityItemChanged { add => worn.Value += value; remove => worn.Value -= value; }

    /// <summary>Does nothing while the window is not there.</summary>
    /// <param name="category">See <see cref="RankingsQuestion.category"/>.</param>
    public static void ShowBasicLeaderboardsWindow(string category, string title, ChallengeRankingFilter filter) =>
        ScreenControl.GetWindow<IBasicLeaderboardsWindow>()?.Show(category, title, filter);

    /// <summary>Shows what past weeks brought, if anything. It stays owed until the player takes it.</summary>
    public static void CheckRewards()
    {
        if (RewardManager.Rewards.Count == 0 || ScreenControl.GetWindow<IRewardPopupWindow>() is not { IsHidden: true } window)
            return;

        if (config.showRewardsAsSum)
            window.Show(SumOf(RewardManager.Rewards));
        else
            window.Show([.. RewardManager.Rewards]);
    }

    /// <summary>Credits all that <see cref="CheckRewards"/> has shown, once, whatever breaks off.</summary>
    public static void TakeRewards()
    {
        var rewards = RewardManager.Rewards;
        if (rewards.Count == 0)
            return;

        var best = PlayerProfile.GetCustomData<BestRanks>() ?? new BestRanks();
        foreach (var info in rewards.Select(reward => reward.info))
        {
            if (info.scope == RewardInfo.Global)
                best.world = Better(best.world, info.rank);
            else if (info.scope == RewardInfo.Country)
                best.country = Better(best.country, info.rank);
        }

        BettingData.Change(() =>
        {
            RewardManager.ClearRewards();
            BettingCoinsManager.AddCoins(rewards.Sum(reward => reward.items.GetValueOrDefault(Reward.Coins)));
            BettingCoinsManager.AddSecondaryCoins(rewards.Sum(reward => reward.items.GetValueOrDefault(Reward.SecondaryCoins)));
        });
        RewardManager.Refresh();
        Client.SetCustomData(best);
        Client.UpdateUserDataRequest();

        static int Better(int known, int rank) => known < 0 ? rank : Math.Min(known, rank);
    }

    /// <summary>The first level that waits to be taken; each closing shows the next.</summary>
    public static void ShowLevelUpPopup()
    {
        if (!LevelUpManager.IsCollectedLevelUpAvailable())
            return;

        int level = LevelUpManager.GetCollectedLevelUp();
        if (ScreenControl.GetWindow<ILevelUpWindow>() is { } window && config.levelRewards.ElementAtOrDefault(level) is { } reached)
            window.Show(level, reached.rewards, null);
    }

    public static void OnMatchmakingDone(string? roomId, string? region, string? levelId, bool isRematched) =>
        Duel.Begin(roomId, levelId, isRematched);

    public static void OnRematched() => Log.Info("Rematch");

    public static void OnAvatarChangeRequested() => ScreenControl.GetWindow<IPersonalizationWindow>()?.Show();

    public static void OnCountryFlagChangeRequested() => ScreenControl.GetWindow<IChooseFlagWindow>()?.Show();

    public static void OnShopRequested() => EachHandler.Call(shop.Value);

    public static void OnMainItemShopRequested() => OnShopRequested();

    /// <summary>Vanity items come from the daily spin.</summary>
    public static void OnGetMoreStuffRequested() => ScreenControl.GetWindow<IDailySpinWindow>()?.Show();

    public static void OnVanityItemChanged(string groupId, int itemId) =>
        EachHandler.Call(worn.Value, handler => handler(groupId, itemId));

    public static void IntroduceVanityItem(string groupId, int itemId)
    {
        var group = config.additionalVanityItemsGroups.Prepend(config.avatarsGroup).FirstOrDefault(group => group.groupId == groupId);
        if (group?.items.Find(item => item.id == itemId) is { } item)
            ScreenControl.GetWindow<IPersonalizationWindow>()?.IntroduceItem(item);
    }

    public static void UnlockVanityItem(string groupId, int itemId) => VanityItemsManager.UnlockVanityItem(groupId, itemId);

    private static Reward SumOf(IReadOnlyList<Reward> rewards) => new()
    {
        name = rewards[0].name,
        items = rewards.SelectMany(reward => reward.items).GroupBy(item => item.Key)
            .ToDictionary(item => item.Key, item => item.Sum(one => one.Value)),
        info = rewards.MinBy(reward => reward.info.rank)!.info,
    };

    private static readonly PerRun<Picture?> avatar = new();
    private static readonly PerRun<Action?> shop = new();
    private static readonly PerRun<Action<string, int>?> worn = new();
}
