using GameStateRecording;

namespace VirovovIror.UI;

/// <summary>Switches an object by whether the player could ask for a rewind now.</summary>
public class RewindOnDemandStateWatcher : Behaviour
{
    private GameStateRecorder? recorder;

    public SceneObject obj = null!;

    /// <summary>True: it is there while he could.</summary>
    public bool stateInActive;

    protected override void Created()
    {
        recorder = GameStateRecorder.Instance;
        Listen(() => recorder?.StateChanged += OnStateChanged, () => recorder?.StateChanged -= OnStateChanged);
        Listen(() => recorder?.RewindOnDemandStateChanged += SetActive, () => recorder?.RewindOnDemandStateChanged -= SetActive);
    }

    private void OnStateChanged(GameStateRecorder.RecorderState state) =>
        SetActive(state is GameStateRecorder.RecorderState.Idle or GameStateRecorder.RecorderState.Recording);

    private void SetActive(bool validState)
    {
        if (!validState || recorder is not { IsRewinding: true })
            obj.Alive()?.Active = validState == stateInActive;
    }
}
