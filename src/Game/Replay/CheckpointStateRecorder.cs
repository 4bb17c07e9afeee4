using VirovovIror.Waypoints;

namespace GameStateRecording;

/// <summary>The same for a place where the vehicle has to stand: it also remembers whether it was looking.</summary>
public class CheckpointStateRecorder : WaypointStateRecorder
{
    protected override void Created()
    {
        base.Created();
        if (Object.Get<Checkpoint>() is { } checkpoint)
            Remember(() => checkpoint.Enabled, enabled => checkpoint.Enabled = enabled);
    }
}
