using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// The parking zone around a vehicle or trailer: counts its volumes, so that only the first entry and the last exit are told, and
/// watches whether the vehicle faces the right way.
/// </summary>
internal sealed class ParkingZone(Behaviour owner)
{
    /// <summary>Degrees that the vehicle may be turned off the zone.</summary>
    private const float mostTurned = 100;

    private FrameTask? check;
    private int collidersInEndZone;
    private Transform? zone;

    public bool CorrectApproachAngle { get; set; }

    /// <summary>True when it is the first volume.</summary>
    public bool Enter(Collider volume)
    {
        if (collidersInEndZone++ > 0)
            return false;

        zone = volume.Transform;
        Check();
        CorrectApproachAngle = FacesRight(zone);
        return true;
    }

    /// <summary>True when it was the last volume.</summary>
    public bool Leave()
    {
        if (collidersInEndZone == 0 || --collidersInEndZone > 0)
            return false;

        check?.Stop();
        return true;
    }

    /// <summary>Begins the watch anew.</summary>
    public void Check()
    {
        check?.Stop();
        check = owner.RunTask(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        yield return Wait.Seconds(1);
        while (collidersInEndZone > 0)
        {
            yield return Wait.Seconds(1);
            if (zone.Alive() is { } place)
                CorrectApproachAngle = FacesRight(place);
        }
    }

    private bool FacesRight(Transform place) => Maths.Angle(owner.Transform.Forward, place.Forward) < mostTurned;
}
