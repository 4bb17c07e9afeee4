namespace VirovovIror.Statistics;

/// <summary>How one run ended, won or lost.</summary>
public class LevelHistoryData
{
    public bool PlayedFirstTime;
    public bool WasHighscore;
    public int StarCount;
    public int Score;
    public string? LevelName;
    public string? GameDifficulty;
    public string? Vehicle;
}
