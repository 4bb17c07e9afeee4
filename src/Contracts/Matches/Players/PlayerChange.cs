namespace OBRIN;

/// <summary>What the player changes about himself; what is null stays.</summary>
public sealed class PlayerChange
{
    public const int LongestName = 20;

    /// <summary>1 to <see cref="LongestName"/> letters.</summary>
    public string? name { get; set; }

    public string? country { get; set; }

    /// <summary>Counted from 0.</summary>
    public int? level { get; set; }

    public UserData? userData { get; set; }
}

/// <summary>What he does now. Without a word for two minutes he counts as offline.</summary>
public sealed class StatusChange
{
    public UserStatus status { get; set; }

    /// <summary>Where he waits or plays.</summary>
    public string? category { get; set; }
}

/// <summary>Asks for a player; without an id for oneself.</summary>
public sealed class PlayerQuestion
{
    public string? id { get; set; }
}
