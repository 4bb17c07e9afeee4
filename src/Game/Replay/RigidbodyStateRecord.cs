namespace GameStateRecording;

/// <summary>One sample of a loose thing: its place as seen from the object above it, its speeds in the world.</summary>
public sealed class RigidbodyStateRecord : IFrameRecord
{
    public Vector3 bodyPosition;
    public Quaternion bodyRotation;
    public Vector3 velocity;
    public Vector3 angularVelocity;

    public float FrameTime { get; set; } = -1;
}
