using GameStateRecording;
using Velmorin;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>
/// Joins the timeline, a shared value from 0 to 1, with the level's time while the player winds it. The button that drives on is there
/// when he may.
/// </summary>
public class GameRewindSliderBinding : Behaviour
{
    private SmartProperty<float> slider = new();
    private GameStateRecorder? recorder;

    public SceneObject? playButton;

    protected override void Created()
    {
        slider = PropertyKeys.TimeRewindValue.Property;
        slider.ValueChanged += SetTime;
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += Begin;
        Begin(recorder?.State ?? default); // its window wakes with the first rewind
    }

    protected override void Destroyed()
    {
        slider.ValueChanged -= SetTime;
        recorder.Alive()?.StateChanged -= Begin;
    }

    private void Begin(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Rewinding)
            return;

        slider.Value = 1;
        ShowButton();
    }

    private void SetTime(float share)
    {
        if (recorder.Alive() is not { State: GameStateRecorder.RecorderState.Rewinding } wound)
            return;

        wound.SetTime(wound.recordingStartTime + (wound.recordingEndTime - wound.recordingStartTime) * share);
        ShowButton();
    }

    private void ShowButton() => playButton.Alive()?.Active = CrashHandling.Instance is not { MayDriveOn: false };
}
