using GameStateRecording;
using Kerbline.Content.Screens.Ending;
using Velmorin.UI;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Says why the run would have ended here, when the driver did not wish to wind time himself.</summary>
public sealed class RewindReason : Behaviour
{
    private GameStateRecorder? recorder;

    public SceneObject plate = null!;
    public Label words = null!;

    protected override void Created()
    {
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += Show;
        Show(recorder?.State ?? default); // its window wakes with the first rewind
    }

    protected override void Destroyed() => recorder.Alive()?.StateChanged -= Show;

    private void Show(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Rewinding)
            return;

        plate.Active = CrashHandling.Instance is { IsHandlingCrash: true };
        string reason = DeedNames.Reason();
        words.SetText(reason == DeedNames.Points ? "lostPointsNext" : reason); // the picture stands before it, with some points left
    }
}
