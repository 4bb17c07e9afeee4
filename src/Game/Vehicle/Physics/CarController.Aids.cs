namespace VirovovIror.Vehicles;

// Driver aids: steering within the grip of the tyres, traction and stability control, anti-lock brakes, drift steering.
public abstract partial class CarController
{
    // Speeds in true km/h. Thresholds are added to the slip at which the tyres grip best.
    public bool steerAssistance = true;
    public float SteerAssistanceMinVelocity = 20;
    public bool TCS = true;
    public float TCSThreshold;
    public float externalTCSThreshold;
    public float TCSMinVelocity = 20;
    public bool ABS = true;
    public float ABSThreshold;
    public float ABSMinVelocity = 20;
    public bool ESP = true;
    public float ESPStrength = 2;
    public float ESPMinVelocity = 35;

    /// <summary>At work in this step.</summary>
    public bool TCSTriggered;
    public bool ABSTriggered;
    public bool ESPTriggered;

    /// <summary>Steers against a drift by itself; angles in degrees.</summary>
    public bool UseDriftFixedSteer;
    public float driftFixedSteerMinVelo = 10;
    public float driftHelperFactor = 0.5f;
    public float optimalAngle = 20;
    public bool isInDrift;

    /// <summary>How much the driver steers with the slide: 0 to 2.</summary>
    public float slipDirInput;

    private const float degrees = 180 / MathF.PI;
    private const float leastSlide = 0.5f; // m/s from which the tail slides

    /// <summary>Radians a second that the car may turn faster than it is steered.</summary>
    private const float leastTurning = 0.08f;

    private float wheelbase = 2.6f;
    private float maxSteer = 1;
    private float steerTimer;
    private float driftCorrection;
    private float slideSide;

    /// <summary>
    /// m/s of the rear axle to the left. The middle of the car is no measure: in each tight turn it moves to the inside.
    /// </summary>
    private float tailSlide;

    /// <summary>Below 0: brake the left front wheel this much; above 0: the right one.</summary>
    private float stabilityBrake;

    private void MeasureDrift()
    {
        var speed = body.Velocity;
        float sideways = -Vector3.Dot(speed, Transform.Right);
        float forwards = MathF.Abs(Vector3.Dot(speed, Transform.Forward));
        slideSide = sideways;
        var tail = axles.rearAxle.wheels is [var wheel, ..] ? body.VelocityAt(wheel.Transform.Position) : speed;
        tailSlide = -Vector3.Dot(tail, Transform.Right);
        isInDrift = false;
        driftCorrection = 0;
        if (speed.LengthSquared() <= 100)
            return;

        float angle = MathF.Atan2(sideways, forwards) * degrees;
        float share = Math.Clamp(velo / (driftFixedSteerMinVelo + 10), 0, 1);
        driftCorrection = angle / optimalAngle * share * driftHelperFactor;
        isInDrift = MathF.Abs(angle) > optimalAngle;
    }

    private void HelpDriver()
    {
        bool isGrounded = drivetrain.OnGround();
        bool forwards = drivetrain.ratio > 0;
        slipDirInput = MathF.Abs(MathF.Sign(slideSide) + steerInput);
        bool steersAgainst = tailSlide * steerInput < 0 && MathF.Abs(tailSlide) > leastSlide;
        if (!steersAgainst && !isInDrift && steerAssistance && forwards && veloKmh > SteerAssistanceMinVelocity)
            KeepSteeringInGrip();
        else
            (steerTimer, maxSteer) = (0, 1);

        TCSTriggered = ESPTriggered = false;
        stabilityBrake = 0;
        bool pulls = drivetrain.clutchPosition >= 0.1f && throttle > drivetrain.idlethrottle;
        if (TCS && isGrounded && pulls && veloKmh > TCSMinVelocity)
        {
            KeepTraction(forwards);
            if (!forwards)
                CalmSwing();
        }

        if (ESP && forwards && isGrounded && veloKmh > ESPMinVelocity)
            KeepStable();
    }

