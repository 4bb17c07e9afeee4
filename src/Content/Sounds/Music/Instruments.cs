using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>Makes one note. It may ring on after it is let go.</summary>
/// <param name="seconds">Until it is let go.</param>
/// <param name="strength">0 to 1.</param>
internal delegate double[] Instrument(double hertz, double seconds, double strength);

/// <summary>Tuned instruments, each a small formula.</summary>
internal static class Instruments
{
    /// <summary>Struck metal bars with pickups: warm, a little bite when played hard.</summary>
    public static double[] ElectricPiano(double hertz, double seconds, double strength)
    {
        double ring = 2.1 * Math.Pow(220 / hertz, 0.45);
        double sharpness = (0.4 + 1.7 * strength * strength) * Math.Min(1, 800 / hertz);
        double tineShare = 0.3 * strength * Math.Min(1, 400 / hertz);
        Decay body = new(ring), bite = new(0.3 * ring), tine = new(0.06), attack = new(0.0018);
        return Play(seconds, 0.09, t =>
        {
            double x = Math.Tau * hertz * t;
            double tone = Math.Sin(x + sharpness * bite.Next() * Math.Sin(x)) + 0.25 * Math.Sin(1.0025 * x);
            return (tone + tineShare * tine.Next() * Math.Sin(7.03 * x)) * body.Next() * (1 - attack.Next());
        });
    }

    /// <summary>Soft mallets on metal; its motor makes it breathe.</summary>
    public static double[] Vibraphone(double hertz, double seconds, double strength)
    {
        double ring = 1.9 * Math.Pow(440 / hertz, 0.4);
        Decay body = new(ring), fourth = new(0.2 * ring), knock = new(0.03), attack = new(0.0015);
        return Play(seconds + 0.25, 0.25, t =>
        {
            double x = Math.Tau * hertz * t;
            double tone = Math.Sin(x) +
                0.5 * strength * fourth.Next() * Math.Sin(4 * x) +
                0.16 * strength * knock.Next() * Math.Sin(9.9 * x);
            double breath = 1 - 0.14 * (1 - Math.Cos(Math.Tau * 4.6 * t));
            return tone * breath * body.Next() * (1 - attack.Next());
        });
    }

    /// <summary>Wooden bars: short and round.</summary>
    public static double[] Marimba(double hertz, double seconds, double strength)
    {
        double ring = 0.34 * Math.Pow(440 / hertz, 0.6);
        Decay body = new(ring), fourth = new(0.2 * ring), knock = new(0.012), attack = new(0.0012);
        return Play(Math.Max(seconds, 0.2), 0.12, t =>
        {
            double x = Math.Tau * hertz * t;
            double tone = Math.Sin(x) +
                0.3 * strength * fourth.Next() * Math.Sin(3.93 * x) +
                0.1 * strength * knock.Next() * Math.Sin(9.2 * x);
            return tone * body.Next() * (1 - attack.Next());
        });
    }

    /// <summary>A glass bell for rewards: long and clear, two close tones shimmer.</summary>
    public static double[] Bell(double hertz, double seconds, double strength)
    {
        double ring = 0.9 * Math.Pow(880 / hertz, 0.5);
        Decay body = new(ring), second = new(0.4 * ring), third = new(0.2 * ring), attack = new(0.001);
        return Play(seconds + 0.4, 0.3, t =>
        {
            double x = Math.Tau * hertz * t;
            double tone = Math.Sin(x) + 0.22 * Math.Sin(1.0035 * x) +
                0.32 * strength * second.Next() * Math.Sin(2.756 * x) +
                0.16 * strength * third.Next() * Math.Sin(5.4 * x);
            return tone * body.Next() * (1 - attack.Next());
        });
    }

    /// <summary>Between flute and whistle; the vibrato comes after a moment.</summary>
    public static double[] Flute(double hertz, double seconds, double strength)
    {
        var luck = new Luck((int)hertz);
        double air = 0, turn = 0;
        Decay scoop = new(0.02), attack = new(0.022);
        return Play(seconds, 0.08, t =>
        {
            double vibrato = Math.Clamp((t - 0.18) / 0.3, 0, 1) * Math.Sin(Math.Tau * 5.1 * t);
            turn += Math.Tau * hertz * (1 + 0.0038 * vibrato - 0.012 * scoop.Next()) / Sound.Rate;
            air += 0.25 * (luck.Between(-1, 1) - air);
            double tone = Math.Sin(turn) + (0.12 + 0.2 * strength) * Math.Sin(2 * turn) +
                strength * (0.16 * Math.Sin(3 * turn) + 0.05 * Math.Sin(4 * turn));
            return (tone + 0.05 * air) * (1 + 0.06 * vibrato) * (1 - attack.Next());
        });
    }

    /// <summary>A round bass with a soft edge at the start.</summary>
    public static double[] SoftBass(double hertz, double seconds, double strength)
    {
        Decay body = new(2.2), second = new(0.35), third = new(0.12), fifth = new(0.06), attack = new(0.005);
        return Play(seconds, 0.05, t =>
        {
            double x = Math.Tau * hertz * t;
            double tone = Math.Sin(x) +
                (0.28 + 0.25 * strength) * second.Next() * Math.Sin(2 * x) +
                0.3 * strength * third.Next() * Math.Sin(3 * x) +
                0.12 * strength * fifth.Next() * Math.Sin(5 * x);
            return tone * body.Next() * (1 - attack.Next());
        });
    }

