using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Presses the car onto the road, the more the faster; its object lies below the car.</summary>
public class Wing : Behaviour
{
    public float dragCoefficient = 0.05f;

    /// <summary>Degrees.</summary>
    public int angleOfAttack = 1;

    /// <summary>m².</summary>
    public float area = 1;

    /// <summary>Of the last step, newtons.</summary>
    public float downForce;
    public float dragForce;

    private Body? body;
    private CarDynamics? cardynamics;

    protected override void Started() => (body, cardynamics) = (Object.GetInParents<Body>(), Object.GetInParents<CarDynamics>());

    protected override void PhysicsStep()
    {
        if (body is not { } carried)
            return;

        var velocity = carried.Velocity;
        float speed = velocity.X * velocity.X + velocity.Z * velocity.Z;
        if (speed <= 0.1f)
        {
            downForce = dragForce = 0;
            return;
        }

        dragForce = speed * dragCoefficient * 0.5f * area * (cardynamics?.airDensity ?? 1.2041f);
        downForce = dragForce * angleOfAttack;
        carried.AddForceAt(Transform.Up * -downForce - Transform.Forward * dragForce, Transform.Position);
    }
}
