namespace VirovovIror.Radio;

public enum RadioState
{
    /// <summary>Not set up, or dropped after an error.</summary>
    Uninitialized = 0,

    /// <summary>Ready and silent.</summary>
    Initialized = 1,
    Playing = 2,

    /// <summary>Something else needs the ears for a while.</summary>
    Paused = 3,

    /// <summary>Waits for a song.</summary>
    Loading = 4,
}
