using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

// One physics step: find the ground, press the spring, push the body, turn the wheel.
public partial class Wheel
{
    /// <summary>Below these speeds (m/s) a wheel also holds against the slope: sideways, and forwards when braked.</summary>
    private const float sideHoldSpeed = 2;
    private const float brakeHoldSpeed = 1;

    /// <summary>Share of each change of spin that a step takes back; keeps locked and spinning wheels from shivering.</summary>
    private const float spinCalm = 0.85f;

    /// <summary>Metres between the pieces of a mark, and of a track in the snow, which is to be seen further back.</summary>
    private const float markStep = 0.1f;
    private const float printStep = 0.6f;

    /// <summary>Car speed in true km/h.</summary>
    public float velo;

    private Vector3 up;
    private Vector3 wheelVelo;
    private Vector3 groundNormal;
    private Vector3 rightNormal;
    private Vector3 forwardNormal;
    private float cos;

    private static float Gravity => -Simulation.Gravity.Y;

    protected override void PhysicsStep()
    {
        if (axlesNumber == 0 || skipWheelUpdate || !isLinked || body.IsKinematic)
            return;

        (lastCompression, stepTime) = (compression, Clock.Now);
        velo = 3.6f * cardynamics.velo;
        var hub = Transform.Position;
        var turn = Transform.Rotation;
        up = Vector3.Transform(Vector3.UnitY, turn);
        if (camber != 0)
            up = Vector3.Transform(up, Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitZ, turn), -camber / degrees));

        wheelVelo = body.VelocityAt(hub);
        float frictionDelta = SumFriction();
        FindGround(hub);
        if (!onGroundDown)
        {
            HangFree(frictionDelta);
            return;
        }

        cos = Vector3.Dot(hitDown.Normal, up);
        groundNormal = hitDown.Normal;
        float bumpStop = PressSpring(hub);
        normalForce = suspensionForce + bumpStop;

        // Where the wheel is in this very step: a remembered place would pitch the car at speed.
        var wheelPlace = hub - up * (suspensionTravel - compression);
        var force = RoadForce(normalForce, groundNormal) + groundNormal * suspensionForce;
        Spin(frictionDelta);
        LeanTyre(turn);
        force += HoldingForce();
        body.AddForceAt(force, wheelPlace);
        MeasureSlide();
    }

    /// <summary>One step of a car that others move: the wheel stands on the ground and rolls along, without any force.</summary>
    /// <param name="speed">m/s of the car, forwards.</param>
    /// <param name="angle">Degrees to the right by which the car steers.</param>
    public void RollAlong(float speed, float angle)
    {
        if (!isLinked)
            return;

        (lastCompression, stepTime) = (compression, Clock.Now);
        up = Vector3.Transform(Vector3.UnitY, Transform.Rotation);
        radiusLoaded = radius - body.Mass * Gravity / (2 * MathF.Max(axlesNumber, 1) * verticalTireStiffness);
        FindGround(Transform.Position);
        float length = onGroundDown ? hitDown.Distance - radiusLoaded : suspensionTravel;
        compression = Math.Clamp(suspensionTravel - length, 0, suspensionTravel);
        angularVelocity = speed / radius;
        steering = maxSteeringAngle > 0 ? Math.Clamp(angle / maxSteeringAngle, -1, 1) : 0;
    }

    /// <summary>Bearing, rolling, brakes. Returns by how much they slow the wheel in this step.</summary>
    private float SumFriction()
    {
        float rolling = normalForce * rollingFrictionCoefficient * radiusLoaded;
        totalRotationalInertia = rotationalInertia + drivetrainInertia;
        totalFrictionTorque = bearingFriction + rolling + 2 * (brakeFrictionTorque * brake + handbrakeFrictionTorque * handbrake);
        oldNormalVelocity = normalVelocity;
        totalFrictionTorqueImpulse = totalFrictionTorque * Clock.Step;
        return totalFrictionTorqueImpulse / totalRotationalInertia;
    }

    private void FindGround(Vector3 hub)
    {
        castsInThisStep = !isDeviceSlow || !castsInThisStep;
        if (castsInThisStep)
            onGroundDown = Casts.Ray(hub, -up, suspensionTravel + radiusLoaded, ground, out hitDown);
    }

    private void HangFree(float frictionDelta)
    {
        compression = normalForce = roadTorqueImpulse = wheelImpulse = wheelRoadVeloLat = absRoadVelo = 0;
        wheelTireVelo = suspensionForce = roadDistance = relaxLong = Fx = Fy = Mz = 0;
        idealSlipRatio = slipRatio = longitudinalSlip = lateralSlip = slipVelo = slipVeloSmoke = slipSkidAmount = 0;
        radiusLoaded = radius;
        springLength = suspensionTravel;
        lastSkid = -1;
        rimScraping = false;
        float spin = angularVelocity + lockingTorqueImpulse / totalRotationalInertia;
        angularVelocity = Maths.MoveTowards(spin, 0, frictionDelta);
    }

    /// <summary>Sets spring and tyre; returns the force of the bump stop, which has acted already.</summary>
    private float PressSpring(Vector3 hub)
    {
        roadDistance = hitDown.Distance;
        normalVelocity = -Vector3.Dot(wheelVelo, cos >= 0.99f ? groundNormal * cos : up);
        deltaVelocity = normalVelocity - oldNormalVelocity;
        float nextVelocity = normalVelocity + deltaVelocity;

        FillTyre();
        if (!HasCarcass)
            springLength = roadDistance - radiusLoaded;

        float pressed = suspensionTravel - springLength;
        float overTravel = pressed - suspensionTravel;
        compression = Math.Clamp(pressed, 0, suspensionTravel);
        tireForce = HasCarcass ? TireForce() : 0;
        SuspensionForce(compression);
        if (overTravel < 0 && pressed + nextVelocity * Clock.Step < suspensionTravel)
            return 0;

        float force = MathF.Max(0, BumpStopForce(overTravel) - suspensionForce);
        body.AddForceAt(up * force, hub);
        return force;
    }

    private void FillTyre()
    {
        rimScraping = tirePuncture;
        if (tirePuncture)
        {
            gripPressure = 0.1f;
            radiusLoaded = radius - sidewallHeight;
        }
        else
        {
            gripPressure = HasCarcass ? MathF.Min(1, MathF.Sqrt(MathF.Max(0.5f, pressure / optimalPressure))) : 1;
            if (!HasCarcass)
                radiusLoaded = radius;
        }

        if (!HasCarcass)
            deflectionVelocity = lateralTireStiffness = longitudinalTireStiffness = 0;
    }

    /// <summary>What the road does to the tyre along the ground.</summary>
    public Vector3 RoadForce(float normalForce, Vector3 groundNormal)
    {
        FeelSurface();
        float steered = maxSteeringAngle * steering / degrees;
        var (sin, cosine) = MathF.SinCos(steered);
        var right = Transform.DirectionToWorld(new Vector3(cosine, 0, -sin));
        float tilt = Math.Clamp(Vector3.Dot(right, groundNormal), -1, 1);
        rightNormal = Maths.Normalized(right - groundNormal * tilt);
        forwardNormal = Vector3.Cross(rightNormal, groundNormal);
        inclination = Math.Clamp(-(degrees * MathF.Asin(tilt) + camber), -15, 15);
        wheelRoadVelo = Vector3.Dot(wheelVelo, forwardNormal);
        wheelRoadVeloLat = Vector3.Dot(wheelVelo, rightNormal);

        var forces = CalcForces(normalForce);
        roadTorqueImpulse = forces.X * radiusLoaded * Clock.Step;
        bool isDriven = drivetrain is { ratio: not 0, clutchPosition: not 0 };
        wheelImpulse = isDriven
            ? CalcWheelImpulse(totalFrictionTorqueImpulse, roadTorqueImpulse, totalRotationalInertia, angularVelocity)
            : 0;
        return forwardNormal * forces.X + rightNormal * forces.Y;
    }

    /// <summary>What road and brakes do to the drivetrain in one step.</summary>
    public float CalcWheelImpulse(
        float totalFrictionTorqueImpulse, float roadTorqueImpulse, float totalRotationalInertia, float angularVelocity)
    {
        float spin = totalRotationalInertia * angularVelocity;
        return -(Math.Clamp(spin, -totalFrictionTorqueImpulse, totalFrictionTorqueImpulse) + roadTorqueImpulse);
    }

    private void FeelSurface()
    {
        var table = cardynamics.physicMaterials;
        if (table.Count == 0)
            return;

        physicMaterial = hitDown.Surface;
        var row = table[0];
        for (int i = 0; i < table.Count; i++)
        {
            if (table[i].physicMaterial == physicMaterial)
            {
                row = table[i];
                break;
            }
        }

        (gripMaterial, staticFrictionCoefficient) = (row.grip, row.staticFriction);
        rollingFrictionCoefficient = row.rollingFriction;
        (isSkidSmoke, isSkidMark, isDirty, surfaceType) = (row.isSkidSmoke, row.isSkidMark, row.isDirty, row.surfaceType);
        (print, spray) = (row.print, row.spray);
    }

    private void Spin(float frictionDelta)
    {
        float old = angularVelocity;
        float spin = old + (lockingTorqueImpulse - roadTorqueImpulse) / totalRotationalInertia;
        spin = Maths.MoveTowards(spin, 0, frictionDelta);
        angularVelocity = spin - spinCalm * (spin - old) * Math.Clamp(cardynamics.invFixedTimeStepScalar, 0, 1);
    }

    /// <summary>A tyre pushed to the side carries its load beside the rim.</summary>
    private void LeanTyre(Quaternion turn)
    {
        if (!HasCarcass || lateralTireStiffness == 0)
            return;

        float deflection = Fy / lateralTireStiffness;
        if (MathF.Abs(deflection) <= 0.0001f)
            return;

        body.AddTorque(Vector3.Transform(Vector3.UnitZ, turn) * (-deflection * normalForce));
        Mz += Fx * deflection;
    }

    /// <summary>
    /// The tyre at rest is a damper and would creep down every slope. So the wheel takes over exactly its share of the weight:
    /// sideways always, along its way as far as it is braked.
    /// </summary>
    private Vector3 HoldingForce()
    {
        float speed = body.Velocity.LengthSquared();
        if (speed > sideHoldSpeed * sideHoldSpeed || groundNormal.Y < 0.2f)
            return Vector3.Zero;

        float weight = normalForce / groundNormal.Y;
        float most = weight * staticFrictionCoefficient * gripMaterial;
        var force = rightNormal * Math.Clamp(weight * rightNormal.Y, -most, most);
        if (speed < brakeHoldSpeed * brakeHoldSpeed)
            force += forwardNormal * Math.Clamp(weight * forwardNormal.Y * MathF.Max(brake, handbrake), -most, most);

        return force;
    }

    private void MeasureSlide()
    {
        float along = MathF.Abs(wheelTireVelo - wheelRoadVelo);
        float across = Vector3.Dot(wheelVelo, body.Transform.Right);
        slipVelo = MathF.Sqrt(along * along + across * across);
        slipVeloSmoke = MathF.Sqrt(along * along + 0.001f * MathF.Abs(across));
        bool marks = isSkidMark && slipVelo > slipVeloThreshold;
        slipSkidAmount = marks ? (slipVelo - slipVeloThreshold) / 15 : 0;
        if (skidmarks.Alive() is not { } track || !marks && print <= 0 || hitDown.Object.Layer == noSkidMarksLayer)
        {
            lastSkid = -1;
            return;
        }

        (track.markWidth, track.minDistance) = (width, marks ? markStep : printStep);
        lastSkid = track.AddSkidMark(hitDown.Point, groundNormal, MathF.Max(slipSkidAmount, print), lastSkid);
    }
}
