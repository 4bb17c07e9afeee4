namespace VirovovIror.Scoring;

/// <summary>
/// For a clock that counts down: two stars last until half way between target time and limit. Bought time does not count.
/// </summary>
public class ReverseTimeScore : RunScore
{
    public override int CalculateTimeScore() => Time > 0 ? (int)MathF.Round(Target * TimeScoreMax / Time) : 0;

    public override int CalculateStarsCount() => Time <= Target ? 3 : Time <= Middle ? 2 : 1;

    public override float CalculateStarsLimit()
    {
        if (Time <= Target)
            return Target > 0 ? (Target - Time) / Target : 0;

        return Time <= Middle ? (Middle - Time) / Middle : 1;
    }

    private static float Target => Level?.BestTimeDefault ?? 0;

    private static float Middle => Target + 0.5f * ((Level?.TimeLimitDefault ?? 0) - Target);
}
