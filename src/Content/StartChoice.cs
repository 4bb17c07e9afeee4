namespace Kerbline.Content;

/// <summary>What was asked for at the program's start. Nothing: the game begins as usual.</summary>
public sealed record StartChoice
{
    /// <summary>Opens this scene alone, without menus.</summary>
    public string? Scene { get; init; }

    /// <summary>"pack/mission": goes straight into this level.</summary>
    public string? Mission { get; init; }

    /// <summary>Two letters; null: the player's own.</summary>
    public string? Language { get; init; }
}
