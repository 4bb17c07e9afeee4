using System.Globalization;
using VirovovIror.Gameplay;
using VirovovIror.Statistics;

namespace VirovovIror.Achievements;

/// <content>
/// What an achievement may ask for. Comparers are fulfilled once and report that; checks of progress report a share each time they run.
/// </content>
public partial class AchievementManager
{
    public static bool ValueEqualComparer<T>(Achievement achievement, T value) where T : IComparable<T> =>
        Fulfil(achievement, achievement.completionConditionParameter is T wanted && value.CompareTo(wanted) == 0);

    public static bool ValueGreaterComparer<T>(Achievement achievement, T value) where T : IComparable<T> =>
        Fulfil(achievement, achievement.completionConditionParameter is T least && value.CompareTo(least) >= 0);

    public static bool ValueLesserComparer<T>(Achievement achievement, T value) where T : IComparable<T> =>
        Fulfil(achievement, achievement.completionConditionParameter is T most && value.CompareTo(most) <= 0);

    /// <summary>The parameter is a pair, and both of its ends count.</summary>
    public static bool ValueInRangeComparer<T>(Achievement achievement, T value) where T : IComparable<T> =>
        Fulfil(achievement, achievement.completionConditionParameter is (T least, T most) && value.CompareTo(least) >= 0
            && value.CompareTo(most) <= 0);

    // Progress

    public static bool CompletedLevelsCheck(Achievement achievement, StatisticsData statistics) =>
        IsExactly(achievement, statistics.GameStatTotal.levelsMin1Stars);

    public static bool ThreeStarLevelsCountCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.levels3Stars);

    public static bool GoldenLevelsCountCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.levelsGolden);

    public static bool StarCountCheck(Achievement achievement, StatisticsData statistics) =>
        IsExactly(achievement, statistics.GameStatTotal.starCount);

    public static bool ModeTotalScoreCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.totalModeScore);

    public static bool Runs3StarsCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.runs3Stars);

    public static bool Runs2StarsCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.runs2Stars);

    public static bool HitsCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.GameStatTotal.Collisions);

    public static bool ReverseDriveCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.currentCarStats.DistanceReverse);

    public static bool ForwardsDriveCheck(Achievement achievement, StatisticsData statistics)
    {
        float way = statistics.currentCarStats.Distance;
        Log.InfoFormat("{0}:{1}", way, ShareOf(achievement, way));
        return Advance(achievement, way);
    }

    public static bool CleanDriveCheck(Achievement achievement, StatisticsData statistics) =>
        Advance(achievement, statistics.currentCarStats.DistanceClean);

    /// <summary>The parameter is a pair: points, and in how many missions of the pack they are needed.</summary>
    public static bool LevelsScoreCheck(Achievement achievement, StatisticsData statistics)
    {
        if (achievement.completionConditionParameter is not (int points, int count))
            return false;

        int reached = GameManager.Instance?.CurrentModeScoreData.Where(level => level.ScoreBest >= points).Take(count).Count() ?? 0;
        RegisterAchievement(achievement, Share(reached, count) * 100);
        return reached == count;
    }

    // The last run

    public static bool LastLevelStarCountCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.GetLastScore() is { } last && ValueGreaterComparer(achievement, last.StarCount);

    public static bool LevelScoreCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.GetLastScore() is { } last && ValueGreaterComparer(achievement, last.Score);

    public static bool LevelFailCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.GetLastScore() is { } last && ValueEqualComparer(achievement, last.Score);

    /// <summary>Without points it does not count.</summary>
    public static bool LastScoreRangeCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.GetLastScore() is { Score: not 0 } last && ValueInRangeComparer(achievement, last.Score);

    public static bool ImprovemenetCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.GetLastScore() is { } last && ValueEqualComparer(achievement, last is { WasHighscore: true, PlayedFirstTime: false });

    /// <summary>The run before was in the same mission with the same vehicle.</summary>
    public static bool ImprovemenetImmediateCheck(Achievement achievement, StatisticsData statistics) =>
        statistics.LevelHistory is [.., var before, var last]
        && (before.LevelName, before.GameDifficulty, before.Vehicle) == (last.LevelName, last.GameDifficulty, last.Vehicle)
        && ImprovemenetCheck(achievement, statistics);

    public static bool FailCountCheck(Achievement achievement, StatisticsData statistics) =>
        ValueGreaterComparer(achievement, statistics.currentLevelStats.FailsCount);

    public static bool ConsecutiveHitsCheck(Achievement achievement, StatisticsData statistics) =>
        ValueGreaterComparer(achievement, statistics.maxConsecutiveHits);

    private static bool Fulfil(Achievement achievement, bool isFulfilled)
    {
        if (achievement.wasAchieved || !isFulfilled)
            return false;

        achievement.wasAchieved = true;
        RegisterAchievement(achievement);
        return true;
    }

    /// <summary>Never complete by itself: the services know when 100 per cent are reached.</summary>
    private static bool Advance(Achievement achievement, float value)
    {
        RegisterAchievement(achievement, ShareOf(achievement, value) * 100);
        return false;
    }

    private static bool IsExactly(Achievement achievement, int value)
    {
        Advance(achievement, value);
        return achievement.completionConditionParameter is int wanted && value == wanted;
    }

    private static float ShareOf(Achievement achievement, float value) =>
        Share(value, Convert.ToSingle(achievement.completionConditionParameter, CultureInfo.InvariantCulture));

    private static float Share(float value, float whole) => whole <= 0 ? 1 : Math.Clamp(value / whole, 0, 1);
}
