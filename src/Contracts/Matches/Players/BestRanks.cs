namespace OBRIN;

/// <summary>Best places at the end of a week. Kept as custom data of the player, so that others see his medals.</summary>
public sealed class BestRanks
{
    /// <summary>1 to 3; -1: none. Other places change nothing.</summary>
    public int world { get; set => field = value is >= 1 and <= 3 ? value : field; } = -1;

    /// <summary>The same.</summary>
    public int country { get; set => field = value is >= 1 and <= 3 ? value : field; } = -1;
}
