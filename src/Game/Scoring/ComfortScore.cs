using VirovovIror.Gameplay;

namespace VirovovIror.Scoring;

/// <summary>Points for good driving; they count in a lost run, too. The clock is only noted.</summary>
public class ComfortScore : RunScore
{
    public override int CalculateTimeScore() => (int)(ComfortPoints.Instance?.currentPoints ?? 0);

    public override int CalculateStarsCount()
    {
        if (ComfortPoints.Instance is not { } points)
            return 1;

        return points.currentPoints >= points.goldPoints ? 3 : points.currentPoints >= 0 ? 2 : 1;
    }

    public override float CalculateStarsLimit() => 1;

    protected override bool CountsWhenLost => true;

    private protected override float TimeOf(GameManager level) => level.ElapsedTime;
}