    /// <summary>Turning the wheels further than the tyres can follow only makes them slide.</summary>
    private void KeepSteeringInGrip()
    {
        float slip = 0;
        foreach (var wheel in axles.allWheels)
            slip += wheel.lateralSlip;

        slip /= Math.Max(1, axles.allWheels.Length);
        maxSteer = Math.Clamp(1 - MathF.Abs(slip), -1, 1);
        if (steerTimer <= 1)
        {
            steerTimer += Clock.Step;
            maxSteer = 1 - steerTimer + steerTimer * maxSteer;
        }

        float old = steering;
        steering = maxSteer > 0 ? Math.Clamp(steering, -maxSteer, maxSteer) : 0.5f * MathF.Sign(slip) * maxSteer;
        steering -= (steering - old) * 40 * cardynamics.fixedTimeStepScalar * Clock.Step;
    }

    /// <summary>
    /// Backwards only steered wheels count: when they spin they do not hold the nose, and on ice it swings round at walking pace.
    /// </summary>
    private void KeepTraction(bool forwards)
    {
        float slip = 0, way = forwards ? 1 : -1;
        foreach (var wheel in drivetrain.poweredWheels)
        {
            if (forwards || wheel.maxSteeringAngle != 0)
                slip = MathF.Max(slip, MathF.Max(way * wheel.longitudinalSlip, MathF.Abs(wheel.lateralSlip)));
        }

        float excess = slip - TCSThreshold - externalTCSThreshold;
        if (excess <= 1)
            return;

        float allowed = Math.Clamp(2 - excess, 0, 1);
        TCSTriggered = allowed <= 0.9f;
        if (TCSTriggered)
            maxThrottle = allowed;
    }

    /// <summary>The nose points away from where the car goes: a front wheel is braked and pulls it back.</summary>
    private void KeepStable()
    {
        if (velo <= 1)
            return;

        CalmSwing();
        var up = Transform.Up;
        var way = body.Velocity;
        way = Maths.Normalized(way - up * Vector3.Dot(way, up));
        float angle = -MathF.Asin(Math.Clamp(Vector3.Dot(Vector3.Cross(Transform.Forward, way), up), -1, 1));
        if (MathF.Abs(angle) <= 0.1f)
            return;

        ESPTriggered = true;
        stabilityBrake = -angle * ESPStrength;
        maxThrottle = MathF.Max(maxThrottle - MathF.Abs(angle) * ESPStrength, drivetrain.idlethrottle);
    }

    /// <summary>
    /// Much throttle pushes a driven tail round, and backwards a driven nose, even when the driver steers straight on again: he gets
    /// less of it until the car turns as he steers.
    /// </summary>
    private void CalmSwing()
    {
        float curve = MathF.Tan(steering * axles.frontAxle.maxSteeringAngle / degrees) / wheelbase;
        float turning = MathF.Abs(Vector3.Dot(body.AngularVelocity, Transform.Up));
        float tooFast = turning - MathF.Abs(curve * velo) - leastTurning;
        if (tooFast > 0)
            maxThrottle = MathF.Max(maxThrottle - 2 * tooFast * ESPStrength, drivetrain.idlethrottle);
    }

    /// <summary>After the pedal's brake was handed to the wheels.</summary>
    private void HelpBrakes()
    {
        ABSTriggered = false;
        if (ABS && brake > 0 && veloKmh > ABSMinVelocity)
        {
            foreach (var wheel in axles.allWheels)
            {
                if (-wheel.longitudinalSlip < ABSThreshold + 1)
                    continue;

                wheel.brake = 0;
                ABSTriggered = true;
            }
        }

        if (stabilityBrake == 0 || axles.frontAxle is not { leftWheel: { } left, rightWheel: { } right })
            return;

        var braked = stabilityBrake < 0 ? left : right;
        braked.brake = Math.Clamp(braked.brake + MathF.Abs(stabilityBrake), 0, 1);
    }
}
