namespace VirovovIror.Traffic;

/// <summary>Where somebody turns at a junction.</summary>
public enum Direction
{
    Left = 0,
    Right = 1,
    Straight = 2,
    None = 3,

    /// <summary>Round, onto the lane beside his own. Only players do that.</summary>
    Back = 4,
}
