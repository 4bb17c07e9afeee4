using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Makes the speed of a body readable for those who only know components.</summary>
public class ExposeRigidbodyVelocity : Behaviour
{
    /// <summary>m/s.</summary>
    public Vector3 velo;

    protected override void Frame() => velo = Object.Get<Body>()?.Velocity ?? default;
}
