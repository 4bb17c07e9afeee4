namespace VirovovIror.Vehicles;

/// <summary>Couples engine and wheels, as hard as it is pressed.</summary>
public class Clutch
{
    /// <summary>Most that it can carry, Nm.</summary>
    public float maxTorque;

    /// <summary>Engine over wheels, radians a second.</summary>
    public float speedDiff;

    /// <summary>0 open, 1 closed.</summary>
    public float clutch_position;

    /// <summary>Most that it could carry over in the last step.</summary>
    public float impulseLimit;

    public void SetClutchPosition(float value) => clutch_position = value;

    public float GetClutchPosition() => clutch_position;

    /// <summary>
    /// What it takes from the engine in one step so that both sides come to one speed, as far as it can. Exact for both
    /// inertias, so it never swings.
    /// </summary>
    public float GetDragImpulse(
        float engine_speed,
        float drive_speed,
        float engineInertia,
        float totalRotationalInertia,
        float ratio,
        float wheelImpulse,
        float engineTorqueImpulse)
    {
        float driven = totalRotationalInertia / (ratio * ratio);
        impulseLimit = clutch_position * maxTorque * Clock.Step;
        speedDiff = engine_speed - drive_speed;
        float impulse = driven * engineTorqueImpulse + speedDiff * driven * engineInertia - wheelImpulse / ratio * engineInertia;
        return Math.Clamp(impulse / (driven + engineInertia), -impulseLimit, impulseLimit);
    }
}
