namespace GameStateRecording;

/// <summary>
/// Remembers what switches now and then: a gate that was passed, a coin that was found. Whoever owns it says what, when he is created.
/// </summary>
public class SettingsRecorder : Behaviour, IObjectStateRecorder
{
    private readonly List<IRecordedValue> settings = [];

    public IObjectState? ObjectState => null;

    public float BufferLengthSeconds { get; private set; }

    /// <param name="read">Asked in every frame of play.</param>
    /// <param name="write">Called at each step of a rewind, with equal values, too.</param>
    public void Remember<T>(Func<T> read, Action<T> write) => settings.Add(new RecordedValue<T>(read, write));

    public void InitObject(float bufferLengthSeconds) => BufferLengthSeconds = bufferLengthSeconds;

    public void StartRewind(float time) => RecordFrame(time);

    public virtual void RecordFrame(float time)
    {
        foreach (var setting in settings)
            setting.RecordFrame(time);
    }

    public virtual void SetFrame(float time)
    {
        foreach (var setting in settings)
            setting.SetFrame(time);
    }

    public virtual void StopRewind(float time)
    {
        foreach (var setting in settings)
            setting.StopRewind(time);
    }

    public virtual void Reset()
    {
        foreach (var setting in settings)
            setting.Reset();
    }

    protected override void Started()
    {
        if (GameStateRecorder.Instance is { } recorder && GameStateRecorder.RecordingEnabled)
            recorder.RegisterRecorder(this);
    }

    protected override void Destroyed() => GameStateRecorder.Instance?.DeregisterRecorder(this);
}
