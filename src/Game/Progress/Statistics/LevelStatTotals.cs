namespace VirovovIror.Statistics;

/// <summary>All runs of one level at one difficulty with one vehicle.</summary>
public class LevelStatTotals
{
    public string? LevelName;
    public string? GameDifficulty;
    public string? VehicleType;
    public int FailsCount;
    public int StarCount0Runs;
    public int StarCount1Runs;
    public int StarCount2Runs;
    public int StarCount3Runs;

    /// <summary>Counts a run that was won.</summary>
    internal void Add(int stars)
    {
        switch (stars)
        {
            case 0:
                StarCount0Runs++;
                break;
            case 1:
                StarCount1Runs++;
                break;
            case 2:
                StarCount2Runs++;
                break;
            case 3:
                StarCount3Runs++;
                break;
        }
    }
}
