using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>
/// A car park or yard, as large as the box on its object. The guide leads to its entry; inside, nothing is drawn on the ground.
/// </summary>
public class ParkingArea : Behaviour
{
    private readonly Visitors visitors;
    private BoxShape? box;

    public ParkingArea() => visitors = new Visitors(this);

    /// <summary>Whose coming counts.</summary>
    public LayerSet triggerLayer = LayerSet.None;

    /// <summary>Where one drives in and out, in the world; a little inside.</summary>
    public Vector3 entry;

    /// <summary>Text key; empty when it has no name.</summary>
    public string nameKey = "";

    /// <summary>The one that holds a place, seen from above. Searches the whole scene: for the loading of a level.</summary>
    public static ParkingArea? At(Vector3 place) => World.FindAll<ParkingArea>().FirstOrDefault(area => area.Holds(place));

    /// <summary>The one whose entry is so near that the place is known by its name. Searches the whole scene, too.</summary>
    public static ParkingArea? Beside(Vector3 place)
    {
        const float near = 30;
        return World.FindAll<ParkingArea>().Where(area => Vector3.Distance(area.entry, place) < near).MinBy(area => Vector3.Distance(area.entry, place));
    }

    public bool Holds(Vector3 place)
    {
        box ??= Object.Get<BoxShape>();
        if (box == null)
            return false;

        var way = Vector3.Abs(Transform.PointToLocal(place) - box.Centre) * 2;
        return way.X <= box.Size.X && way.Z <= box.Size.Z;
    }

    protected override void Created()
    {
        visitors.FirstCame += () => Tell(this);
        visitors.LastLeft += () => Tell(null);
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggerLayer.Has(other.Object.Layer))
            visitors.Enter(other);
    }

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);

    protected override void Destroyed()
    {
        if (visitors.Any)
            Tell(null);
    }

    private static void Tell(ParkingArea? area) => TrafficGPS.Instance?.Area = area;
}
