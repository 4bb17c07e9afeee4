using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>An engine comes to life and goes to rest.</summary>
/// <param name="free">The engine's own free loop at its final level.</param>
internal sealed class Starter(VehicleVoice voice, double[] free)
{
    /// <summary>Length of a start. The game's own loops join after one second.</summary>
    public const double Seconds = 1.9;

    /// <summary>Seconds in which the block still shakes after a stop.</summary>
    public const double ShakeTime = 0.4;

    /// <summary>When the engine catches.</summary>
    private const double caught = 0.62;

    /// <summary>Pitch of the loop when the engine idles.</summary>
    private readonly double idlePitch = voice.Played.PitchAt(voice.Played.IdleRpm) * EngineRun.RateAt(voice.Played.RecordedAt(0)) / Sound.Rate;

    private readonly double level = voice.IdleVolume * Math.Sqrt(free.Average(sample => sample * sample));

    /// <summary>The starter turns, the engine catches, races up and settles.</summary>
    public Sound Start()
    {
        double pitch = idlePitch;
        double volume = voice.IdleVolume;
        var running = Ride(Seconds - caught, from: 0.3,
            Line((0, pitch * 0.45), (0.22, pitch * 1.45), (0.6, pitch)),
            Line((0, 0), (0.05, volume * 1.6), (0.25, volume * 2.3), (0.5, volume), (1.28, 0)));
        return Cranking(caught + 0.08).Scale(4.5 * level).Add(running, caught).Fade(0.002, 0.05);
    }

    /// <summary>The last turns, each slower than the one before, then a soft shake of the block.</summary>
    public Sound Stop()
    {
        double seconds = voice.StopTime;
        double pitch = idlePitch;
        double volume = voice.IdleVolume;
        var sound = Sound.Silence(seconds + ShakeTime).Add(Ride(seconds, from: 0.6,
            Line((0, pitch), (seconds * 0.35, pitch * 0.78), (seconds, pitch * 0.12)),
            Line((0, volume), (seconds * 0.3, volume * 0.9), (seconds * 0.95, 0))));
        for (int shake = 0; shake < 3; shake++)
        {
            double at = seconds * (0.72 + 0.16 * shake);
            sound.Add(Strike.Thump(62 - 6 * shake, 0.05), at, 1.6 * level / (1 + shake));
        }

        return sound.Fade(0.004, 0.05);
    }

    /// <summary>Softly from point to point, constant outside.</summary>
    private static Func<double, double> Line(params (double Time, double Value)[] points) => time =>
    {
        int next = Array.FindIndex(points, point => time < point.Time);
        if (next <= 0)
            return next == 0 ? points[0].Value : points[^1].Value;

        var (from, to) = (points[next - 1], points[next]);
        double share = (time - from.Time) / (to.Time - from.Time);
        return from.Value + (to.Value - from.Value) * share * share * (3 - 2 * share);
    };

    /// <summary>Plays the loop at a changing pitch.</summary>
    private Sound Ride(double seconds, double from, Func<double, double> pitch, Func<double, double> volume)
    {
        double place = from * free.Length;
        return Sound.From(seconds, t =>
        {
            int frame = (int)place;
            double part = place - frame;
            double sample = free[frame] * (1 - part) + free[(frame + 1) % free.Length] * part;
            place = (place + pitch(t)) % free.Length;
            return volume(t) * sample;
        });
    }

    /// <summary>An electric motor that each compression holds back and then lets go.</summary>
    private Sound Cranking(double seconds)
    {
        var luck = new Luck(17);
        double turn = 0;
        var motor = Sound.From(seconds, t =>
        {
            double stroke = Math.Cos(Math.Tau * voice.StarterStrokes * t);
            turn += voice.StarterTone * Math.Min(1, t / 0.06) * (1 - 0.13 * stroke) / Sound.Rate;
            double tone = 0;
            for (int overtone = 1; overtone <= 7; overtone++)
                tone += Math.Sin(Math.Tau * overtone * turn + overtone * overtone) / Math.Pow(overtone, 0.9);
            return (0.75 + 0.25 * stroke) * (tone + 0.7 * luck.Between(-1, 1));
        });

        double gear = voice.StarterTone;
        motor.Through(Filter.Body((gear, 1.5, 1), (gear * 2.2, 3, 0.8), (1900, 4, 0.35)).Below(3200)).Full().Fade(0.02, 0.1);
        for (double at = 0.06; at < seconds - 0.05; at += 1 / voice.StarterStrokes)
            motor.Add(Strike.Thump(75, 0.04), at, 0.6);
        return motor.Add(Strike.Click(1500, 0.004, 18), 0.01, 0.4);
    }
}
