namespace VirovovIror.Vehicles;

// The tyre: how hard it pulls at a load and a slip, and how its slip builds up.
public partial class Wheel
{
    private const float idealSlipLoadStep = 0.5f; // kN between two entries of the tables
    private const float formulaMaxLoad = 20; // kN; the formulas do not reach further

    /// <summary>Coefficients of the tyre formula: sideways, forward, aligning. Loads in kN.</summary>
    public float[] a = [1.5f, -40, 1600, 2600, 8.7f, 0.014f, -0.24f, 1, -0.03f, -0.0013f, -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    public float[] b = [1.5f, -80, 1950, 23.3f, 390, 0.05f, 0, 0.055f, -0.024f, 0.014f, 0.26f];
    public float[] c =
    [
        2.2f, -3.9f, -3.9f, -1.26f, -8.2f, 0.025f, 0, 0.044f, -0.58f, 0.18f, 0.043f, 0.048f, -0.0035f, -0.18f, 0.14f, -1.029f,
        0.27f, -1.1f
    ];

    /// <summary>Slips of the best grip, for loads of 0.5, 1.0, 1.5 ... kN. Empty: not calculated yet.</summary>
    public float[] slipRatio_hat = [];
    public float[] slipAngle_hat = [];

    /// <summary>Most that the tyre can do at its present load: forward, sideways, aligning.</summary>
    public float maxFy;
    public float maxFx;
    public float maxMz;

    /// <summary>Degrees between the wheel and the upright on the road.</summary>
    public float inclination;

    /// <summary>The slips as the tyre has taken them up so far; with them it goes on after a rewind.</summary>
    public float differentialSlipRatio;
    public float tanSlipAngle;

    private float m_gripMaterial = 1;
    private float gripPressure = 1;
    private float relaxLong;
    private float relaxLat;
    private float longitudinalTireStiffness;
    private float lateralTireStiffness;
    private float absRoadVelo;
    private float wheelRoadVeloLat;

    /// <summary>A quick arc tangent, good to some thousandths.</summary>
    public static float PseudoAtan(float x)
    {
        float size = MathF.Abs(x);
        return (1 + 1.1f * size) * x / (1 + 2 * (1.6f * size + 1.1f * x * x) / MathF.PI);
    }

    /// <param name="Fz">Load in kN.</param>
    /// <param name="slipRatio">1: the tyre turns twice as fast as the road goes by.</param>
    public float CalcLongitudinalForce(float Fz, float slipRatio)
    {
        float peak = (b[1] * Fz + b[2]) * Fz * forwardGripFactor * m_gripMaterial;
        float rise = (b[3] * Fz + b[4]) * Fz * MathF.Exp(-b[5] * Fz);
        maxFy = peak;
        relaxLong = HasCarcass && longitudinalTireStiffness > 0 ? rise / longitudinalTireStiffness : 0;
        return Curve(b[0], peak, rise, (b[6] * Fz + b[7]) * Fz + b[8], 100 * slipRatio);
    }

    /// <param name="Fz">Load in kN.</param>
    /// <param name="slipAngle">Degrees.</param>
    /// <param name="inclination">Degrees.</param>
    public float CalcLateralForce(float Fz, float slipAngle, float inclination)
    {
        float peak = (a[1] * Fz + a[2]) * Fz * sidewaysGripFactor * m_gripMaterial;
        float rise = a[3] * MathF.Sin(2 * PseudoAtan(Fz / a[4])) * (1 - a[5] * MathF.Abs(inclination));
        maxFx = peak;
        relaxLat = HasCarcass && lateralTireStiffness > 0 ? rise / lateralTireStiffness : 0;
        float lean = MathF.Abs(Math.Clamp(100 * absRoadVelo, 0, 1) * inclination);
        return Curve(a[0], peak, rise, a[6] * Fz + a[7], slipAngle) + a[13] + a[12] * Fz - a[11] * Fz * lean;
    }

    /// <param name="Fz">Load in kN.</param>
    /// <param name="slipAngle">Degrees.</param>
    /// <param name="inclination">Degrees.</param>
    public float CalcAligningForce(float Fz, float slipAngle, float inclination)
    {
        float lean = MathF.Abs(inclination);
        float peak = (c[1] * Fz + c[2]) * Fz * sidewaysGripFactor * m_gripMaterial;
        float rise = (c[3] * Fz + c[4]) * Fz * (1 - c[6] * lean) * MathF.Exp(-c[5] * Fz);
        maxMz = peak;
        float bend = ((c[7] * Fz + c[8]) * Fz + c[9]) * (1 - c[10] * lean);
        return Curve(c[0], peak, rise, bend, slipAngle) + c[17] + c[16] * Fz + (c[14] * Fz + c[15]) * Fz * inclination;
    }

    /// <summary>Finds the slips at which the tyre grips best. Needed after every change of tyres or grip factors.</summary>
    public void CalculateIdealSlipRatioIdealSlipAngle(int tablesize)
    {
        const int steps = 400;
        float ground = m_gripMaterial;
        m_gripMaterial = 1; // the tyre's own values: it may stand on ice while somebody changes the car
        Array.Resize(ref slipRatio_hat, tablesize);
        Array.Resize(ref slipAngle_hat, tablesize);
        for (int i = 0; i < tablesize; i++)
        {
            float load = (i + 1) * idealSlipLoadStep;
            float bestForward = 0, bestSideways = 0;
            for (int step = 0; step < steps; step++)
            {
                float ratio = -2 + step * (4f / steps), angle = -20 + step * (40f / steps);
                if (CalcLongitudinalForce(load, ratio) is var forward && forward > bestForward)
                    (bestForward, slipRatio_hat[i]) = (forward, ratio);

                if (CalcLateralForce(load, angle, 0) is var sideways && sideways > bestSideways)
                    (bestSideways, slipAngle_hat[i]) = (sideways, angle);
            }
        }

        m_gripMaterial = ground;
    }

    /// <summary>Takes over what another wheel with the same tyre has found.</summary>
    internal void TakeIdealSlips(Wheel twin)
    {
        slipRatio_hat = [.. twin.slipRatio_hat];
        slipAngle_hat = [.. twin.slipAngle_hat];
    }

    /// <summary>Forward, sideways and aligning force at this load in newtons; the slips go on by one step.</summary>
    public Vector3 CalcForces(float Fz)
    {
        float load = 0.001f * Fz;
        float gripLoad = Math.Clamp(load / formulaMaxLoad, 1, 2);
        load = MathF.Min(load, formulaMaxLoad);
        LookupIdealSlipRatioIdealSlipAngle(load);
        wheelTireVelo = angularVelocity * radiusLoaded;
        absRoadVelo = MathF.Abs(wheelRoadVelo);
        if (load <= 0)
            return Vector3.Zero;

        FollowSlips();
        longitudinalSlip = idealSlipRatio != 0 ? slipRatio / idealSlipRatio : 0;
        lateralSlip = idealSlipAngle != 0 ? slipAngle / idealSlipAngle : 0;
        float combined = MathF.Max(MathF.Sqrt(longitudinalSlip * longitudinalSlip + lateralSlip * lateralSlip), 0.0001f);

        m_gripMaterial = gripLoad * (gripMaterial + gripSlip + gripVelo) * gripPressure;
        Fx = longitudinalSlip / combined * CalcLongitudinalForce(load, combined * idealSlipRatio);
        Fy = lateralSlip / combined * CalcLateralForce(load, combined * idealSlipAngle, inclination);
        bool turnsBack = cardynamics.enableForceFeedback && maxSteeringAngle != 0;
        Mz = turnsBack ? CalcAligningForce(load, slipAngle, inclination) : 0;
        if (!float.IsFinite(Fx))
            Fx = 0;

        if (!float.IsFinite(Fy))
            Fy = 0;

        return new Vector3(Fx, Fy, Mz);
    }

    private bool HasCarcass => pressure != 0 && tirePressureEnabled && !tirePuncture;

    /// <summary>The tyre curve: straight at first, then a peak, then falling.</summary>
    private static float Curve(float shape, float peak, float rise, float bend, float slip)
    {
        float steepness = shape * peak;
        if (steepness == 0)
            return 0;

        float x = rise / steepness * slip;
        return peak * MathF.Sin(shape * PseudoAtan(x - bend * (x - PseudoAtan(x))));
    }

    private void LookupIdealSlipRatioIdealSlipAngle(float load)
    {
        int last = slipRatio_hat.Length - 1;
        if (last < 0)
            return;

        if (load < idealSlipLoadStep)
        {
            (idealSlipRatio, idealSlipAngle) = (slipRatio_hat[0], slipAngle_hat[0]);
            return;
        }

        int i = Math.Min(Math.Max(0, (int)(load / idealSlipLoadStep) - 1), last);
        if (i == last)
        {
            (idealSlipRatio, idealSlipAngle) = (slipRatio_hat[last], slipAngle_hat[last]);
            return;
        }

        float share = (load - idealSlipLoadStep * (i + 1)) / idealSlipLoadStep;
        idealSlipRatio = (1 - share) * slipRatio_hat[i] + share * slipRatio_hat[i + 1];
        idealSlipAngle = (1 - share) * slipAngle_hat[i] + share * slipAngle_hat[i + 1];
    }

    /// <summary>
    /// A tyre takes its slip up over some way. Below <see cref="CarDynamics.dampAbsRoadVelo"/> the way is calculated as if the car
    /// went that fast: so a standing tyre is a damper and never rocks.
    /// </summary>
    private void FollowSlips()
    {
        float scalar = cardynamics.invFixedTimeStepScalar;
        float speedFactor = MathF.Max(1, 0.02f * velo);
        float wayLong = MathF.Max(100 * relaxLong, 0.35f * scalar) * speedFactor;
        float waySide = MathF.Max(100 * relaxLat, 0.5f * scalar) * speedFactor;
        float pace = MathF.Max(absRoadVelo, cardynamics.dampAbsRoadVelo);

        differentialSlipRatio += (wheelTireVelo - wheelRoadVelo - pace * differentialSlipRatio) / wayLong * Clock.Step;
        slipRatio = Math.Clamp(differentialSlipRatio, -1.5f, 1.5f);

        float divisor = 1;
        float half = idealSlipAngle / 2;
        if (wheelPos >= WheelPos.REAR_LEFT && half > 0 && MathF.Abs(slipAngle) < half)
            divisor = (half * cardynamics.factor + MathF.Abs(slipAngle) * (1 - cardynamics.factor)) / half;

        tanSlipAngle += (wheelRoadVeloLat - pace * tanSlipAngle) / waySide * Clock.Step;
        slipAngle = Math.Clamp(-PseudoAtan(tanSlipAngle) * degrees / divisor, -90, 90);
    }
}
