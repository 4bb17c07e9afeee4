using GameStateRecording;
using Velmorin.Effects;

namespace VirovovIror.UI;

/// <summary>Brings a panel in while time is wound, and its button that drives on with the first step back.</summary>
public class RewindPanelAnimationController : Behaviour
{
    private GameStateRecorder? recorder;
    private bool valueChanged;

    /// <summary>Null: the one beside it.</summary>
    public Effect? effect;

    /// <summary>Lies on the button.</summary>
    public Effect? playButtonEffect;
    public GameStateRecorder.RecorderState shownState = GameStateRecorder.RecorderState.Rewinding;

    protected override void Started()
    {
        recorder = GameStateRecorder.RecordingEnabled ? GameStateRecorder.Instance : null;
        Listen(() => recorder?.StateChanged += HandleStateChanged, () => recorder?.StateChanged -= HandleStateChanged);
        Listen(() => recorder?.TimeSet += HandleTimeSet, () => recorder?.TimeSet -= HandleTimeSet);
        effect ??= Object.Get<Effect>();
        effect?.SetProgress(0);
        HideButton();
    }

    private void HandleStateChanged(GameStateRecorder.RecorderState state)
    {
        effect?.Stop();
        HideButton();
        valueChanged = false;
        if (state == shownState)
            effect?.Play();
        else if (GameManager.Instance is { GameState: GameState.Playing or GameState.EndGameAnimation })
            effect?.PlayReverse();
        else
            effect?.SetProgress(0);
    }

    private void HandleTimeSet(float time)
    {
        if (valueChanged || time >= recorder!.recordingEndTime)
            return;

        valueChanged = true;
        playButtonEffect?.Object.Active = true;
        playButtonEffect?.Play();
    }

    private void HideButton()
    {
        playButtonEffect?.Stop();
        playButtonEffect?.SetProgress(0);
        playButtonEffect?.Object.Active = false;
    }
}
