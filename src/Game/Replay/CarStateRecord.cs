using VirovovIror.Vehicles;

namespace GameStateRecording;

/// <summary>One sample of a vehicle or trailer, in the world.</summary>
public sealed class CarStateRecord(int wheelCount) : IFrameRecord
{
    internal readonly WheelMoment[] wheels = new WheelMoment[wheelCount];

    public Vector3 bodyPosition;
    public Quaternion bodyRotation;
    public Vector3 velocity;
    public Vector3 angularVelocity;

    // Of a vehicle with an engine.
    public float engineAngularVelocity;
    public float rpm;
    public float clutch;

    /// <summary>-1 to 1.</summary>
    public float steer;

    public float FrameTime { get; set; } = -1;
}
