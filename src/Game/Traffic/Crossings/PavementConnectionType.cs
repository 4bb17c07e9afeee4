namespace VirovovIror.Traffic;

/// <summary>How the pavements round a crossing are joined.</summary>
public enum PavementConnectionType
{
    None = 0,
    Simple = 1,

    /// <summary>A crosswalk on each side; people wait for their light.</summary>
    FourSide = 2,
}
