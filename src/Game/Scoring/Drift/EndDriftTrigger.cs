using Kerbline.Engine.Physics;
using VirovovIror.Scoring;
using VirovovIror.Waypoints;

namespace FrozenLakeCustoms;

/// <summary>Here the last drift ends, when the whole route is done.</summary>
public class EndDriftTrigger : Behaviour
{
    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (WaypointManager.Instance is { VisitedAll: true })
            PointsManager.Instance?.CallEndDrift();
    }
}
