using GameStateRecording;
using VirovovIror.Levels;

namespace VirovovIror.Tutorial;

/// <summary>A traffic light for practice: red until somebody comes near, then it takes its time to become green.</summary>
public class TutorialTrafficLight : LevelElement
{
    /// <summary>Seconds before yellow, and again before green.</summary>
    private const float pause = 1;

    private const float never = float.PositiveInfinity;

    /// <summary>Level time at which somebody came near.</summary>
    private float seen = never;

    public SceneObject greenLights = null!;
    public SceneObject redLights = null!;
    public SceneObject yellowLights = null!;

    public bool isGreen => Waited >= 2 * pause;

    /// <summary>Once in a run.</summary>
    public void TriggerLights() => seen = Math.Min(seen, Now);

    public void CheckForLights() => TutorialController.Tell(isGreen ? TutorialTriggers.TriggeredGreen : TutorialTriggers.TriggeredRed);

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        seen = never;
        Show();
    }

    protected override void Created()
    {
        base.Created();
        Object.Add<SettingsRecorder>().Remember(() => seen, then => seen = then);
        Show();
    }

    protected override void Frame() => Show();

    private static float Now => GameManager.Instance?.ElapsedTime ?? 0;

    private float Waited => Now - seen;

    private void Show() =>
        (redLights.Active, yellowLights.Active, greenLights.Active) = (!isGreen, !isGreen && Waited >= pause, isGreen);
}
