using VirovovIror.GameConfiguration;

namespace VirovovIror.Scoring;

/// <summary>Which score belongs to which way of scoring.</summary>
public static class Scores
{
    /// <summary>A fresh one for one run.</summary>
    public static IScore Make(ScoringMode mode) => mode switch
    {
        ScoringMode.Comfort => new ComfortScore(),
        ScoringMode.Drift => new DriftLevelScore(),
        ScoringMode.ReversedTime => new ReverseTimeScore(),
        _ => new LevelScore()
    };
}
