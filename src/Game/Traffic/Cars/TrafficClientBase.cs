namespace VirovovIror.Traffic;

/// <summary>Whoever uses the lanes and is let onto a crossing.</summary>
public abstract class TrafficClientBase : Behaviour
{
    /// <summary>Metres kept between the middle of the car and what it stops for.</summary>
    public float frontStopOffset = 7;

    /// <summary>The turn it takes at the next crossing.</summary>
    public Direction CarTurnDirection { get; set; } = Direction.None;

    /// <summary>Stops at the end of the way it knows: a red light, a queue, a stop sign, the end of the road.</summary>
    public bool Braking { get; set; }

    /// <summary>Refreshed each frame.</summary>
    public Vector3 CarPosition { get; set; }

    /// <summary>In the queue of a crossing; written by the crossing.</summary>
    public bool WaitingOnCrossroad { get; set; }

    /// <summary>Let onto a crossing; written by the crossing.</summary>
    public bool OnCrossroad { get; set; }
}
