namespace VirovovIror.Vehicles;

// The engine: torque curve, friction, idling, starter, limiter, fuel.
public partial class Drivetrain
{
    private const float starterPulse = 0.1f; // seconds
    private const float starterPause = 0.2f;

    public float maxPower = 210;

    /// <summary>As last found by <see cref="CalcValues"/>.</summary>
    public float originalMaxPower = 210;
    public float maxPowerRPM = 5000;
    public float maxTorque = 360;
    public float maxTorqueRPM = 2500;
    public float minRPM = 1000;
    public float maxRPM = 6000;
    public bool canStall;

    /// <summary>Without it the engine runs past its limit.</summary>
    public bool revLimiter;

    /// <summary>Seconds without throttle at each touch of the limit.</summary>
    public float revLimiterTime = 0.1f;
    public bool revLimiterTriggered;
    public bool revLimiterReleased;
    public float engineInertia = 0.3f;
    public float drivetrainInertia = 0.02f;

    /// <summary>Share of the torque at most power.</summary>
    public float engineFrictionFactor = 0.25f;

    /// <summary>Axis about which the engine shakes the body.</summary>
    public Vector3 engineOrientation = Vector3.UnitZ;

    /// <summary>Rows of rpm and torque, rising rpm from 0 on; they take the place of the four peak values.</summary>
    public bool engineTorqueFromFile;
    public List<Vector2> torqueRPMValues = [];

    /// <summary>Of torque, friction and inertia.</summary>
    public float powerMultiplier = 1;
    public float externalMultiplier = 1;

    /// <summary>The factor of the last <see cref="CalcValues"/>.</summary>
    public float curveFactor = 1;

    public float maxNetTorque;
    public float maxNetTorqueRPM;
    public float maxNetPower;
    public float maxNetPowerRPM;

    /// <summary>Litres a second and on 100 km, at present.</summary>
    public float istantConsumption;
    public float currentConsumption;

    /// <summary>Some tank has something left.</summary>
    public bool fuel = true;
    public FuelTank[] fuelTanks = [];

    private float maxPowerEngineTorque;
    private float idlethrottleMinRPMDown;
    private float idleNetTorque;
    private float startThrottle;
    private float startTorque;
    private float starterTime;
    private float revLimiterTimer;
    private double nextStartImpulse;
    private float RPMAtSpeedInLastGear;

    /// <summary>Litres on 100 km at <see cref="fuelConsumptionSpeed"/>, in true km/h.</summary>
    public float fuelConsumptionAtCostantSpeed { get; set => field = MathF.Max(0, value); } = 4.3f;

    public float fuelConsumptionSpeed { get; set => field = MathF.Max(1, value); } = 130;

    /// <summary>After a change of power or torque values.</summary>
    /// <param name="externalFactor">Kept for those who ask.</param>
    /// <param name="setMaxPower">Also finds the peak values themselves, for an engine from a table.</param>
    public virtual void CalcValues(float externalFactor, bool setMaxPower)
    {
        maxPowerEngineTorque = CalcEngineTorque(1, maxPowerRPM);
        maxNetTorque = maxNetPower = 0;
        float torqueBefore = 0, powerBefore = 0;
        for (int speed = (int)minRPM; speed <= maxRPM; speed++)
        {
            float gross = CalcEngineTorque(1, speed);
            float net = gross - CalcEngineFrictionTorque(1, speed);
            float power = net * speed * RPM2angularVelo * KW2CV * 0.001f;
            if (net > maxNetTorque)
                (maxNetTorque, maxNetTorqueRPM) = (net, speed);

            if (power > maxNetPower)
                (maxNetPower, maxNetPowerRPM) = (power, speed);

            if (!setMaxPower)
                continue;

            power = gross * speed * RPM2angularVelo * KW2CV * 0.001f;
            if (gross > torqueBefore)
                (maxTorque, maxTorqueRPM, torqueBefore) = (gross, speed, gross);

            if (power > powerBefore)
                (maxPower, maxPowerRPM, powerBefore) = (power, speed, power);
        }

        maxPowerEngineTorque = CalcEngineTorque(1, maxPowerRPM);
        curveFactor = externalFactor;
        originalMaxPower = maxPower;
    }

    public float CalcEngineTorque(float factor, float rpm)
    {
        if (engineTorqueFromFile)
            return factor * TorqueFromTable(rpm);

        if (rpm < 0)
            return 0;

        if (rpm < maxTorqueRPM)
        {
            float below = rpm / maxTorqueRPM - 1;
            return factor * maxTorque * (1 - below * below);
        }

        float atMaxPower = 1000 * maxPower * CV2KW / (maxPowerRPM * RPM2angularVelo);
        float share = (rpm - maxTorqueRPM) / MathF.Max(1, maxPowerRPM - maxTorqueRPM);
        return factor * MathF.Max(0, maxTorque - share * share * (maxTorque - atMaxPower));
    }

    public float CalcEngineFrictionTorque(float factor, float rpm)
    {
        float still = rpm >= minRPM ? 0.1f : 1 - 0.9f * rpm / minRPM;
        return maxPowerEngineTorque * factor * engineFrictionFactor * (still + (1 - still) * rpm / maxRPM);
    }

