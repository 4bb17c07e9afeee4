using TarvoStore;

namespace OBRIN;

/// <summary>Notes each rank that brings something for duels, so that it waits for the player there, and tells others of it.</summary>
internal static class ReachedLevels
{
    private const string key = "BETTING_SEEN_LEVEL";

    /// <summary>Ranks come while the player drives, and through the shop.</summary>
    public static void Listen(bool on)
    {
        Core.Store?.CurrencyCountChanged -= HandleCurrency;
        if (on)
            Core.Store?.CurrencyCountChanged += HandleCurrency;
    }

    /// <summary>Also for ranks of earlier runs of the program.</summary>
    public static void Look()
    {
        var seen = BettingData.Property(key, 0);
        int level = LevellingManager.level;
        for (int reached = seen.Value + 1; reached <= level; reached++)
        {
            if (Betting.config.levelRewards.ElementAtOrDefault(reached) is { rewards.Count: > 0 })
                LevelUpManager.AddCollectedLevelUp(reached);
        }

        if (level <= seen.Value)
            return;

        seen.Value = level;
        Client.SetLevelRequest(level);
    }

    /// <summary>The player begins anew.</summary>
    public static void Forget() => BettingData.Property(key, 0).Value = 0;

    private static void HandleCurrency(string currency, long count)
    {
        if (currency == StoreKeys.Rank)
            Look();
    }
}