    /// <summary>A plucked double bass: woody and shorter.</summary>
    public static double[] DoubleBass(double hertz, double seconds, double strength)
    {
        const int overtones = 8;
        var tones = Enumerable.Range(1, overtones).Select(k => new Decay(1 / (0.9 + 1.5 * k), 0.8 * Math.Pow(k, -0.7))).ToArray();
        Decay sag = new(0.03), attack = new(0.004);
        return Play(seconds, 0.07, t =>
        {
            double x = Math.Tau * hertz * t * (1 + 0.004 * sag.Next());
            double sum = 0;
            for (int k = 1; k <= overtones; k++)
                sum += tones[k - 1].Next() * Math.Sin(k * x + 0.7 * k);
            return sum * (1 - attack.Next());
        });
    }

    /// <summary>A wide, dark carpet of slightly detuned voices. Two of them with different seeds make both sides.</summary>
    public static Instrument Pad(double corner, int seed) => (hertz, seconds, strength) =>
    {
        var wave = new Wave(hertz, overtone => 1 / (overtone * (1 + Math.Pow(overtone * hertz / corner, 2.5))));
        var luck = new Luck(seed + (int)hertz);
        double[] steps = [.. new[] { -0.0031, 0.0004, 0.0034 }.Select(detune =>
            hertz * (1 + detune + luck.Between(-0.0006, 0.0006)) / Sound.Rate)];
        double[] turns = [luck.Unit(), luck.Unit(), luck.Unit()];
        var attack = new Decay(0.28);
        return Play(seconds, 0.9, _ =>
        {
            double sum = 0;
            for (int voice = 0; voice < turns.Length; voice++)
                sum += wave.At(turns[voice] += steps[voice]);
            return sum * (1 - attack.Next());
        });
    };

    /// <summary>A synthesiser's voice whose brightness falls after the start.</summary>
    public static Instrument Pluck(double fade, double brightness) => (hertz, seconds, strength) =>
    {
        int highest = (int)Math.Min(24, 9000 / hertz);
        var tones = Enumerable.Range(1, highest).Select(k =>
            new Decay(fade / (0.5 + 0.32 * k), 1 / (k * (1 + Math.Pow(k * hertz / brightness, 2))))).ToArray();
        var attack = new Decay(0.002);
        int heard = highest;
        return Play(seconds, 0.05, t =>
        {
            // The highest tones die first, so the row only gets shorter.
            while (heard > 1 && tones[heard - 1].Value < 0.0004)
                heard--;

            double x = Math.Tau * hertz * t;
            double sum = 0;
            for (int k = 1; k <= heard; k++)
                sum += tones[k - 1].Next() * Math.Sin(k * x);
            return sum * (1 - attack.Next());
        });
    };

    /// <summary>A plucked string: a short noise runs round a loop and loses its edge there.</summary>
    public static Instrument Guitar(double brightness, double ring) => (hertz, seconds, strength) =>
    {
        double period = Sound.Rate / hertz - 0.5;
        double part = period - Math.Floor(period);
        double[] line = Plucked((int)period + 1, brightness * (0.5 + 0.5 * strength), (int)(hertz * 7));
        double kept = Math.Pow(10, -3 / (ring * Math.Pow(200 / hertz, 0.3) * hertz));
        double before = 0;
        int place = 0;
        var attack = new Decay(0.0006);
        var sound = new Sound(Play(seconds, 0.06, _ =>
        {
            int next = place + 1 == line.Length ? 0 : place + 1;
            double heard = line[place];
            double old = heard * part + line[next] * (1 - part);
            line[place] = kept * 0.5 * (old + before);
            before = old;
            place = next;
            return heard * (1 - attack.Next());
        }));

        // It starts from noise, so its level is set afterwards.
        return sound.Full().Scale(0.4 + 0.6 * strength).Samples;
    };

    /// <summary>One turn of a string that was pulled at a fifth of its length.</summary>
    private static double[] Plucked(int length, double edge, int seed)
    {
        var luck = new Luck(seed);
        double[] noise = new double[length];
        double soft = 0;
        for (int i = 0; i < length; i++)
            noise[i] = soft += edge * (luck.Between(-1, 1) - soft);

        double[] line = new double[length];
        for (int i = 0; i < length; i++)
            line[i] = noise[i] - 0.8 * noise[(i + length / 5) % length];

        double mean = line.Average();
        return Array.ConvertAll(line, value => value - mean);
    }

    /// <param name="release">Seconds to a third after it is let go.</param>
    private static double[] Play(double seconds, double release, Func<double, double> wave)
    {
        double[] sound = new double[Sound.Frames(seconds + 5 * release)];
        for (int i = 0; i < sound.Length; i++)
        {
            double t = (double)i / Sound.Rate;
            double late = t - seconds;
            double held = late < 0 ? 1 : Math.Exp(-late / release) * (1 - late / (5 * release));
            sound[i] = held * wave(t);
        }

        return sound;
    }
}
