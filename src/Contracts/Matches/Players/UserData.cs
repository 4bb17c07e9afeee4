namespace OBRIN;

/// <summary>What a player has chosen and reached, as others see it.</summary>
public sealed class UserData
{
    /// <summary>Of the configured avatars. Below 0: he has chosen none and gets one by his id.</summary>
    public int avatarId { get; set; } = -1;

    public Stats? stats { get; set; }

    /// <summary>Records of the game's own, as JSON by class name. At most 4 of 1000 letters.</summary>
    public Dictionary<string, string>? customData { get; set; }

    /// <summary>Null when he has none.</summary>
    public Stats? GetStats() => stats;
}

/// <summary>How somebody's duels went.</summary>
public class Stats
{
    public int wins { get; set; }

    public int loses { get; set; }

    public int draws { get; set; }

    public int consecutiveWins { get; set; }

    public int bestConsecutiveWins { get; set; }

    /// <summary>Coins won in all duels.</summary>
    public long totalWinnings { get; set; }
}
