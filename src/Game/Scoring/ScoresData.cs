namespace VirovovIror.Scoring;

/// <summary>
/// Saved results of a pack at one difficulty, one entry for each level. An entry holds results by vehicle id, but the first of
/// them counts for all vehicles. Names are part of the format.
/// </summary>
public class ScoresData
{
    public List<Dictionary<string, LevelScoreData>> ModeScores { get; set; } = [];
}
