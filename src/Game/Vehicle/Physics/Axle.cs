namespace VirovovIror.Vehicles;

/// <summary>Values for both wheels; <see cref="CarDynamics.SetWheelsParams"/> hands them on.</summary>
public class Axle
{
    public Wheel? leftWheel;
    public Wheel? rightWheel;

    /// <summary>Those that exist, left first.</summary>
    public Wheel[] wheels = [];
    public bool powered;
    public float suspensionTravel = 0.2f;
    public float suspensionRate = 20000;
    public float bumpRate = 4000;
    public float reboundRate = 4000;
    public float fastBumpFactor = 0.3f;
    public float fastReboundFactor = 0.3f;

    /// <summary>Newton for each metre by which one wheel is pressed more than the other.</summary>
    public float antiRollBarRate = 10000;
    public float brakeFrictionTorque = 1500;
    public float handbrakeFrictionTorque;

    /// <summary>Degrees.</summary>
    public float maxSteeringAngle;
    public float forwardGripFactor = 1;
    public float sidewaysGripFactor = 1;

    /// <summary>Degrees, at most 10.</summary>
    public float camber;
    public float deltaCamber;
    public float oldCamber;
    public CarDynamics.Tires tires;
    public float tiresPressure = 200;
    public float optimalTiresPressure = 200;

    internal void CollectWheels()
    {
        camber = Math.Clamp(camber, -10, 10);
        wheels = (leftWheel, rightWheel) switch
        {
            ({ } left, { } right) => [left, right],
            ({ } left, null) => [left],
            (null, { } right) => [right],
            _ => []
        };
    }
}
