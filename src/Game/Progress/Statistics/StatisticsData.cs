namespace VirovovIror.Statistics;

/// <summary>How the player plays, as it is saved. Names and order are part of the format.</summary>
public class StatisticsData
{
    public const int maxHistoryCount = 50;

    public int maxConsecutiveHits;
    public int lastConsecutiveHits;

    /// <summary>Those of the last run; they lie in the lists below, too.</summary>
    public LevelStatTotals currentLevelStats = new();
    public VehicleStats currentCarStats = new();

    public List<VehicleStats> VehicleStats = [];
    public GameStatTotals GameStatTotal = new();
    public List<LevelStatTotals> LevelsStats = [];

    /// <summary>The last runs, the oldest first.</summary>
    public List<LevelHistoryData> LevelHistory = [];

    public void AddScoreToHistory(LevelHistoryData entry)
    {
        LevelHistory.Add(entry);
        LevelHistory.RemoveRange(0, Math.Max(0, LevelHistory.Count - maxHistoryCount));
    }

    public LevelHistoryData? GetLastScore() => LevelHistory.LastOrDefault();

    /// <summary>The last run with that vehicle before the present one, whatever that was driven with.</summary>
    public LevelHistoryData? GetSecondLastScore(string vehicleType) =>
        LevelHistory.SkipLast(1).LastOrDefault(run => run.Vehicle == vehicleType);
}
