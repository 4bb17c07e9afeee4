using GameStateRecording;
using static GameStateRecording.GameStateRecorder;

namespace VirovovIror.UI;

/// <summary>In one state of the recorder; without one it is idle.</summary>
public class ShowElementWithGameRecorderState : ShowElementWithConditionFullfiled
{
    private GameStateRecorder? heard;

    public RecorderState recorderState;

    public override bool IsConditionFullfiled() =>
        Recorder is { } recorder ? recorder.State == recorderState : recorderState == RecorderState.Idle;

    protected override void Listen(bool on)
    {
        if (on)
        {
            heard = GameStateRecorder.Instance;
            heard?.StateChanged += HandleState;
        }
        else
        {
            heard.Alive()?.StateChanged -= HandleState;
        }
    }

    private static GameStateRecorder? Recorder => GameStateRecorder.RecordingEnabled ? GameStateRecorder.Instance : null;

    private void HandleState(RecorderState state) => SetState();
}
