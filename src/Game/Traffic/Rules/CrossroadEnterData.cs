using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>How the player came to a crossing. Each is a new one, for he may wind back into it later.</summary>
public sealed class CrossroadEnterData
{
    public CrossroadSide enterSide;

    /// <summary>No lights are known here: the volume belongs to no crossing, or he came from beside the road.</summary>
    public bool customCrossing;

    /// <summary>1 red, 0 another light, -1 no light.</summary>
    public int enteredOnRed = -1;
    public TrafficCrossing? crossing;
    public Collider? collider;
    public bool leftBlinker;
    public bool rightBlinker;
    public Vector3 enterForward;
    public Vector3 enterPlace;

    /// <summary>He reversed into it.</summary>
    internal bool CameBackwards { get; set; }

    /// <summary>A zone of the level has judged the signals here.</summary>
    internal bool HasSignalZone { get; set; }
}
