namespace OBRIN;

/// <summary>
/// The player's level as duels and rankings use it. There is one rank in the game, so the game's own one is asked, see
/// <see cref="ILevels"/>.
/// </summary>
public static class LevellingManager
{
    /// <summary>Set by the game; without it everybody is a beginner.</summary>
    public static ILevels? Levels { get => levels.Value; set => levels.Value = value; }

    /// <summary>From 0.</summary>
    public static int level => Levels?.Level ?? 0;

    /// <summary>0 to 1, to the next level.</summary>
    public static float currentLevelProgress =>
        nextLevelExperienceRequired > 0 ? (float)currentLevelExperienceAcquired / nextLevelExperienceRequired : 0;

    public static int currentLevelExperienceAcquired => Levels?.Acquired ?? 0;

    public static int nextLevelExperienceRequired => Levels?.Required ?? 0;

    /// <summary>Back to level 0, without experience.</summary>
    public static void ResetExperience() => Levels?.Reset();

    private static readonly PerRun<ILevels?> levels = new();
}

/// <summary>Ranks of the game.</summary>
public interface ILevels
{
    /// <summary>From 0.</summary>
    int Level { get; }

    /// <summary>Experience since the last level.</summary>
    int Acquired { get; }

    /// <summary>Experience from the last level to the next one; 0: there is none.</summary>
    int Required { get; }

    /// <summary>The player begins anew.</summary>
    void Reset();
}
