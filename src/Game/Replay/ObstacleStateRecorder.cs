using VirovovIror.Levels;

namespace GameStateRecording;

/// <summary>What has fallen stands up again when time is wound back. Sits beside the obstacle.</summary>
public class ObstacleStateRecorder : SettingsRecorder
{
    protected override void Created()
    {
        if (Object.Get<AnimatedObstacle>() is { } obstacle)
            Remember(() => obstacle.HasFallen, fallen => obstacle.HasFallen = fallen);
    }
}
