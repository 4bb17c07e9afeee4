using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;

namespace VirovovIror.Vehicles;

/// <summary>A piece of a vehicle that crashes press in, loosen, and tear off.</summary>
public sealed class DeformablePart
{
    /// <summary>Its surface. Null for things that only move, see <see cref="bones"/>.</summary>
    public Model? meshFilter;

    /// <summary>What it loses in each hit is the depth of the dent.</summary>
    public float hitPoints = 1;

    /// <summary>Falls off when no hit points are left.</summary>
    public bool detachable;

    /// <summary>Never loses hit points.</summary>
    public bool critical;

    /// <summary>False: it only loses hit points.</summary>
    public bool deformable = true;

    /// <summary>Things that are pushed aside instead of the surface, such as lamps.</summary>
    public List<Transform> bones = [];

    /// <summary>Goes with it when it falls off, such as the glass of a mirror.</summary>
    public SceneObject? attached;

    internal float maxHitPoints;

    /// <summary>For each of the bones its place among all of the vehicle.</summary>
    internal int[] boneIds = [];
    internal DentedModel? surface;

    /// <summary>What lies on the road since it was torn off.</summary>
    internal SceneObject? fallen;

    /// <summary>Swings when the part is loose.</summary>
    internal MotionPlayer? Swing => meshFilter?.Object.Get<MotionPlayer>();
}
