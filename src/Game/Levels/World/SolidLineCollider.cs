using Kerbline.Engine.Physics;
using VirovovIror.Traffic;

namespace VirovovIror;

/// <summary>
/// The small volume under the player's car that feels solid lines, and reports them to whoever judges his driving.
/// </summary>
public class SolidLineCollider : Behaviour
{
    protected override void VolumeEntered(Collider own, Collider other) =>
        Object.GetInParents<GPSPlayerCar>()?.CheckSolidLineCrossing(other);
}
