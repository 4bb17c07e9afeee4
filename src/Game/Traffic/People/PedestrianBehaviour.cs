using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Somebody who walks the pavements.</summary>
public class PedestrianBehaviour : Behaviour
{
    /// <summary>Where it went last.</summary>
    public Vector3 PedestrianPosition { get; set; }

    public Body? PedestrianRigidbody { get; set; }
}
