using Kerbline.Engine.Physics;
using Velmorin.Hosting;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace FrozenLakeCustoms;

/// <summary>A zone in which drifts count more.</summary>
public class DriftBoostTrigger : LevelElement
{
    private readonly Visitors visitors;

    public DriftBoostTrigger() => visitors = new Visitors(this);

    /// <summary>At least 1.</summary>
    public float additionalMultiplierValue { get; set => field = MathF.Max(1, value); } = 1;

    public static event Action? DriftBoostZoneEntered { add => entered.Value += value; remove => entered.Value -= value; }

    public static event Action? DriftBoostZoneLeft { add => left.Value += value; remove => left.Value -= value; }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        visitors.Clear();
    }

    protected override void Created()
    {
        base.Created();
        visitors.FirstCame += () => Boost(additionalMultiplierValue, entered.Value);
        visitors.LastLeft += () => Boost(1, left.Value);
    }

    protected override void VolumeEntered(Collider own, Collider other) => visitors.Enter(other);

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["additionalMultiplierValue"] = additionalMultiplierValue;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        additionalMultiplierValue = elementParameters.Require<float>("additionalMultiplierValue");
    }

    private static void Boost(float multiplier, Action? tell)
    {
        PointsManager.Instance?.additionalScoreMultiplier = multiplier;
        EachHandler.Call(tell);
    }

    private static readonly PerRun<Action?> entered = new();
    private static readonly PerRun<Action?> left = new();
}
