using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.Waypoints;

/// <summary>
/// Notices that the driver has given a gate up: he gets away from it and nearer to the next one. At the last gate of a longer
/// route nothing is passed over, and nothing in a yard while he is still on the road beside it: there he only looks for the way in.
/// </summary>
internal sealed class PassedGates(WaypointManager route)
{
    /// <summary>Metres a frame that count as a way.</summary>
    private const float leastWay = 0.01f;

    private Waypoint? current;
    private Waypoint? next;
    private float last;
    private float nextLast;

    public IEnumerator<Wait> Watch()
    {
        while (!route.VisitedAll && GameManager.Instance?.Vehicle.Alive() is { } vehicle)
        {
            if (GameStateRecorder.Instance is { IsRewinding: true } || TrafficGPS.Instance is { LeadsIntoYard: true })
                current = null; // it looks anew where he drives on
            else
                Look(vehicle.Transform.Position);

            yield return Wait.Frame;
        }
    }

    private void Look(Vector3 place)
    {
        if (route.ActiveWaypoint is not { } active)
            return;

        if (active != current)
        {
            Follow(active, place);
            return;
        }

        float distance = Distance(active, place);
        bool isLeft = distance - last > leastWay;
        last = distance;
        if (!isLeft)
            return;

        float nextDistance = next == null ? 0 : Distance(next, place);
        bool isNearer = next == null || nextDistance - nextLast < -leastWay;
        nextLast = nextDistance;
        if (isNearer)
            route.HandleWaypointWaypointVisited(active, false);
    }

    private void Follow(Waypoint active, Vector3 place)
    {
        current = active;
        next = route.Waypoints.ElementAtOrDefault(route.ActiveWaypointIndex + 1) ?? next;
        last = Distance(active, place);
        nextLast = next == null ? 0 : Distance(next, place);
    }

    private static float Distance(Waypoint waypoint, Vector3 place) => Vector3.Distance(waypoint.Transform.Position, place);
}
