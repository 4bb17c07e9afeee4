namespace VirovovIror.Traffic;

/// <summary>What the signals were worth for the way that was driven.</summary>
public enum SignalVerdict
{
    /// <summary>None was needed, or hazard lights were on.</summary>
    None = -1,
    Good = 0,
    Missing = 1,
    Wrong = 2,
}
