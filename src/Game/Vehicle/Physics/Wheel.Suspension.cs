namespace VirovovIror.Vehicles;

// Spring, damper, bump stop, and the air in the tyre.
public partial class Wheel
{
    private const float radialDampingRatio = 0.6f;

    /// <summary>Metres from the pressed hub to the wheel's present place, and how fast the tyre is pressed in.</summary>
    public float springLength;
    public float deflectionVelocity;
    public float suspensionForce;
    public float normalVelocity;

    private float oldNormalVelocity;
    private float deltaVelocity;
    private float roadDistance;
    private float sidewallHeight;
    public float verticalTireStiffness;
    private float tireDampingRate;
    private float tireForce;

    /// <summary>How hard the tyre is, from its size and pressure.</summary>
    public void SetTireStiffness()
    {
        sidewallHeight = MathF.Max(radius - rimRadius, 0.001f);
        verticalTireStiffness = radius / rimRadius * 0.25f * width * pressure * 1000 / sidewallHeight;
        tireDampingRate = 2 * MathF.Sqrt(mass * verticalTireStiffness) * radialDampingRatio;
        if (pressure == 0)
        {
            lateralTireStiffness = longitudinalTireStiffness = 0;
            return;
        }

        float stiffness = 4000 * width * (pressure + 0.24f * optimalPressure) * (1 - sidewallHeight / radius * (radius / width));
        lateralTireStiffness = stiffness is < 20000 and not 0 ? 20000 : stiffness;
        longitudinalTireStiffness = 4 * lateralTireStiffness;
    }

    /// <summary>Spring, damper and anti-roll bar; lets the tyre give way by one step.</summary>
    public float SuspensionForce(float compression)
    {
        float spring = suspensionRate * compression;
        normalVelocity += -0.05f * deltaVelocity - deflectionVelocity;
        float damper = DamperForce(normalVelocity);
        suspensionForce = MathF.Max(0, spring + damper + antiRollBarForce);
        if (!HasCarcass)
            return suspensionForce;

        float scalar = cardynamics.invFixedTimeStepScalar;
        deflectionVelocity += Clock.Step * (suspensionForce - tireForce) / MathF.Max(150 * scalar, mass);
        springLength += (deflectionVelocity - normalVelocity) * Clock.Step;
        if (springLength <= 0)
        {
            springLength = 0;
            suspensionForce += MathF.Max(0, damper + tireForce - suspensionForce);
        }
        else
        {
            springLength = MathF.Min(springLength, suspensionTravel);
        }

        if (scalar >= 1)
            deflectionVelocity = 0;

        return suspensionForce;
    }

    /// <param name="overtravel">Metres beyond the fully pressed spring; may be a little below 0.</param>
    public float BumpStopForce(float overtravel)
    {
        float load = body.Mass / axlesNumber / axleWheelsLength;
        float scalar = cardynamics.fixedTimeStepScalar;
        float rate = load * Gravity * 32 * Math.Clamp(2 * scalar, 0, 1) * axleWheelsLength;
        float closing = -Vector3.Dot(wheelVelo, cos >= 0.8f ? groundNormal * cos : up);
        return (overtravel + 0.01f) * rate + closing * 2 * MathF.Sqrt(load * rate) * scalar;
    }

    /// <summary>With what the pressed tyre pushes back.</summary>
    public float TireForce()
    {
        radiusLoaded = Math.Clamp(roadDistance - springLength, radius - sidewallHeight, radius);
        float deflection = Math.Clamp(radius - radiusLoaded, 0, sidewallHeight);
        return MathF.Max(0, deflection * verticalTireStiffness + deflectionVelocity * tireDampingRate);
    }

    private float DamperForce(float speed)
    {
        float knee = cardynamics.transitionDamperVelo;
        if (speed > 0)
            return bumpRate * (speed < knee ? speed : knee + (speed - knee) * fastBumpFactor);

        return reboundRate * (speed > -knee ? speed : (speed + knee) * fastReboundFactor - knee);
    }

    private void ResetCarcass()
    {
        radiusLoaded = radius;
        springLength = suspensionTravel;
        deflectionVelocity = normalVelocity = oldNormalVelocity = 0;
    }
}
