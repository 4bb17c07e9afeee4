namespace GameStateRecording;

/// <summary>
/// A setting of an object that changes now and then: notices each change and puts back what was in force at any time.
/// </summary>
/// <param name="read">Asked in every frame of play.</param>
/// <param name="write">Called at each step of a rewind, with equal values, too.</param>
public sealed class RecordedValue<T>(Func<T> read, Action<T> write) : IRecordedValue
{
    /// <summary>Seconds; no rewind reaches back so far.</summary>
    private const float memory = 120;

    private readonly ValueChangeTracker<T> changes = new();
    private T? last;
    private bool isKnown;

    public void RecordFrame(float time)
    {
        var now = read();
        if (isKnown && IsSame(now, last))
            return;

        changes.AddChange(isKnown ? time : 0, now); // it was so before the first look, too
        changes.ForgetBefore(time - memory);
        (last, isKnown) = (now, true);
    }

    public void SetFrame(float time)
    {
        if (isKnown && changes.GetValue(time) is { } then)
            write(then);
    }

    /// <summary>Forgets what came after it, also what the key that ended the rewind has done.</summary>
    public void StopRewind(float time)
    {
        SetFrame(time);
        changes.RemoveToTime(time);
        last = changes.GetValue(time);
    }

    public void Reset()
    {
        changes.RemoveToTime(-1);
        isKnown = false;
    }

    private static bool IsSame(T? one, T? other) => EqualityComparer<T>.Default.Equals(one, other);
}
