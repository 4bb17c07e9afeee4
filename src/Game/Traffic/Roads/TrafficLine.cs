namespace VirovovIror.Traffic;

/// <summary>Side of the road; lanes of one road with the same value lie side by side.</summary>
public enum TrafficLine
{
    Left = 0,
    Right = 1,
}
