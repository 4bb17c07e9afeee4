namespace PM;

public enum FingerState
{
    Disabled = -1,
    Idle = 0,
    FingerDown = 1,
    Ended = 2,
    FingerMove = 3,

    /// <summary>It has left a widget that wants touches only inside.</summary>
    Canceled = 4,
}
