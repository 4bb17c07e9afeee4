using Kerbline.Engine.Physics;
using VirovovIror.Scoring;

namespace VirovovIror.Levels;

/// <summary>A zone in which the chosen faults cost nothing. Parameters choose them by name: "speed", "doubleLine".</summary>
public class DisablePenaltiesTrigger : LevelElement
{
    private static readonly ComfortPointsType[] types = Enum.GetValues<ComfortPointsType>();
    private static readonly string[] keys = [.. types.Select(type => KeyOf(type.ToString()))];

    private readonly Visitors visitors;
    private readonly bool[] excused = new bool[types.Length];

    public DisablePenaltiesTrigger() => visitors = new Visitors(this);

    public LayerSet triggerLayer = LayerSet.None;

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
        for (int i = 0; i < types.Length; i++)
            elementParameters![keys[i]] = excused[i]; // also those that are off: the template may have them on
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        for (int i = 0; i < types.Length; i++)
            excused[i] = elementParameters.Read(keys[i], excused[i]);
    }

    private static string KeyOf(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    private void Forget()
    {
        if (visitors.Any)
            Excuse(false);

        visitors.Clear();
    }

    private void Excuse(bool isInside)
    {
        foreach (var type in types)
        {
            if (excused[(int)type])
                ComfortPoints.Instance?.Excuse(type, isInside);
        }
    }
}
