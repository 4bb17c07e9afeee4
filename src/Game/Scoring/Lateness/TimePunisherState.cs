namespace VirovovIror.Scoring;

public enum TimePunisherState
{
    /// <summary>The engine does not run yet.</summary>
    Idle = 0,

    /// <summary>In time.</summary>
    Timer = 1,

    /// <summary>Late.</summary>
    Punishing = 2,
}
