namespace Velmorin.Effects;

/// <summary>Does something once, at the first progress above 0; a progress of 0 makes it ready again.</summary>
public abstract class TriggerEffector : Effector
{
    private bool hasPlayed;

    public override void ProcessPlayForward(float t, bool transition)
    {
        if (t <= 0)
            hasPlayed = false;
        else if (!hasPlayed)
            hasPlayed = Play();
    }

    public override void ProcessPlayReversed(float t, bool transition) => ProcessPlayForward(t, transition);

    public override void Reset() => hasPlayed = false;

    /// <summary>False: it is tried again at the next progress.</summary>
    protected abstract bool Play();
}
