namespace OBRIN;

/// <summary>Everything that can be said about a battle; each call reads what it needs.</summary>
public sealed class BattleQuestion
{
    /// <summary>Null: a battle that waits for somebody.</summary>
    public string? id { get; set; }

    public string? category { get; set; }

    /// <summary>
    /// The player makes it up for each duel before he takes part. So a question that comes twice does nothing twice, and after any
    /// break he can ask for this one duel.
    /// </summary>
    public string? entry { get; set; }

    /// <summary>Ids of those who are challenged.</summary>
    public string[]? opponents { get; set; }

    public float? score { get; set; }

    /// <summary>The drive behind the score, see <see cref="Kerbline.Contracts.Run"/>.</summary>
    public byte[]? run { get; set; }

    /// <summary>He gives up: the other one wins.</summary>
    public bool isOver { get; set; }
}
