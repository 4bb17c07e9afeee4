using VirovovIror.Statistics;

namespace VirovovIror.Achievements;

/// <summary>Whether the statistics fulfil it; on the way it may report how far the player is.</summary>
public delegate bool CompletionCheckDelegate(Achievement achievement, StatisticsData statistics);

/// <summary>One achievement with what it takes. The checks are those of <see cref="AchievementManager"/>.</summary>
public class Achievement(AchievementName name, object? completionConditionParameter = null, CompletionCheckDelegate? completionChecker = null)
{
    private const string achievementPrefix = "achievement_";

    public readonly AchievementName name = name;

    /// <summary>A comparer has found it fulfilled; from then on it reports nothing.</summary>
    public bool wasAchieved;

    /// <summary>A number, a flag, or a pair of numbers: what the check compares with.</summary>
    public readonly object? completionConditionParameter = completionConditionParameter;

    public readonly CompletionCheckDelegate? completionChecker = completionChecker;

    public string GetAchievementID() => achievementPrefix + name;

    public bool WasAchievementCompleted(StatisticsData statistics) => completionChecker?.Invoke(this, statistics) == true;
}
