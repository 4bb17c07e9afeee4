using GameStateRecording;
using Velmorin.Audio;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace VirovovIror.Scoring;

/// <summary>
/// Watches what a good driver does without thinking: belt, lamps at night, wipers in rain, speed. Reports it to
/// <see cref="ComfortPoints"/>, each fault again after its pause.
/// </summary>
public class DrivingHabits : Behaviour
{
    private const string beltAlarm = "seatbeltAlarm";

    /// <summary>Seconds.</summary>
    private const float alarmFade = 0.5f;

    /// <summary>Seconds after the start in which nobody is judged.</summary>
    private const float firstMoment = 2;

    /// <summary>Below it the vehicle counts as standing, in m/s.</summary>
    private const float leastSpeed = 1;

    /// <summary>From this storm power on wipers are a must.</summary>
    private const float heavyRain = 0.7f;

    private readonly Reminder belt = new();
    private readonly Reminder lamps = new();
    private readonly Reminder wipers = new();
    private readonly Reminder speed = new();
    private ICoreAudioSource? alarm;
    private float tooFastSince = -1;
    private Car? judged;

    protected override void Frame()
    {
        bool isJudged = GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: >= firstMoment }
            && GameStateRecorder.Instance is null or { State: GameStateRecorder.RecorderState.Recording };
        if (!isJudged || ComfortPoints.Instance is not { } points || GameManager.Instance!.Vehicle.Alive() is not Car car)
        {
            SetAlarm(false);
            return;
        }

        if (car != judged)
            BeginRun(car);

        float now = GameManager.Instance.ElapsedTime;
        WatchBelt(points, car, now);
        WatchLamps(points, car, now);
        WatchWipers(points, car, now);
        WatchSpeed(points, car, now);
    }

    protected override void Destroyed() => SetAlarm(false);

    /// <summary>Each run has a vehicle of its own.</summary>
    private void BeginRun(Car car)
    {
        judged = car;
        tooFastSince = -1;
        belt.Clear();
        lamps.Clear();
        wipers.Clear();
        speed.Clear();
    }

    private void WatchBelt(ComfortPoints points, Car car, float now)
    {
        bool isOpen = !car.Seatbelts.Value && car.Velocity > leastSpeed && !points.IsOff(ComfortPointsType.Seatbelt);
        SetAlarm(isOpen);
        if (isOpen && belt.IsDue(now, points.nextPenalityTimeForSeatbelt))
            points.DecreasePoints(ComfortPointsType.Seatbelt);
    }

    private void WatchLamps(ComfortPoints points, Car car, float now)
    {
        if (!points.isNightScenery || car.FrontLights.Value != 0 || car.Velocity <= leastSpeed
            || !lamps.IsDue(now, points.nextPenalityTimeForHeadlights))
            return;

        points.SetStateEvent(ComfortPointsType.HeadLights, 1);
        points.DecreasePoints(ComfortPointsType.HeadLights);
    }

    private void WatchWipers(ComfortPoints points, Car car, float now)
    {
        if (RainSystem.Instance is not { } rain || points.IsOff(ComfortPointsType.Wipers))
            return;

        float pause = points.nextPenalityTimeForWipers;
        if (!car.Wipers)
        {
            if (rain.stormPower >= heavyRain && wipers.IsDue(now, pause))
                points.DecreasePoints(ComfortPointsType.Wipers);
        }
        else if (rain.stormPower <= 0)
        {
            if (wipers.IsDue(now, pause))
                points.DecreasePoints(ComfortPointsType.Wipers, variation: 2);
        }
        else if (!points.WipersBonusGranted)
        {
            points.IncreasePoints(ComfortPointsType.Wipers);
        }
        else
        {
            wipers.PutOff(now, pause); // when the rain ends there is time to switch them off
        }
    }

    /// <summary>Only where a limit is known: in a zone that sets one, or on a road.</summary>
    private void WatchSpeed(ComfortPoints points, Car car, float now)
    {
        bool isTooFast = TrafficGPS.Instance is { KnownSpeedLimit: { } limit }
            && SpeedUnitSettings.Shown(car.Velocity) > limit + points.allowedSpeedExced;
        if (!isTooFast)
        {
            tooFastSince = -1;
            return;
        }

        if (tooFastSince < 0 || tooFastSince > now)
            tooFastSince = now;

        if (now >= tooFastSince + points.allowedTimeForExceededSpeed && speed.IsDue(now, points.nextPenalityTimeForSpeed))
            points.DecreasePoints(ComfortPointsType.Speed);
    }

    private void SetAlarm(bool on)
    {
        if (on)
        {
            alarm ??= Core.Audio.FadeIn(beltAlarm, alarmFade);
            return;
        }

        alarm?.FadeOut(alarmFade);
        alarm = null;
    }
}
