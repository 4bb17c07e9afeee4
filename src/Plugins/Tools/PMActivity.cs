namespace PM;

/// <summary>One thing that somebody in the outside layer does right now.</summary>
public class PMActivity(PMActivityType activityType)
{
    public PMActivityType ActivityType => activityType;

    /// <summary>No other one of this run has it.</summary>
    public int ActivityId { get; } = ++idEmitter.Value;

    public override string ToString() => activityType.ToString();

    private static readonly PerRun<int> idEmitter = new();
}
