using ExponeaImplementation;

namespace VirovovIror.Multiplayer;

/// <summary>Reports each trophy event that the player takes part in as a level: one beginning, one end.</summary>
public static class MultiplayerExponeaTracking
{
    public static bool TrackingStarted { get => started.Value; private set => started.Value = value; }

    /// <summary>One that is still open was left.</summary>
    public static void StartTracking()
    {
        CancelTracking();
        ExponeaInGameTracker.Instance?.TrackStartLevelEvent("mp_event_started");
        TrackingStarted = true;
    }

    /// <param name="place">From 1.</param>
    /// <param name="xp">Experience for the place.</param>
    /// <param name="money">Coins.</param>
    /// <param name="result">"win" or "loss".</param>
    public static void EndTracking(int place, int xp, int money, string result)
    {
        if (!TrackingStarted)
            return;

        ExponeaInGameTracker.Instance?.TrackEndLevelEvent(place, xp, money, result);
        TrackingStarted = false;
    }

    public static void CancelTracking() => EndTracking(-1, 0, 0, "quit");

    private static readonly PerRun<bool> started = new();
}
