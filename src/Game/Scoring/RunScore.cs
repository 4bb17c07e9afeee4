using VirovovIror.Gameplay;

namespace VirovovIror.Scoring;

/// <summary>What all kinds of scores have in common.</summary>
public abstract class RunScore : IScore
{
    /// <summary>Best score of a run that takes exactly the target time.</summary>
    public const int TimeScoreMax = 5000;

    public int finalScore { get; set; }

    public int prevScore { get; set; }

    public bool isHighscore { get; set; }

    public bool isFirst { get; set; }

    public bool AllStars => StarCount == 3;

    public int StarCount { get; private set; }

    public float ScoredTime { get; private set; }

    public void CalculatePoints()
    {
        if (Level is not { } level)
            return;

        ScoredTime = TimeOf(level);
        bool counts = CountsWhenLost || level.GameResult == GameResult.Finished;
        (finalScore, StarCount) = counts ? (CalculateTimeScore(), CalculateStarsCount()) : (0, 0);
    }

    public abstract float CalculateStarsLimit();

    public abstract int CalculateStarsCount();

    public abstract int CalculateTimeScore();

    protected static GameManager? Level => GameManager.Instance;

    /// <summary>Seconds, penalties included.</summary>
    protected static float Time => Level is { } level ? level.ElapsedTime + level.PenaltyTime : 0;

    protected virtual bool CountsWhenLost => false;

    private protected virtual float TimeOf(GameManager level) => Time;
}
