namespace VirovovIror.Scoring;

/// <summary>The points of all drifts; lines for stars as for <see cref="LevelScore"/>.</summary>
public class DriftLevelScore : LevelScore
{
    public override int CalculateTimeScore() => PointsManager.Instance?.GetTotalPoints() ?? 0;
}
