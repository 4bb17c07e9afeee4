namespace Kerbline.Content;

/// <summary>What was asked for at the program's start. Nothing: the game begins as usual.</summary>
public sealed record StartChoice
{
    /// <summary>Opens this scene alone, without menus.</summary>
    public string? Scene { get; init; }

    /// <summary>"pack/mission": goes straight into this level.</summary>
    public string? Mission { get; init; }

    /// <summary>Goes straight into the match of this week.</summary>
    public bool Match { get; init; }

    /// <summary>
    /// So many players must be in the room before the match begins; they meet at the service. 0: this one drives alone, without any.
    /// </summary>
    public int Company { get; init; }

    /// <summary>For developers: this player's shadow takes part in it.</summary>
    public bool Shadow { get; init; }

    /// <summary>Two letters; null: the player's own.</summary>
    public string? Language { get; init; }

    /// <summary>Everything outside the game is simulated.</summary>
    public bool IsTrial { get; init; }

    /// <summary>For developers: nothing outside the game exists.</summary>
    public bool IsBare { get; init; }

    /// <summary>Empty: the usual one.</summary>
    public string Edition { get; init; } = "";
}
