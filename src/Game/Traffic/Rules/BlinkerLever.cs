using GameStateRecording;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>Puts the lever back when the car has turned, as it springs back in a real one.</summary>
internal sealed class BlinkerLever
{
    /// <summary>Of full lock.</summary>
    private const float leastSteering = 0.1f;

    /// <summary>Seconds with the wheel straight until the turn counts as over.</summary>
    private const float straightTime = 0.2f;

    /// <summary>Cosine of the least turn that takes the lever along.</summary>
    private const float turned = 0.3f;

    private bool turning;
    private float startTurningTime;
    private Vector3 startTurningForward;

    /// <summary>A rewind into a bend leads back into the turn that began before it.</summary>
    public void KeepIn(SettingsRecorder memory) => memory.Remember(
        () => (turning, turning ? startTurningForward : default), then => (turning, startTurningForward) = then);

    /// <param name="now">Level time.</param>
    /// <param name="isAtCrossing">There the rules of crossings see to it.</param>
    public void CheckTurning(Car car, float now, bool isAtCrossing)
    {
        bool isSteering = MathF.Abs(car.Driver?.steering ?? 0) > leastSteering;
        if (!turning)
        {
            turning = isSteering && (car.LeftBlinkers.Value || car.RightBlinkers.Value);
            (startTurningTime, startTurningForward) = (now, car.Transform.Forward);
            return;
        }

        if (isSteering || startTurningTime > now)
            startTurningTime = now;

        if (now - startTurningTime < straightTime || isAtCrossing || ComfortPoints.Instance is { inRequiredBlinkerZone: true })
            return;

        turning = false;
        if (Vector3.Dot(car.Transform.Forward, startTurningForward) < turned)
            car.LeftBlinkers.Value = car.RightBlinkers.Value = false;
    }
}
