using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Map;

/// <summary>A gate or a stop on the way. Maps show only the next one of those that the player can see on the road.</summary>
public sealed class GateMark : MapMark
{
    private Waypoint? gate;

    public override bool IsShown => base.IsShown && gate != null && gate == Next;

    protected override void Created() => gate = Object.Get<Waypoint>();

    private static Waypoint? Next
    {
        get
        {
            if (WaypointManager.Instance is not { VisitedAll: false } route)
                return null;

            for (int i = route.ActiveWaypointIndex; i < route.Count; i++)
            {
                if (route.Waypoints[i] is { optional: false } gate)
                    return gate;
            }

            return null;
        }
    }
}
