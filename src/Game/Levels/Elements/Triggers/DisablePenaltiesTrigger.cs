using Kerbline.Engine.Physics;
using VirovovIror.Scoring;

namespace VirovovIror.Levels;

/// <summary>A zone in which the chosen faults cost nothing. Each flag is also the name of a parameter.</summary>
public class DisablePenaltiesTrigger : LevelElement
{
    private readonly Visitors visitors;

    public DisablePenaltiesTrigger() => visitors = new Visitors(this);

    public LayerSet triggerLayer = LayerSet.None;
    public bool crossroad;
    public bool speed;
    public bool sign;
    public bool crash;
    public bool seatbelt;
    public bool blinkers;
    public bool doubleLine;
    public bool headLights;
    public bool wipers;
    public bool engine;
    public bool upstream;
    public bool missedRoad;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        Forget();
    }

    protected override void Created()
    {
        base.Created();
        visitors.FirstCame += () => Excuse(true);
        visitors.LastLeft += () => Excuse(false);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Forget();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggerLayer.Has(other.Object.Layer))
            visitors.Enter(other);
    }

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        foreach (var (type, isOff) in Flags)
            elementParameters![KeyOf(type)] = isOff;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        crossroad = Read(ComfortPointsType.Crossroad, crossroad);
        speed = Read(ComfortPointsType.Speed, speed);
        sign = Read(ComfortPointsType.Sign, sign);
        crash = Read(ComfortPointsType.Crash, crash);
        seatbelt = Read(ComfortPointsType.Seatbelt, seatbelt);
        blinkers = Read(ComfortPointsType.Blinkers, blinkers);
        doubleLine = Read(ComfortPointsType.DoubleLine, doubleLine);
        headLights = Read(ComfortPointsType.HeadLights, headLights);
        wipers = Read(ComfortPointsType.Wipers, wipers);
        engine = Read(ComfortPointsType.Engine, engine);
        upstream = Read(ComfortPointsType.Upstream, upstream);
        missedRoad = Read(ComfortPointsType.MissedRoad, missedRoad);
    }

    private (ComfortPointsType Type, bool IsOff)[] Flags =>
    [
        (ComfortPointsType.Crossroad, crossroad), (ComfortPointsType.Speed, speed), (ComfortPointsType.Sign, sign),
        (ComfortPointsType.Crash, crash), (ComfortPointsType.Seatbelt, seatbelt), (ComfortPointsType.Blinkers, blinkers),
        (ComfortPointsType.DoubleLine, doubleLine), (ComfortPointsType.HeadLights, headLights),
        (ComfortPointsType.Wipers, wipers), (ComfortPointsType.Engine, engine), (ComfortPointsType.Upstream, upstream),
        (ComfortPointsType.MissedRoad, missedRoad)
    ];

    private static string KeyOf(ComfortPointsType type)
    {
        string name = type.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    private bool Read(ComfortPointsType type, bool present) => elementParameters.Read(KeyOf(type), present);

    private void Forget()
    {
        if (visitors.Any)
            Excuse(false);

        visitors.Clear();
    }

    private void Excuse(bool isInside)
    {
        if (ComfortPoints.Instance?.disabledTemporalScoringTypes is not { } switchedOff)
            return;

        foreach (var (type, isOff) in Flags)
        {
            if (isOff)
                switchedOff[(int)type] = isInside;
        }
    }
}
