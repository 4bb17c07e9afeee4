namespace VirovovIror.Traffic;

/// <summary>
/// Somebody walks beside another one and leaves the way to him. Where others come towards them he falls behind. Once the other one is
/// gone he goes on alone, from where he is.
/// </summary>
internal sealed class PedestrianCompany(PedestrianBehaviour person)
{
    /// <summary>Metres between their shoulders' middles, and how far he falls behind.</summary>
    private const float apart = 0.62f, behind = 0.85f;

    /// <summary>Metres from which on they have lost each other.</summary>
    private const float lost = 4;

    /// <summary>m/s with which he catches up.</summary>
    private const float hurry = 0.45f;

    /// <summary>Whom he walks with. Null: he is alone, or the other one follows him.</summary>
    public PedestrianBehaviour? Leader { get; private set; }

    /// <summary>Where he should walk, of length 1.</summary>
    public Vector3 Direction { get; private set; }

    /// <summary>m/s.</summary>
    public float Pace { get; private set; }

    /// <summary>Begins beside him.</summary>
    public void Join(PedestrianBehaviour leader)
    {
        Leader = leader;
        (person.PedestrianPosition, person.Forward) = (PlaceBeside(leader, apart, 0), leader.Forward);
    }

    public void Part() => Leader = null;

    /// <summary>True while they are together.</summary>
    public bool Follow(bool isMet)
    {
        if (Leader is not { } leader)
            return false;

        if (!leader.Initialized || leader.Crashed ||
            Vector3.DistanceSquared(leader.PedestrianPosition, person.PedestrianPosition) > lost * lost)
        {
            Part();
            return false;
        }

        (person.CurrentPoint, person.NextPoint, person.NextGroup) = (leader.CurrentPoint, leader.NextPoint, leader.NextGroup);
        if (person.CurrentGroup != leader.CurrentGroup)
            person.CurrentGroup = leader.CurrentGroup;

        var way = (isMet ? PlaceBeside(leader, 0, behind) : PlaceBeside(leader, apart, 0)) - person.PedestrianPosition;
        float ahead = Vector3.Dot(way, leader.Forward);
        var aside = (way - ahead * leader.Forward) with { Y = 0 };
        Pace = MathF.Max(leader.Speed + Math.Clamp(ahead, -1, 1) * hurry, 0);
        Direction = Maths.Normalized(leader.Forward + aside * 0.8f);
        return true;
    }

    private static Vector3 PlaceBeside(PedestrianBehaviour leader, float aside, float behind) =>
        leader.PedestrianPosition - new Vector3(leader.Forward.Z, 0, -leader.Forward.X) * aside - leader.Forward * behind;
}
