using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Base of helpers that change how a sliding car behaves. They work above a speed and take all back below it.</summary>
public abstract class Modifier : Behaviour
{
    /// <summary>True km/h.</summary>
    public float minVelocity = 35;

    /// <summary>0 to 1.</summary>
    public float overallStrength = 0.5f;
    public float COGHelperStrength = 1;
    public float torqueHelperStrength = 1;
    public float gripHelperStrength = 1;

    // Of the last step.
    public float COGYShift;
    public float torque;
    public float gripSlip;
    public float gripVelo;
    public float lateralSlip;
    public float absLateralSlip;
    public float veloKmh;

    protected CarDynamics carDynamics = null!; // these from Started on
    protected Axles axles = null!;
    protected Body body = null!;

    private bool isAtWork;

    protected abstract void COGHelper(ref float COGYShift, float absLateralSlip, float strength);

    protected abstract void TorqueHelper(ref float torque, float absLateralSlip, float lateralSlip, float strength);

    protected abstract void GripHelper(ref float gripSlip, ref float gripVelo, float absLateralSlip, float strength);

    protected abstract void ResetParameters();

    protected override void Started()
    {
        (carDynamics, axles, body) = (Object.Get<CarDynamics>()!, Object.Get<Axles>()!, Object.Get<Body>()!);
        COGHelperStrength = MathF.Max(0, COGHelperStrength);
        torqueHelperStrength = MathF.Max(0, torqueHelperStrength);
        gripHelperStrength = MathF.Max(0, gripHelperStrength);
    }

    protected override void Switched(bool on)
    {
        if (!on)
            Rest();
    }

    protected override void PhysicsStep()
    {
        overallStrength = Math.Clamp(overallStrength, 0, 1);
        veloKmh = MathF.Abs(3.6f * carDynamics.velo);
        if (veloKmh <= minVelocity)
        {
            Rest();
            return;
        }

        isAtWork = true;
        lateralSlip = absLateralSlip = 0;
        foreach (var wheel in axles.allWheels)
        {
            if (MathF.Abs(wheel.lateralSlip) > absLateralSlip)
                (lateralSlip, absLateralSlip) = (wheel.lateralSlip, MathF.Abs(wheel.lateralSlip));
        }

        COGHelper(ref COGYShift, absLateralSlip, overallStrength);
        TorqueHelper(ref torque, absLateralSlip, lateralSlip, overallStrength);
        GripHelper(ref gripSlip, ref gripVelo, absLateralSlip, overallStrength);
    }

    private void Rest()
    {
        if (isAtWork)
            ResetParameters();

        isAtWork = false;
    }
}
