using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>The air that a body has to push away.</summary>
public class AerodynamicResistance : Behaviour
{
    /// <summary>How badly it is shaped: 0.3 for a car, 1 for a plate.</summary>
    public float Cx = 0.3f;

    /// <summary>Its front in m².</summary>
    public float Area = 1.858f;

    /// <summary>Of the last step, newtons.</summary>
    public float dragForce;

    private Body? body;
    private CarDynamics? cardynamics;

    protected override void Started() => (body, cardynamics) = (Object.Get<Body>(), Object.Get<CarDynamics>());

    protected override void PhysicsStep()
    {
        if (body is not { } carried)
            return;

        var velocity = carried.Velocity;
        float speed = velocity.LengthSquared();
        dragForce = speed > 0.001f ? Cx * 0.5f * Area * (cardynamics?.airDensity ?? 1.2041f) * speed : 0;
        if (dragForce > 0)
            carried.AddForce(Maths.Normalized(velocity) * -dragForce);
    }
}
