namespace VirovovIror.Scoring;

/// <summary>Both ends belong to it.</summary>
public sealed class IntConstrains
{
    public int min, max;

    public bool IsConstrained(int value) => min <= value && value <= max;
}
