namespace GameStateRecording;

/// <summary>One sample of somebody on a pavement.</summary>
public sealed class PedestrianStateRecord : EmptyStateRecord
{
    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; }

    /// <summary>What his figure does; see <see cref="Kerbline.Engine.Animation.StatePlayer"/>.</summary>
    public int AnimatorState { get; set; }

    public float AnimationTime { get; set; }
}
