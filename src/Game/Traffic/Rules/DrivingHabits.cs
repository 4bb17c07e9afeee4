using GameStateRecording;
using Velmorin.Audio;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace VirovovIror.Traffic;

/// <summary>
/// What a good driver does without thinking: belt, lamps in the dark, wipers in rain, speed. Each fault counts again after its pause.
/// </summary>
internal sealed class DrivingHabits
{
    private const string SEATBELT_ALARM_AUDIO_KEY = "seatbeltAlarm";

    /// <summary>Seconds.</summary>
    private const float alarmFade = 0.5f;

    /// <summary>Below it the vehicle counts as standing, in m/s.</summary>
    private const float leastSpeed = 1;

    private readonly Reminder belt = new();
    private readonly Reminder lamps = new();
    private readonly Reminder wipers = new();
    private readonly Reminder speed = new();
    private ICoreAudioSource? alarm;

    /// <summary>Level time at which the car last kept the limit.</summary>
    private float lastSlow;

    public void KeepIn(SettingsRecorder memory)
    {
        foreach (var fault in (ReadOnlySpan<Reminder>)[belt, lamps, wipers, speed])
            fault.KeepIn(memory);
    }

    /// <param name="now">Level time.</param>
    /// <param name="shownSpeed">In the player's unit.</param>
    public void Watch(ComfortPoints points, Car car, float now, float shownSpeed)
    {
        WatchBelt(points, car, now);
        WatchLamps(points, car, now);
        WatchWipers(points, car, now);
        WatchSpeed(points, now, shownSpeed);
    }

    public void StopAlarm()
    {
        alarm?.FadeOut(alarmFade);
        alarm = null;
    }

    /// <summary>With its engine off it moves only when somebody pushes it.</summary>
    private static bool Drives(Car car) => car.CanDriveProperty.Value && car.Velocity > leastSpeed;

    private void WatchBelt(ComfortPoints points, Car car, float now)
    {
        if (car.Seatbelts.Value || !Drives(car) || Clock.Scale == 0)
        {
            StopAlarm();
            return;
        }

        alarm ??= Core.Audio.FadeIn(SEATBELT_ALARM_AUDIO_KEY, alarmFade);
        if (belt.IsDue(now, points.PauseOf(ComfortPointsType.Seatbelt)))
            points.DecreasePoints(ComfortPointsType.Seatbelt);
    }

    private void WatchLamps(ComfortPoints points, Car car, float now)
    {
        if (!points.isNightScenery || car.FrontLights.Value != 0 || !Drives(car)
            || !lamps.IsDue(now, points.PauseOf(ComfortPointsType.HeadLights)))
            return;

        points.SetStateEvent(ComfortPointsType.HeadLights, 1);
        points.DecreasePoints(ComfortPointsType.HeadLights);
    }

    private void WatchWipers(ComfortPoints points, Car car, float now)
    {
        if (RainSystem.Instance is not { } rain || points.IsOff(ComfortPointsType.Wipers))
            return;

        float pause = points.PauseOf(ComfortPointsType.Wipers);
        if (!car.Wipers)
        {
            if (points.IsRainingHard && wipers.IsDue(now, pause))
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

    /// <summary>A little too fast is never a fault, much too fast not at once.</summary>
    private void WatchSpeed(ComfortPoints points, float now, float shownSpeed)
    {
        float patience = points.allowedTimeForExceededSpeed;
        if (TrafficGPS.Instance?.CurrentSpeedLimit is not { } limit || shownSpeed <= limit || now < lastSlow) // or time was wound back
            lastSlow = now;
        else if (shownSpeed > limit + points.allowedSpeedExced && now >= lastSlow + patience
            && speed.IsDue(now, points.PauseOf(ComfortPointsType.Speed) + patience))
            points.DecreasePoints(ComfortPointsType.Speed);
    }
}
