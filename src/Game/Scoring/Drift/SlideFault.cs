namespace VirovovIror.Scoring;

/// <summary>Why a slide does not count.</summary>
public enum SlideFault
{
    /// <summary>The driven wheels only roll, or the handbrake holds them.</summary>
    NoThrottle,
    TooSlow,
    Bump
}
