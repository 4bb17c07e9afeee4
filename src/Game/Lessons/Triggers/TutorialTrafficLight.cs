using VirovovIror.Levels;

namespace VirovovIror.Tutorial;

/// <summary>A traffic light for practice: red until somebody comes near, then it takes its time to become green.</summary>
public class TutorialTrafficLight : LevelElement
{
    /// <summary>Seconds before yellow, and again before green.</summary>
    private const float pause = 1;

    private FrameTask? sequence;

    public SceneObject greenLights = null!;
    public SceneObject redLights = null!;
    public SceneObject yellowLights = null!;

    public bool isGreen { get; private set; }

    /// <summary>Once in a run.</summary>
    public void TriggerLights() => sequence ??= RunTask(BecomeGreen());

    public void CheckForLights() => TutorialController.Tell(isGreen ? TutorialTriggers.TriggeredGreen : TutorialTriggers.TriggeredRed);

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        sequence?.Stop();
        sequence = null;
        Show(red: true, yellow: false, green: false);
    }

    protected override void Created()
    {
        base.Created();
        ResetObjectState();
    }

    private IEnumerator<Wait> BecomeGreen()
    {
        yield return Wait.Seconds(pause);
        Show(red: true, yellow: true, green: false);
        yield return Wait.Seconds(pause);
        Show(red: false, yellow: false, green: true);
    }

    private void Show(bool red, bool yellow, bool green)
    {
        (redLights.Active, yellowLights.Active, greenLights.Active) = (red, yellow, green);
        isGreen = green;
    }
}
