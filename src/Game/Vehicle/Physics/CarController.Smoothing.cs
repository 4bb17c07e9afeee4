namespace VirovovIror.Vehicles;

// Hands and feet take their time. Each of these runs twice in a physics step; all times are tuned for that.
public abstract partial class CarController
{
    private void TakeInput(bool steersInDrift)
    {
        if (!smoothInput)
        {
            (steering, brake) = (steerInput, brakeInput);
            throttle = IsShifting ? 0 : throttleInput;
            return;
        }

        if (steersInDrift)
            steering = Maths.Lerp(steering, Math.Clamp(steerInput - driftCorrection, -maxSteer, maxSteer), 8 * Clock.Step);
        else
            SmoothSteer();

        smoothThrottle();
        smoothBrakes();
    }

    /// <summary>An automatic shift: the foot leaves the pedal.</summary>
    private bool IsShifting => drivetrain.changingGear && drivetrain.automatic;

    private void SmoothSteer()
    {
        if (Clock.Scale <= 0.05f)
            return;

        bool returns = steerInput > steering ? steering < 0 : steering > 0;
        float time = returns ? steerReleaseTime + veloSteerReleaseTime * velo : steerTime + veloSteerTime * velo;
        float way = 1 / MathF.Max(time, 0.001f);
        if (steerInput * steering < 0)
            way *= steerCorrectionFactor * MathF.Abs(MathF.Abs(steering) - MathF.Abs(steerInput)) + 1;

        steering = Maths.MoveTowards(steering, steerInput, way * Clock.Step / Clock.Scale);
    }

    private void smoothThrottle() =>
        throttle = Follow(throttle, IsShifting ? 0 : throttleInput, throttleTime, throttleReleaseTime);

    private void smoothBrakes() => brake = Follow(brake, brakeInput, brakesTime, brakesReleaseTime);

    private static float Follow(float pedal, float foot, float time, float releaseTime) =>
        Maths.MoveTowards(pedal, foot, Clock.Step / MathF.Max(foot > pedal ? time : releaseTime, 0.001f));
}
