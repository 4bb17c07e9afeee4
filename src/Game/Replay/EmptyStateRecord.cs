namespace GameStateRecording;

/// <summary>For recorders that remember changes alone.</summary>
public class EmptyStateRecord : IFrameRecord
{
    public float FrameTime { get; set; } = -1;
}
