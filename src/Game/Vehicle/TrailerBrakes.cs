using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// Brakes a trailer's wheels together with those of the vehicle that pulls it, and calms its swinging at speed, as a good
/// coupling does.
/// </summary>
public class TrailerBrakes : Behaviour
{
    private const float antiLockSpeed = 20 / 3.6f; // m/s

    /// <summary>m/s between which the coupling begins to hold: at walking pace the trailer turns freely.</summary>
    private const float calmFrom = 8;
    private const float calmFully = 15;

    public Car? puller;

    /// <summary>Share of the swinging against the vehicle that is taken away in a second.</summary>
    public float calm = 6;

    private Axles? axles;
    private Body? body;

    protected override void Started() => (axles, body) = (Object.Get<Axles>(), Object.Get<Body>());

    protected override void PhysicsStep()
    {
        if (puller.Alive() is not { Driver: { } driver } car || axles == null || body == null)
            return;

        bool lets = driver.ABS && driver.velo > antiLockSpeed;
        foreach (var wheel in axles.allWheels)
        {
            wheel.brake = lets && -wheel.longitudinalSlip >= 1 ? 0 : driver.brake;
            wheel.handbrake = driver.handbrakeInput;
        }

        float held = calm * Maths.Share(calmFrom, calmFully, driver.velo);
        if (held == 0)
            return;

        var up = Transform.Up;
        float swing = Vector3.Dot(body.AngularVelocity - car.Rigidbody.AngularVelocity, up);
        var torque = up * (swing * held * body.Inertia.Y);
        body.AddTorque(-torque);
        car.Rigidbody.AddTorque(torque);
    }
}
