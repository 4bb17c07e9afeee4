namespace GameStateRecording;

/// <summary>
/// Remembers somebody who comes and goes in the streets, car or walker: samples of his place, and what he was about. Sits on the
/// object that its pool switches on and off. While time is wound he is only shown; he comes back to life when it runs on.
/// </summary>
/// <typeparam name="TSample">His place and all that changes all the time.</typeparam>
/// <typeparam name="TState">The rest. The default stands for somebody in the pool.</typeparam>
public abstract class StreetRecorder<TSample, TState> : IntervalFrameRecorder<TSample>
    where TSample : EmptyStateRecord, new() where TState : struct, IEquatable<TState>
{
    /// <summary>Seconds beyond the longest rewind for which changes are kept.</summary>
    private const float reserve = 1;

    private History? history;
    private TState latest;
    private bool hasBegun, wasOut, hasJustCome;

    public override IObjectState? ObjectState => history;

    public override void InitObject(float bufferLengthSeconds)
    {
        base.InitObject(bufferLengthSeconds);
        var samples = new TSample[(int)MathF.Ceiling(bufferLengthSeconds / recordInterval)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = new TSample();

        history = new History(samples);
        history.Changes.MakeRoom(samples.Length / 2); // whoever is on his way is about something new at every second or third sample
        hasBegun = wasOut = false;
    }

    public override void RecordFrame(float time)
    {
        if (!hasBegun || IsOut != wasOut)
        {
            if (wasOut)
                base.RecordObjectState(time); // he has gone, but his object still is where he was going

            RecordObjectState(time);
            hasJustCome = wasOut;
        }
        else if (wasOut)
        {
            // Cars appear standing and are in full drive a frame later.
            RecordFrameAtInterval(time, force: hasJustCome);
            hasJustCome = false;
        }
    }

    public override void SetFrame(float time)
    {
        var state = StateAt(time);
        bool isThere = !state.Equals(default);
        if (Object.Active != isThere)
            Object.Active = isThere;

        if (isThere)
            Show(state);

        base.SetFrame(time);
    }

    public override void StopRewind(float time)
    {
        latest = StateAt(time);
        wasOut = !latest.Equals(default);
        history?.Changes.RemoveToTime(time);
        Resume(latest);
    }

    public override void Reset()
    {
        if (history == null)
            return;

        base.Reset();
        history.Changes.RemoveToTime(-1);
        hasBegun = wasOut = false;
        if (!IsOut)
            Object.Active = false; // a rewind may have ended in a new run
    }

    protected override TSample[] Records => history?.Samples ?? [];

    /// <summary>In the streets, not in the pool.</summary>
    protected abstract bool IsOut { get; }

    /// <summary>What he is about now. Only asked while he is out.</summary>
    protected abstract TState Present { get; }

    protected override void RecordObjectState(float time)
    {
        Note(time);
        if (wasOut)
            base.RecordObjectState(time);
    }

    /// <summary>Nothing older than this will be asked for again.</summary>
    protected virtual void Forget(in TState oldest)
    {
    }

    /// <summary>Shows more than his place. Called before each setting of it.</summary>
    protected virtual void Show(in TState state)
    {
    }

    /// <summary>He lives on from here, or waits in the pool. His place has been set.</summary>
    protected abstract void Resume(in TState state);

    /// <summary>The first note counts from the beginning: nobody came before it.</summary>
    private void Note(float time)
    {
        wasOut = IsOut;
        var now = wasOut ? Present : default;
        if (history == null || hasBegun && now.Equals(latest))
            return;

        history.Changes.AddChange(hasBegun ? time : 0, now);
        (latest, hasBegun) = (now, true);
        float oldest = time - BufferLengthSeconds - reserve;
        history.Changes.ForgetBefore(oldest);
        Forget(StateAt(oldest));
    }

    private TState StateAt(float time) => history?.Changes.GetValue(time) ?? default;

    private sealed class History(TSample[] samples) : IObjectState
    {
        public TSample[] Samples { get; } = samples;

        public ValueChangeTracker<TState> Changes { get; } = new();
    }
}
