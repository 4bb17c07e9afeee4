using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;

namespace VirovovIror.Vehicles;

/// <summary>Wheels on one kind of ground.</summary>
public class RollingClip
{
    /// <summary>Null: wherever no other one fits.</summary>
    public Surface? surface;
    public SoundClip? clip;

    /// <summary>m/s at which it has its full volume; above it stays there.</summary>
    public float fullSpeed = 28;

    /// <summary>Above 1 it stays soft for longer.</summary>
    public float rise = 1;

    // At rest, and at full speed; faster wheels go on higher.
    public float slowPitch = 0.85f;
    public float fullPitch = 1.15f;
}
