namespace VirovovIror.Traffic;

/// <summary>The way from one point to the next.</summary>
public enum TransitionType
{
    Line = 0,
    CurveBezier2 = 1,
    CurveBezier3 = 2,
}
