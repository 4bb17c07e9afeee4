namespace VirovovIror.Statistics;

/// <summary>The player's attempt at one mission, over all of its restarts.</summary>
internal sealed class CurrentLevelData
{
    public required string levelName { get; init; }

    public required string gameMode { get; init; }

    /// <summary>Also when he had won it before.</summary>
    public bool wasFinished;
    public int restartCounter;
    public int rewindCounter;
}
