using GameStateRecording;
using Velmorin.Effects;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Brings its effect in while the player is offered a rewind, and out when the offer ends.</summary>
public class RewindOnDemandAnimationController : Behaviour
{
    private GameStateRecorder? recorder;

    /// <summary>Null: the one beside it.</summary>
    public Effect? effect;

    /// <summary>False: there while nothing is offered.</summary>
    public bool stateWithRewindOnDemand = true;

    protected override void Created()
    {
        effect ??= Object.Get<Effect>();
        effect?.SetProgress(0);
        recorder = GameStateRecorder.Instance;
        recorder?.RewindOnDemandStateChanged += Follow;
    }

    protected override void Destroyed() => recorder.Alive()?.RewindOnDemandStateChanged -= Follow;

    private void Follow(bool isOffered)
    {
        effect?.Stop();
        if (isOffered == stateWithRewindOnDemand)
            effect?.Play();
        else if (GameManager.Instance is { GameState: GameState.Playing or GameState.EndGameAnimation })
            effect?.PlayReverse();
        else
            effect?.SetProgress(0);
    }
}
