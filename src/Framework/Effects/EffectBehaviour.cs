namespace Velmorin.Effects.Internal;

/// <summary>One window of an effect's time line while it runs.</summary>
public sealed class EffectBehaviour(BehaviourData data)
{
    private float lastProgress = -1;

    public BehaviourData Data { get; } = data;

    /// <summary>0 to 1 inside the window.</summary>
    public float Progress { get; private set; }

    /// <summary>Rounds that a loop has counted.</summary>
    public int LoopCount { get; set; }

    /// <summary>The last <see cref="Resolve"/> brought another progress.</summary>
    public bool HasChanged => lastProgress != Progress;

    /// <summary>False for windows that only wait or loop.</summary>
    public bool Moves => Data.behaviour is BehaviourType.Play or BehaviourType.PlayReverse;

    /// <param name="progress">Of the whole effect.</param>
    public void Resolve(float progress)
    {
        lastProgress = Progress;
        float share = Utils.TransformedLerp(Data.lifetimeStart, Data.lifetimeEnd, 0, 1, progress, clampInput: false);
        Progress = Math.Clamp(share, 0, 1);
    }

    public void Reset()
    {
        Progress = 0;
        lastProgress = -1;
    }
}
