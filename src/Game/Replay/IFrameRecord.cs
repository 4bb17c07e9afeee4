namespace GameStateRecording;

/// <summary>One sample of an object.</summary>
public interface IFrameRecord
{
    /// <summary>-1: nothing recorded here.</summary>
    float FrameTime { get; set; }
}
