namespace VirovovIror.Traffic;

/// <summary>What a driver sees of his traffic light.</summary>
public enum LightState
{
    Red = 0,
    Green = 1,
    Yellow = 2,
    YellowAndRed = 3,
}
