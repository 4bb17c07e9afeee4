namespace OBRIN;

/// <summary>Everything that can be said about a battle; each call reads what it needs.</summary>
public sealed class BattleQuestion
{
    /// <summary>The room. Null: a battle to which one of the opponents has challenged the player.</summary>
    public string? id { get; set; }

    public string? category { get; set; }

    /// <summary>
    /// The player makes it up for each duel before he takes part. So a question that comes twice does nothing twice, and after any
    /// break he can ask for this one duel.
    /// </summary>
    public string? entry { get; set; }

    /// <summary>Id of the one who is challenged, or has challenged.</summary>
    public string[]? opponents { get; set; }

    public float? score { get; set; }

    /// <summary>The drive behind the score, see <see cref="Kerbline.Contracts.Run"/>.</summary>
    public byte[]? run { get; set; }

    /// <summary>He gives up: the other one wins. With a room and no entry: he goes before he has begun, and both keep their stakes.</summary>
    public bool isOver { get; set; }
}
