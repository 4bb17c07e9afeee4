using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Turns what the driver wants into torques and steering of the wheels.</summary>
internal sealed class CarPedals(TrafficCarBehaviour car)
{
    private const float gravity = 9.81f;

    /// <summary>m/s³ with which a driver presses and lifts a pedal.</summary>
    private const float calmFoot = 5, quickFoot = 25;

    private const float mostSteering = 38;

    /// <summary>Degrees a second.</summary>
    private const float handSpeed = 110;

    /// <summary>m/s; slower than that a braking car is held.</summary>
    private const float standing = 0.25f;

    private float pull;

    /// <summary>The brakes are pressed.</summary>
    public bool IsBraking { get; private set; }

    /// <summary>The steering stays as the car has it.</summary>
    public void Reset()
    {
        (pull, IsBraking) = (0, false);
        TurnWheels();
    }

    /// <summary>Stands, on any slope.</summary>
    public void Hold()
    {
        pull = 0;
        IsBraking = true;
        Press(0, car.brakeTorque);
    }

    /// <param name="wanted">m/s² along the road.</param>
    public void Drive(float wanted)
    {
        if (wanted <= 0 && car.CurrentVelocity < standing)
        {
            Hold();
            return;
        }

        pull = Maths.MoveTowards(pull, wanted, (wanted < pull ? quickFoot : calmFoot) * Clock.Delta);
        var body = car.CarRigidbody!;
        float slope = Vector3.Transform(Vector3.UnitZ, body.Rotation).Y;
        float force = body.Mass * (pull + body.Drag * car.CurrentVelocity + gravity * slope);
        float torque = force * car.wheelColliders[0].Radius / car.wheelColliders.Count;
        IsBraking = pull < (IsBraking ? -0.3f : -0.8f);
        Press(Math.Clamp(torque, 0, car.motorTorque), MathF.Min(-torque, car.brakeTorque));
    }

    /// <summary>With the steering as it is, so that the car goes back the way it came.</summary>
    /// <param name="wanted">m/s; 0: it stands.</param>
    public void Reverse(float wanted)
    {
        if (wanted <= 0)
        {
            Hold();
            return;
        }

        const float firmness = 1.5f; // m/s² for each m/s that is missing
        var body = car.CarRigidbody!;
        float speed = -Vector3.Dot(body.Velocity, car.Transform.Forward);
        float slope = Vector3.Transform(Vector3.UnitZ, body.Rotation).Y;
        float force = body.Mass * ((wanted - speed) * firmness - gravity * slope);
        float torque = force * car.wheelColliders[0].Radius / car.wheelColliders.Count;
        (pull, IsBraking) = (0, false);
        Press(-Math.Clamp(torque, 0, car.motorTorque), Math.Clamp(-torque, 0, car.brakeTorque));
    }

    /// <param name="degrees">Of the front wheels, right positive.</param>
    public void Steer(float degrees)
    {
        car.CurrentSteeringAngle = Maths.MoveTowards(car.CurrentSteeringAngle, Math.Clamp(degrees, -mostSteering, mostSteering),
            handSpeed * Clock.Delta);
        TurnWheels();
    }

    private void TurnWheels()
    {
        for (int i = 0; i < 2 && i < car.wheelColliders.Count; i++)
            car.wheelColliders[i].SteerAngle = car.CurrentSteeringAngle;
    }

    private void Press(float gas, float brake)
    {
        for (int i = 0; i < car.wheelColliders.Count; i++)
        {
            var wheel = car.wheelColliders[i];
            (wheel.MotorTorque, wheel.BrakeTorque) = (gas, MathF.Max(brake, 0));
        }
    }
}
