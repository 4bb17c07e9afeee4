using Kerbline.Engine.Animation;
using VirovovIror.Gameplay;

namespace GameStateRecording;

/// <summary>
/// A barrier that is open while a vehicle is in its zone, and follows when time is wound. Sits beside its <see cref="StatePlayer"/>; a
/// <see cref="VirovovIror.UniversalTrigger"/> calls <see cref="AnimationStart"/> and <see cref="AnimationBack"/> by name.
/// </summary>
public class AnimationStateRecorder : SettingsRecorder
{
    private StatePlayer? craneAnim;
    private BarrierMove move = BarrierMove.Closed;
    private int inZone;

    // States and triggers of the barrier.
    public string startState = "Start";
    public string open = "Otwieranie";
    public string close = "Zamykanie";
    public string onEntry = "OnEntry";
    public string onExit = "OnExit";

    /// <summary>Seconds that each way takes.</summary>
    public float animLenght = 1;

    [Callable]
    public void AnimationStart()
    {
        if (inZone++ == 0)
            Tell(opens: true);
    }

    [Callable]
    public void AnimationBack()
    {
        if (inZone > 0 && --inZone == 0)
            Tell(opens: false);
    }

    public override void SetFrame(float time)
    {
        base.SetFrame(time);
        var shown = move.At(time, animLenght);
        craneAnim?.Play(StatePlayer.IdOf(shown.IsOpening ? open : close), Math.Clamp((time - shown.Since) / animLenght, 0, 1));
    }

    public override void StopRewind(float time)
    {
        base.StopRewind(time);
        if (move.At(time, animLenght).IsOpening != move.WantsOpen)
            craneAnim?.Trigger(move.WantsOpen ? onEntry : onExit); // it still has to turn round
    }

    public override void Reset()
    {
        base.Reset();
        (inZone, move) = (0, BarrierMove.Closed);
        craneAnim?.Play(StatePlayer.IdOf(startState));
    }

    protected override void Created()
    {
        craneAnim = Object.Get<StatePlayer>();
        Remember(() => move, known => move = known);
    }

    /// <summary>After a rewind it may hear what it does already.</summary>
    private void Tell(bool opens)
    {
        if (move.WantsOpen == opens)
            return;

        move = move.Told(opens, GameManager.Instance?.ElapsedTime ?? 0, animLenght);
        craneAnim?.Trigger(opens ? onEntry : onExit);
    }
}