    /// <summary>Metric horsepower.</summary>
    /// <param name="total">Less friction.</param>
    public float CalcEnginePower(float rpm, bool total, float factor)
    {
        float friction = total ? CalcEngineFrictionTorque(factor, rpm) : 0;
        return (CalcEngineTorque(factor, rpm) - friction) * rpm * RPM2angularVelo * KW2CV * 0.001f;
    }

    /// <summary>The smallest throttle at which the engine goes on turning.</summary>
    public void CalcIdleThrottle()
    {
        float friction = powerMultiplier * maxPowerEngineTorque * engineFrictionFactor * (0.9f * minRPM / maxRPM + 0.1f);
        float full = CalcEngineTorque(powerMultiplier, minRPM);
        idleNetTorque = full - friction;
        float share = full > 0 ? MathF.Ceiling(friction / full * 10000) / 10000 : 1;
        idlethrottle = idlethrottleMinRPMDown = Math.Clamp(share, 0, 1);
    }

    /// <param name="speed">True km/h.</param>
    public float CalcRPMAtSpeedInLastGear(float speed)
    {
        if (speed <= 0 || axles.allWheels.Length == 0)
            return 0;

        return speed / (2 * axles.allWheels[0].radius * 0.1885f / (MathF.Abs(gearRatios[^1]) * finalDriveRatio));
    }

    private float TorqueFromTable(float rpm)
    {
        for (int i = 0; i < torqueRPMValues.Count; i++)
        {
            if (torqueRPMValues[i].X <= rpm)
                continue;

            if (i == 0)
                return 0;

            Vector2 low = torqueRPMValues[i - 1], high = torqueRPMValues[i];
            return low.Y + (high.Y - low.Y) * (rpm - low.X) / (high.X - low.X);
        }

        return 0;
    }

    private void RegulateIdle()
    {
        bool isIdling = rpm <= minRPM + 0.05f * maxRPM;
        idlethrottle = isIdling ? idlethrottleMinRPMDown * (minRPM + 500 - MathF.Max(rpm, minRPM)) * 0.002f : 0;
    }

    private void BurnFuel()
    {
        if (fuelTanks.Length == 0)
        {
            fuel = true;
            return;
        }

        float speed = MathF.Max(3.6f * velo, 50);
        float secondsFor100Km = 3600 * 100 / fuelConsumptionSpeed;
        float share = speed / fuelConsumptionSpeed;
        if (RPMAtSpeedInLastGear != 0)
        {
            istantConsumption = share * share * rpm * throttle * fuelConsumptionAtCostantSpeed
                / (RPMAtSpeedInLastGear * secondsFor100Km);
        }

        currentConsumption = velo > 1 ? 100000 * istantConsumption / velo : 0;
        fuel = false;
        foreach (var tank in fuelTanks)
            fuel |= tank.currentFuel > 0;
    }

    private void RunEngine()
    {
        torque = fuel ? CalcEngineTorque(powerMultiplier, rpm) * (throttle + startThrottle) : 0;
        frictionTorque = CalcEngineFrictionTorque(powerMultiplier, rpm);
        netTorque = rpm < turningRPM ? 0 : torque - frictionTorque;
        startThrottle = startTorque = 0;
        if (rpm < minRPM)
            TurnStarter();

        netTorqueImpulse = (netTorque + startTorque) * Clock.Step;
        LimitSpeed();
        rpm = engineAngularVelo * angularVelo2RPM;
        tachometer.Value = rpm / maxRPM;
    }

    private void TurnStarter()
    {
        startThrottle = 1 - rpm / minRPM;
        if (!startEngine || Clock.Now <= nextStartImpulse)
        {
            starterTime = 0;
            return;
        }

        startTorque = fuel ? idleNetTorque : 0;
        startThrottle = 1;
        starterTime += Clock.Step;
        if (starterTime >= starterPulse)
            nextStartImpulse = Clock.Now + starterPause;
    }

    private void LimitSpeed()
    {
        if (engineAngularVelo >= maxRPM * RPM2angularVelo)
        {
            if (revLimiter && revLimiterTime == 0)
                engineAngularVelo = maxRPM * RPM2angularVelo;
            else
                revLimiterTriggered = true;
        }
        else if (engineAngularVelo <= minRPM * RPM2angularVelo && !canStall)
        {
            engineAngularVelo = minRPM * RPM2angularVelo;
        }

        engineAngularVelo = startEngine ? MathF.Max(0, engineAngularVelo) : 0;
    }

    private void TimeRevLimiter()
    {
        revLimiterReleased = false;
        if (!revLimiter)
        {
            revLimiterTriggered = false;
            return;
        }

        if (!revLimiterTriggered)
            return;

        revLimiterTimer += Clock.Step;
        if (revLimiterTimer < revLimiterTime)
            return;

        revLimiterTimer = 0;
        revLimiterTriggered = false;
        revLimiterReleased = true;
    }
}
