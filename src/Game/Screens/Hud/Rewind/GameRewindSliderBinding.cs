using GameStateRecording;
using Velmorin;

namespace VirovovIror.UI;

/// <summary>
/// Joins the timeline, a shared value from 0 to 1, with the level's time while the player winds it. The button that drives on comes when
/// he has gone back far enough for it to make sense.
/// </summary>
public class GameRewindSliderBinding : Behaviour
{
    /// <summary>Share of the window, and seconds, either of which is far enough.</summary>
    private const float leastShare = 0.1f;
    private const float leastTime = 1;

    private SmartProperty<float> slider = new();
    private GameStateRecorder? recorder;

    public SceneObject? playButton;

    protected override void Created()
    {
        slider = PropertyKeys.TimeRewindValue.Property;
        slider.ValueChanged += SetTime;
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += Begin;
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
        playButton.Alive()?.Active = false;
    }

    private void SetTime(float share)
    {
        if (recorder.Alive() is not { State: GameStateRecorder.RecorderState.Rewinding } wound)
            return;

        float window = wound.recordingEndTime - wound.recordingStartTime;
        wound.SetTime(wound.recordingStartTime + window * share);
        playButton.Alive()?.Active = 1 - share > leastShare || (1 - share) * window > leastTime;
    }
}
