namespace GameStateRecording;

/// <summary>A recorder holds its settings, whatever their types, in one list of these.</summary>
public interface IRecordedValue
{
    void RecordFrame(float time);

    void SetFrame(float time);

    void StopRewind(float time);

    void Reset();
}
