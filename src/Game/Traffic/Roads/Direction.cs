namespace VirovovIror.Traffic;

/// <summary>Where somebody turns at a junction.</summary>
public enum Direction
{
    Left = 0,
    Right = 1,
    Straight = 2,
    None = 3,
}
