using VirovovIror.Waypoints;

namespace GameStateRecording;

/// <summary>Takes the visit of a gate back, and gives it again. Sits beside the gate.</summary>
public class WaypointStateRecorder : SettingsRecorder
{
    protected override void Created()
    {
        if (Object.Get<Waypoint>() is { } waypoint)
            Remember(() => waypoint.IsVisited, visited => SetVisited(waypoint, visited));
    }

    private static void SetVisited(Waypoint waypoint, bool visited)
    {
        if (waypoint.IsVisited == visited)
            return;

        waypoint.IsVisited = visited;
        WaypointManager.Instance?.WaypointStateChanged(waypoint);
    }
}
