using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// Lets a fast car slide and be caught again: pushes its tail outwards, makes it turn more calmly, takes grip from the rear tyres, and
/// straightens it when the driver lets go.
/// </summary>
public class CarDriftHelper : Behaviour
{
    private const float leastSpeed = 10; // m/s forwards
    private const float handBrakeSpeed = 20; // m/s from which the handbrake loosens the tail
    private const float straighten = 500; // Nm for each degree

    /// <summary>Degrees between the way of the car and where it looks.</summary>
    public float optimalAngle = 70;
    public float intensity = 20;

    /// <summary>In the car.</summary>
    public Vector3 forcePosition = new(0, -0.5f, -3);
    public Vector2 inertiaLimits = new(0.5f, 6);
    public bool useInertia = true;
    public bool useGrip = true;
    public bool useStabiliser = true;
    public bool useHandbrakeFriction;
    public float rearGripStickCloseThrottleThreshold = 0.1f;
    public float forwardGripSpeedDefactor = 0.06f;
    public float sidewaysGripSpeedDefactor = 0.01f;
    public float handBrakeGripFactor = 0.2f;

    /// <summary>Seconds.</summary>
    public float handBrakeGripBackSpeed = 0.75f;

    // Values of the car without help.
    public float temp_inertia = 3;
    public Vector3 temp_bodyInertiaVec = Vector3.One;
    public float temp_RearForwardGripFactor = 1;
    public float temp_RearSidewaysGripFactor = 1;

    // Of the last step: speeds forwards and to the right, and what follows from them.
    public float z;
    public float x;
    public float smooth;
    public float angle;
    public float angleGlobal;
    public float clampedAngleNormalized;
    public float force;
    public float angleFactorOptimal;
    public float body_inertiaFactor = 1;
    public float hBrakeGrip = 1;

    private bool initialized;
    private Body body = null!; // these from Init on
    private CarDynamics dynamics = null!;
    private Axles axles = null!;
    private CarController? controller;

    /// <summary>Remembers the values that it changes; runs whenever a car has got its own.</summary>
    public void Init()
    {
        if (Object.Get<CarDynamics>() is not { } found || Object.Get<Axles>() is not { rearAxle.wheels.Length: > 0 } wheels)
            return;

        (dynamics, axles, body) = (found, wheels, Object.Get<Body>()!);
        controller ??= Object.Get<CarController>();
        if (!initialized || body_inertiaFactor == 1)
            (temp_inertia, temp_bodyInertiaVec) = (dynamics.inertiaFactor, body.Inertia);

        initialized = true;
    }

    /// <summary>New grip for all wheels; values up to 0 change nothing.</summary>
    public void HandleChangeWheelGrip(float fGrip, float sGrip)
    {
        if (!initialized)
            return;

        foreach (var axle in (ReadOnlySpan<Axle>)[axles.frontAxle, axles.rearAxle])
        {
            if (fGrip > 0)
                axle.forwardGripFactor = fGrip;
            if (sGrip > 0)
                axle.sidewaysGripFactor = sGrip;
            Grip(axle, axle.forwardGripFactor, axle.sidewaysGripFactor);
        }
    }

    /// <summary>Whose pedals count.</summary>
    public void AssigneCarController(CarController controller) => this.controller = controller;

    protected override void Created() => CarDynamics.CarFinishedSetup += Init;

    protected override void Destroyed() => CarDynamics.CarFinishedSetup -= Init;

    protected override void PhysicsStep()
    {
        if (!initialized)
            return;

        // Upgrades and sport mode change the axles.
        (temp_RearForwardGripFactor, temp_RearSidewaysGripFactor) = (axles.rearAxle.forwardGripFactor, axles.rearAxle.sidewaysGripFactor);
        Measure();
        if (axles.NumberOfWheelsOnGround() <= 3)
        {
            TurnAs(1);
            return;
        }

        if (z > leastSpeed)
            Push();
        else
            TurnAs(1);

        if (useGrip)
            LoosenTail();
        if (useHandbrakeFriction)
            LoosenByHandbrake();
    }

    private void Measure()
    {
        var velocity = body.Velocity;
        (z, x) = (Vector3.Dot(Transform.Forward, velocity), Vector3.Dot(Transform.Right, velocity));
        smooth = Math.Clamp(MathF.Abs(z) / 10, 0, 1);
        float speed = velocity.Length();
        angle = speed > 0.01f ? MathF.Acos(Math.Clamp(z / speed, -1, 1)) * 180 / MathF.PI : 0;
        angleGlobal = MathF.Sign(x) * angle;
        clampedAngleNormalized = Math.Clamp(angle / optimalAngle, 0, 1) * temp_RearSidewaysGripFactor;
        force = MathF.Sign(x) * 1000 * MathF.Pow(clampedAngleNormalized, 4) * intensity * smooth;
    }

    private void Push()
    {
        body.AddForceAt(Transform.Right * -force, Transform.PointToWorld(forcePosition));
        float share = clampedAngleNormalized * clampedAngleNormalized;
        TurnAs(Math.Clamp(smooth * body.Mass * 0.01f * share * temp_inertia, inertiaLimits.X, inertiaLimits.Y) + 1);
        if (useStabiliser && controller is { throttleInput: < 0.1f, handbrakeInput: < 0.2f })
            body.AddTorque(Transform.Up * (angleGlobal * smooth * straighten));
    }

    /// <summary>As if it were so many times harder to turn.</summary>
    private void TurnAs(float factor)
    {
        if (!useInertia || factor == body_inertiaFactor)
            return;

        body_inertiaFactor = factor;
        body.Inertia = temp_bodyInertiaVec * factor;
    }

    private void LoosenTail()
    {
        if (controller is { isInDrift: true })
            return;

        float k = clampedAngleNormalized, speed = MathF.Abs(z);
        angleFactorOptimal = k < 1 ? 1 - k : k;
        float forwards = Math.Clamp(speed * forwardGripSpeedDefactor * temp_RearForwardGripFactor, 0, 0.1f);
        float sideways = Math.Clamp(speed * sidewaysGripSpeedDefactor, 0, 0.2f);
        float share = angleFactorOptimal * angleFactorOptimal / temp_RearSidewaysGripFactor;
        Grip(
            axles.rearAxle,
            temp_RearForwardGripFactor - share * forwards + rearGripStickCloseThrottleThreshold,
            temp_RearSidewaysGripFactor - (controller?.throttle ?? 0) * share * sideways + rearGripStickCloseThrottleThreshold);
    }

    private void LoosenByHandbrake()
    {
        if (MathF.Abs(z) <= handBrakeSpeed)
            hBrakeGrip = 1;
        else if (controller is { handbrakeInput: > 0.1f })
            hBrakeGrip = handBrakeGripFactor;
        else
            hBrakeGrip = MathF.Min(1, hBrakeGrip + Clock.Step / handBrakeGripBackSpeed);

        Grip(axles.rearAxle, hBrakeGrip * temp_RearForwardGripFactor, hBrakeGrip * temp_RearSidewaysGripFactor);
    }

    private static void Grip(Axle axle, float forwards, float sideways)
    {
        foreach (var wheel in axle.wheels)
            (wheel.forwardGripFactor, wheel.sidewaysGripFactor) = (forwards, sideways);
    }
}
