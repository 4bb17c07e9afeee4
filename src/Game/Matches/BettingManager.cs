using Velmorin.Audio;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>What is chosen and known about the present duel.</summary>
public static class BettingManager
{
    /// <summary>Only practice partners, whatever the stake says.</summary>
    public static bool forceBot { get => state.Value.ForceBot; set => state.Value.ForceBot = value; }

    /// <summary>Part of the category in which opponents are looked for; null: there is only one way to play.</summary>
    public static string? gameMode { get => state.Value.GameMode; set => state.Value.GameMode = value; }

    /// <summary>Null: anybody.</summary>
    public static Friend? friendToChallenge { get => state.Value.Friend; set => state.Value.Friend = value; }

    public static StakeLevel? currentLevel { get => state.Value.Level; set => state.Value.Level = value; }

    /// <summary>Saved: a clip has paid the next duel for the stake with this id, and nobody has to watch twice. Null: none.</summary>
    public static string? paidStake
    {
        get => BettingData.Property("paidStake", "").Value is { Length: > 0 } stake ? stake : null;
        set => BettingData.Property("paidStake", "").Value = value ?? "";
    }

    public static PlayerData? opponentData { get => state.Value.Opponent; set => state.Value.Opponent = value; }

    public static string? opponentSettings
    {
        get => state.Value.Settings;
        set
        {
            state.Value.Settings = value;
            EachHandler.Call(settingsChanged.Value, value);
        }
    }

    public static event Action<string?>? OpponentSettingsChanged
    {
        add => settingsChanged.Value += value;
        remove => settingsChanged.Value -= value;
    }

    /// <summary>Saved. Empty: none; see <see cref="StakeLevel.prestigeStakes"/>.</summary>
    public static string currentPrestige
    {
        get => BettingData.Property("currentPrestige", "").Value;
        set => BettingData.Property("currentPrestige", "").Value = value;
    }

    /// <summary>The player has the coins for it, or needs none.</summary>
    public static bool CanPay(StakeLevel level) =>
        level.isNoStakeLevel || paidStake == level.levelId || Core.Store.GetCurrencyCount(Betting.config.bettingCurrency) >= level.currentStakeAmount;

    /// <summary>Buttons of the game's own kit sound by themselves: only for those that do not.</summary>
    public static void ButtonSound() => Core.Audio.PredefinedSounds.ButtonClick.Play();

    private sealed class State
    {
        public bool ForceBot;
        public string? GameMode, Settings;
        public Friend? Friend;
        public StakeLevel? Level;
        public PlayerData? Opponent;
    }

    private static readonly PerRun<State> state = new(() => new());
    private static readonly PerRun<Action<string?>?> settingsChanged = new();
}

/// <summary>What softens a lost duel; 0: nothing does.</summary>
public static class BettingBoosts
{
    public static float betSafetyBoost { get => own.Value; set => own.Value = value; }

    public static float opponentBetSafetyBoost { get => other.Value; set => other.Value = value; }

    private static readonly PerRun<float> own = new();
    private static readonly PerRun<float> other = new();
}

public static class BettingCoinsManager
{
    public static void AddCoins(int amount) => Add(Betting.config.bettingCurrency, amount);

    public static void AddSecondaryCoins(int amount) => Add(Betting.config.bettingSecondaryCurrency, amount);

    private static void Add(string currency, int amount)
    {
        if (amount > 0 && currency != "")
            Core.Store.AddCurrency(currency, amount);
    }
}

public static class BettingStatistics
{
    /// <summary>The player's own. Change it, then <see cref="Client.UpdateUserDataRequest"/>.</summary>
    public static Stats stats => PlayerProfile.UserData.stats ??= new Stats();

    /// <summary>Null when they are of another kind.</summary>
    public static T? GetStats<T>() where T : Stats => stats as T;

    /// <param name="coins">Won, or below 0 lost.</param>
    internal static void Count(EloWinner? winner, int coins)
    {
        switch (winner)
        {
            case EloWinner.Player:
                stats.wins++;
                stats.bestConsecutiveWins = Math.Max(stats.bestConsecutiveWins, ++stats.consecutiveWins);
                stats.totalWinnings += Math.Max(coins, 0);
                break;
            case EloWinner.Opponent:
                stats.loses++;
                stats.consecutiveWins = 0;
                break;
            default:
                stats.draws++;
                break;
        }
    }
}
