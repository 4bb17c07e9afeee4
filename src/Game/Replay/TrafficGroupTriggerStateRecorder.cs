using VirovovIror.Traffic;

namespace GameStateRecording;

/// <summary>Lets the player set the waiting cars off once more. Sits beside the trigger.</summary>
public class TrafficGroupTriggerStateRecorder : SettingsRecorder
{
    protected override void Created()
    {
        if (Object.Get<TrafficGroupTrigger>() is { } trigger)
            Remember(() => trigger.wasVisited, visited => trigger.wasVisited = visited);
    }
}
