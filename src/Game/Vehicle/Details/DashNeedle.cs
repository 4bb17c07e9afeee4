using Velmorin;

namespace VirovovIror.Vehicles;

/// <summary>The needle of an instrument on the dashboard. At half of the scale it points upwards.</summary>
public class DashNeedle : Behaviour
{
    /// <summary>At the end of the scale, in the player's unit.</summary>
    private const float fastest = 240;

    /// <summary>Revolutions a minute at the end of the scale.</summary>
    private const float fastestEngine = 7200;

    /// <summary>Where the pressure of the brakes stands while the engine runs.</summary>
    private const float fullAir = 0.78f;

    /// <summary>Seconds in which it follows.</summary>
    private const float followTime = 0.12f;

    private Car? car;
    private SmartProperty<bool> isInMiles = new(false);
    private float share;
    private float rate;

    public DashDial dial;

    /// <summary>Degrees from one end of the scale to the other.</summary>
    public float sweep;

    protected override void Started()
    {
        car = Object.GetInParents<Car>(inactiveToo: true);
        isInMiles = PropertyKeys.MphSpeedUnit.Property;
    }

    protected override void Frame()
    {
        if (car.Alive() is not { } driven)
            return;

        float target = dial switch
        {
            DashDial.Speed => MathF.Abs(driven.Velocity) * SpeedUnitSettings.unitToKm * (isInMiles.Value ? SpeedUnitSettings.kmhToMph : 1) / fastest,
            DashDial.Engine => MathF.Abs(driven.Drivetrain.rpm) / fastestEngine,
            _ => fullAir
        };
        share = Maths.Follow(share, Math.Clamp(float.IsFinite(target) ? target : 0, 0, 1), ref rate, followTime, Clock.Delta);
        Transform.LocalAngles = new Vector3(0, 0, (0.5f - share) * sweep);
    }
}
