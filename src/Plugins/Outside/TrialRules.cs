namespace Kerbline.Plugins.Outside;

/// <summary>
/// How the stand-ins for outside services behave. A test, the developer panel or a tool writes <see cref="Current"/>; the next request
/// follows it.
/// </summary>
public sealed record TrialRules
{
    public static TrialRules Current { get => current.Value; set => current.Value = value; }

    /// <summary>Seconds until anything outside answers.</summary>
    public float Delay { get; init; } = 0.5f;

    /// <summary>Null: the player decides on the screen.</summary>
    public TrialEnd? End { get; init; }

    /// <summary>How often it tells each answer. A good program tells it once; not all are good.</summary>
    public int Times { get; init; } = 1;

    /// <summary>For what needs nobody on the screen: whether it went well. Never inside the call; without a trial there is nobody to do it.</summary>
    public static void Ask(Action<bool> answer)
    {
        bool isTrial = PM.OutsideChoice.Current.IsTrial;
        var (end, delay) = (Current.End, Current.Delay);
        if (!isTrial || end != TrialEnd.Silent)
            Core.BehaviourHost.InvokeAfterRealtime(() => answer(isTrial && end is not (TrialEnd.Cancelled or TrialEnd.Failed)), isTrial ? delay : 0);
    }

    private static readonly PerRun<TrialRules> current = new(() => new TrialRules());
}

/// <summary>How a request ends that covers the game.</summary>
public enum TrialEnd
{
    Done,
    Cancelled,
    Failed,

    /// <summary>It never answers.</summary>
    Silent,

    /// <summary>Done, but the answer takes its time.</summary>
    Late,
}
