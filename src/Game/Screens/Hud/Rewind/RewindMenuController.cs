using GameStateRecording;
using Velmorin;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Shows a window exactly while the level's recorder is in a state.</summary>
public class RewindMenuController : Behaviour
{
    private GameStateRecorder? recorder;

    public GameStateRecorder.RecorderState enabledState = GameStateRecorder.RecorderState.Rewinding;

    [KeyOf(KeyKind.Window)]
    public string menuName = "TimeRewind";

    protected override void Created()
    {
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += HandleStateChanged;
    }

    protected override void Destroyed() => recorder.Alive()?.StateChanged -= HandleStateChanged;

    private void HandleStateChanged(GameStateRecorder.RecorderState state)
    {
        if (state == enabledState)
            Core.UI.ShowWindow(menuName);
        else
            Core.UI.HideWindow(menuName);
    }
}
