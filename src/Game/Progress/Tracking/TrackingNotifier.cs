namespace VirovovIror;

/// <summary>Reports, each time its object goes, whether the player has pressed something on it.</summary>
public class TrackingNotifier : Behaviour
{
    private const string eventName = "MPLeaderboard", paramName = "CLICKED";

    private bool wasStarted;
    private bool wasClicked;

    /// <summary>The player has not seen it yet.</summary>
    public void Init() => wasClicked = false;

    /// <summary>For the controls on it.</summary>
    [Callable]
    public void Clicked() => wasClicked = true;

    protected override void Started() => wasStarted = true;

    protected override void Switched(bool on)
    {
        if (on)
            Init();
        else if (wasStarted)
            Core.Plugins?.Tracking.LogEvent(eventName, new Dictionary<string, string> { [paramName] = wasClicked.ToString() });
    }
}
