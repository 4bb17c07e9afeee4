namespace VirovovIror.Statistics;

/// <summary>The whole game in figures. But for the collisions they are those of the present vehicle at the usual difficulty.</summary>
public class GameStatTotals
{
    public int runs3Stars;
    public int runs2Stars;
    public int levels3Stars;
    public int levelsMin1Stars;
    public int levelsGolden;
    public int totalModeScore;
    public int starCount;

    /// <summary>In the last run.</summary>
    public int Collisions { get; set; }

    public int GamesFinished { get; set; }
}
