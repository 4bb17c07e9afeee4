using Velmorin.Items;

namespace VirovovIror.Scoring;

/// <summary>Results are saved for each vehicle, but all vehicles share those of a level: the ones that were saved first.</summary>
public static class ScoreRules
{
    /// <summary>One per level, in order.</summary>
    public static List<LevelScoreData> ExtractScores(ScoresData loadedScores) =>
        [.. loadedScores.ModeScores.Select(entry => entry.Values.FirstOrDefault() ?? new LevelScoreData())];

    /// <param name="vehicleType">Gets the results of levels that had none.</param>
    public static void ApplyScores(string vehicleType, List<LevelScoreData> savedScores, ScoresData scores)
    {
        foreach (var (entry, score) in scores.ModeScores.Zip(savedScores))
            entry[entry.Keys.FirstOrDefault() ?? vehicleType] = score;
    }

    /// <summary>A level that opens is open for all of them.</summary>
    public static List<string> GetVehiclesForLevelUnlock() => ItemsGroup<VehicleInfo>.GetAllIDs();
}
