namespace VirovovIror.Vehicles;

/// <summary>Makes a sliding car easier to hold: it sits lower, turns back by itself and grips better.</summary>
public class Arcader : Modifier
{
    private const float mostShift = 0.35f; // metres
    private const float mostTorque = 10000; // Nm at one ideal slip too much

    protected override void COGHelper(ref float COGYShift, float absLateralSlip, float strength)
    {
        COGYShift = COGHelperStrength * Math.Clamp(absLateralSlip, 0, 1) * mostShift * strength;
        if (carDynamics.centerOfMass.Alive() is not { } marker)
            return;

        marker.LocalPosition = new Vector3(
            carDynamics.xlocalPosition, carDynamics.ylocalPosition - COGYShift, carDynamics.zlocalPosition);
        body.CentreOfMass = marker.LocalPosition;
    }

    protected override void TorqueHelper(ref float torque, float absLateralSlip, float lateralSlip, float strength)
    {
        torque = torqueHelperStrength * (absLateralSlip - 1) * MathF.Sign(lateralSlip) * mostTorque * strength;
        if (absLateralSlip > 1)
            body.AddTorque(Transform.Up * -torque);
    }

    protected override void GripHelper(ref float gripSlip, ref float gripVelo, float absLateralSlip, float strength)
    {
        gripSlip = Math.Clamp(absLateralSlip, 0, 1) * strength;
        gripVelo = gripHelperStrength * (veloKmh - minVelocity) * 0.0015f * strength;
        foreach (var wheel in axles.allWheels)
            (wheel.gripSlip, wheel.gripVelo) = (gripSlip, gripVelo);
    }

    protected override void ResetParameters()
    {
        COGHelper(ref COGYShift, 0, 0);
        GripHelper(ref gripSlip, ref gripVelo, 0, 0);
    }
}
