namespace GameStateRecording;

/// <summary>One sample of a traffic car.</summary>
public sealed class NewTrafficCarStateRecord : EmptyStateRecord
{
    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; }

    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>Degrees of the front wheels.</summary>
    public float Steering { get; set; }

    /// <summary>Seconds it has stood at a stop sign.</summary>
    public float SignTime { get; set; }
}
