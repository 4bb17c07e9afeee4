namespace VirovovIror.Traffic;

/// <summary>
/// Sides of a crossing in turning order: leaving one further is a right turn, two straight on, three a left turn.
/// </summary>
public enum CrossroadSide
{
    Bottom = 0,
    Right = 1,
    Top = 2,
    Left = 3,
}
