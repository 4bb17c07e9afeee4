namespace VirovovIror.Multiplayer;

public enum InterpolationType
{
    /// <summary>Shown a moment late, along a curve through all that was heard.</summary>
    BestPrecision = 0,

    /// <summary>Follows the newest state as it comes.</summary>
    MinimalLatency = 1,
}
