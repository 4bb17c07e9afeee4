using Velmorin.Effects;

namespace GameStateRecording.UI;

/// <summary>Fades what lies below its object while the recorder is in one state. Nobody can press what he does not see.</summary>
public class MakeImagesTransparentWithGameRecorderState : Behaviour
{
    private GameStateRecorder? recorder;
    private ElementGroup group = null!;
    private bool isTransparent;

    public GameStateRecorder.RecorderState stateTransparent = GameStateRecorder.RecorderState.Rewinding;

    /// <summary>Played forwards it fades. Null: the one beside this component.</summary>
    public Effect? effect;

    /// <summary>As the recorder stands now.</summary>
    public void SetState()
    {
        if (GameStateRecorder.Instance is { } recorder)
            SetState(recorder.State);
    }

    public void SetState(GameStateRecorder.RecorderState state)
    {
        if (isTransparent == (state == stateTransparent))
            return;

        isTransparent = !isTransparent;
        group.TakesPointers = !isTransparent;
        if (!IsWorking)
            effect?.SetProgress(isTransparent ? 1 : 0);
        else if (isTransparent)
            effect?.Play();
        else
            effect?.PlayReverse();
    }

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void Started()
    {
        if (!GameStateRecorder.RecordingEnabled || GameStateRecorder.Instance is not { } found)
            return;

        recorder = found;
        effect ??= Object.Get<Effect>();
        effect?.Initialize();
        recorder.StateChanged += SetState;
        SetState();
    }

    protected override void Destroyed() => recorder.Alive()?.StateChanged -= SetState;
}
