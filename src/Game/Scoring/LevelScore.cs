namespace VirovovIror.Scoring;

/// <summary>The faster the better: three stars within the target time, two within twice that time.</summary>
public class LevelScore : RunScore
{
    private const float shortestTime = 0.05f;

    public override int CalculateTimeScore()
    {
        float time = Time > shortestTime ? Time : 2 * shortestTime;
        return (int)MathF.Round((Level?.BestTime ?? 0) / time * TimeScoreMax);
    }

    public override int CalculateStarsCount() => CalculateTimeScore() switch
    {
        >= TimeScoreMax => 3,
        >= TimeScoreMax / 2 => 2,
        _ => 1
    };

    public override float CalculateStarsLimit() => CalculateTimeScore() switch
    {
        >= TimeScoreMax and var score => (score - TimeScoreMax) / (float)TimeScoreMax,
        >= TimeScoreMax / 2 and var score => (score - TimeScoreMax / 2) / (TimeScoreMax / 2f),
        _ => 1
    };
}
