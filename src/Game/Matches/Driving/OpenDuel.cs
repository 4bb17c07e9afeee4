namespace OBRIN;

/// <summary>A duel whose stake was taken and whose pot was not paid.</summary>
public class OpenDuel
{
    public static readonly Owed<OpenDuel> Owed = new("BETTING_OPEN_DUELS");

    /// <summary>Tells duels apart, see <see cref="BattleQuestion.entry"/>.</summary>
    public string entry { get; set; } = "";

    /// <summary>The player's id where it is driven. A service that has lost its data knows him by another one.</summary>
    public string playerId { get; set; } = "";

    /// <summary>Its address; empty: the game's own one. Null in duels that an older game has kept.</summary>
    public string? service { get; set; }

    /// <summary>Empty until the service has named it.</summary>
    public string roomId { get; set; } = "";

    public string levelId { get; set; } = "";

    public int stake { get; set; }

    /// <summary>What the player has put in himself.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int Paid => isFree ? 0 : stake;

    /// <summary>A clip has paid the player's part: only the pot of a won duel is his.</summary>
    public bool isFree { get; set; }

    /// <summary>Share of the pot that nobody gets.</summary>
    public float tax { get; set; }

    /// <summary>The other one may drive days later: nobody waits for him.</summary>
    public bool isChallenge { get; set; }

    /// <summary>What the player has reached, until the service has heard it.</summary>
    public float? score { get; set; }

    public byte[]? run { get; set; }

    /// <summary>It never took place: his coins come back, or the clip pays the next one.</summary>
    public void GiveBack()
    {
        BettingCoinsManager.AddCoins(Paid);
        if (isFree)
            BettingManager.paidStake = levelId;
    }

    public int CoinsFor(EloWinner winner) => winner switch
    {
        EloWinner.Player => (int)((1 - tax) * stake * 2),
        EloWinner.Draw => Paid,
        _ => (int)((1 - tax) * Paid * BettingBoosts.betSafetyBoost),
    };

    /// <summary>All of it for a win, half for any other duel that the player has driven to its end.</summary>
    public float ExperienceFor(EloWinner? winner)
    {
        if (run == null || Betting.config.stakeLevels.Find(level => level.levelId == levelId) is not { } level)
            return 0;

        float whole = level.isNoStakeLevel ? Betting.config.noStakeLevelExperienceGain : level.baseExperienceGain;
        return winner == EloWinner.Player ? whole : whole / 2;
    }

    /// <summary>Saved values may be read anew at any time, as from the cloud.</summary>
    public override bool Equals(object? other) => other is OpenDuel { entry: var known } && known == entry;

    public override int GetHashCode() => entry.GetHashCode(StringComparison.Ordinal);
}
