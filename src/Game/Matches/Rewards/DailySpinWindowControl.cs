namespace OBRIN;

/// <summary>One spin a day; every field wins. What it brings is the player's as soon as the wheel turns, whatever breaks off.</summary>
public class DailySpinWindowControl : StandardWindow, IDailySpinWindow
{
    /// <summary>Saved: the day of the last spin.</summary>
    public const string LastSpin = "BETTING_LAST_SPIN";

    /// <summary>By the calendar of the world, so that a journey brings no second one.</summary>
    private static int Today => (int)(Clock.Wall.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalDays;

    /// <summary>A spin of later days comes from a clock that was wrong.</summary>
    public static bool IsReady => BettingData.Property(LastSpin, 0).Value != Today && Betting.config.spinPrizes.Count > 0;

    [Callable]
    public void Spin()
    {
        if (!IsReady)
            return;

        var prizes = Betting.config.spinPrizes;
        int field = Chance.Game.Range(0, prizes.Count);
        VanityItem? item = null;
        int coins = prizes[field];
        BettingData.Change(() =>
        {
            BettingData.Property(LastSpin, 0).Value = Today;
            if (coins == 0 && (item = LockedItem()) is { } won)
                VanityItemsManager.UnlockVanityItem(won.groupId, won.id);
            else if (coins == 0)
                coins = prizes.Max(); // he has everything that one can wear

            BettingCoinsManager.AddCoins(coins);
        });
        ShowSpin(field, coins, item);
    }

    /// <param name="field">Of <see cref="BettingConfig.spinPrizes"/>.</param>
    /// <param name="item">Null: coins.</param>
    protected virtual void ShowSpin(int field, int coins, VanityItem? item) { }

    private static VanityItem? LockedItem()
    {
        VanityItem[] locked =
        [
            .. Betting.config.additionalVanityItemsGroups.Prepend(Betting.config.avatarsGroup).SelectMany(group => group.items).Where(item => !item.isAvailable),
        ];
        return locked.Length == 0 ? null : locked[Chance.Game.Range(0, locked.Length)];
    }
}
