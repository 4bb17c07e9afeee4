using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Town;

/// <summary>Rain on the roof and on the street, as loops of 5.5 seconds, and thunder. All are stereo.</summary>
internal static class WeatherSounds
{
    public const int RainLength = 1 << 18;

    /// <summary>Single drops on sheet metal over a faint hiss.</summary>
    public static Sound[] LightRain() => [Rain(95, -2, 101), Rain(95, -2, 102)];

    public static Sound[] SteadyRain() => [Rain(520, 1, 103), Rain(520, 1, 104)];

    /// <summary>A roar in which single drops are hardly heard.</summary>
    public static Sound[] HeavyRain() => [Rain(2600, 5, 105), Rain(2600, 5, 106)];

    /// <summary>An even rush with fine splashes, as one hears it outside.</summary>
    public static Sound[] RainOnStreet() => [OnStreet(107), OnStreet(108)];

    /// <summary>A crack, then rumbling that rolls away through many late arrivals.</summary>
    public static Sound[] Thunder()
    {
        // Both sides hear the same lightning, each a little differently.
        var luck = new Luck(110);
        var arrivals = new (double Time, double Size, double Width)[16];
        for (int i = 0; i < arrivals.Length; i++)
            arrivals[i] = (0.05 + 0.33 * i + luck.Between(-0.15, 0.15), Math.Exp(0.55 * luck.Bell() - i / 5.5), 0.14 + 0.05 * i);
        return [Roll(arrivals, 111), Roll(arrivals, 112)];
    }

    private static Sound Rain(double dropsPerSecond, double hiss, int seed)
    {
        var luck = new Luck(seed);
        int count = (int)(dropsPerSecond * RainLength / Sound.Rate);
        double[] sizes = luck.Deal(count);
        double[] small = new double[RainLength];
        double[] large = new double[RainLength];
        for (int i = 0; i < count; i++)
        {
            // One drop in each equal share of time: the more it rains, the evener it is.
            int at = Math.Min((int)((i + luck.Unit()) * RainLength / count), RainLength - 1);
            (sizes[i] > 0.8 ? large : small)[at] += luck.Side() * Math.Exp(0.6 * sizes[i]);
        }

        double[] air = luck.Noise(RainLength);
        double[] gusts = luck.Drift(RainLength, 1, 7);
        for (int i = 0; i < RainLength; i++)
            air[i] *= 1 + 0.2 * gusts[i];

        // Low sharpness: with higher ones the drops would sound like struck pipes.
        return new LoopMix(RainLength)
            .Add(0, small, Filter.Body((480, 2, 0.7), (870, 2.2, 1), (1420, 2.5, 0.9), (2150, 2.5, 0.7), (3300, 2.5, 0.4)))
            .Add(-2, large, Filter.Body((195, 2.5, 1), (330, 3, 1), (560, 3, 0.6)).Below(1400))
            .Add(hiss - 4, air, Filter.Band(1900, 0.4).Below(6500))
            .Add(hiss - 6, air, Filter.Band(280, 0.6))
            .Render();
    }

    private static Sound OnStreet(int seed)
    {
        const double splashes = 1400; // a second
        var luck = new Luck(seed);
        double[] fine = new double[RainLength];
        for (int i = (int)(splashes * RainLength / Sound.Rate); i > 0; i--)
            fine[(int)(luck.Unit() * (RainLength - 1))] += luck.Side() * Math.Exp(0.5 * luck.Bell());

        double[] air = luck.Noise(RainLength);
        double[] gusts = luck.Drift(RainLength, 1, 7);
        for (int i = 0; i < RainLength; i++)
            air[i] *= 1 + 0.15 * gusts[i];

        return new LoopMix(RainLength)
            .Add(0, air, Filter.Band(2600, 0.35).Below(8500))
            .Add(-5, air, Filter.Band(700, 0.5))
            .Add(-4, fine, Filter.Body((2400, 2, 0.8), (3900, 2, 1), (6100, 2, 0.6)))
            .Render();
    }

    private static Sound Roll((double Time, double Size, double Width)[] arrivals, int seed)
    {
        const double seconds = 7.5;
        var luck = new Luck(seed);
        double late = luck.Between(0, 0.02);

        var deep = Noise().Times(Slowly(t => Sum(t - late, attack: 6, fall: 1)))
            .Through(Filter.Open.Below(130).Above(34)).Full();
        var middle = Noise().Times(Slowly(t => Sum(t - late, attack: 12, fall: 3) * Math.Exp(-t / 1.1)))
            .Through(Filter.Band(240, 0.5).Below(900)).Full();
        var crack = Noise().Times(t => Math.Exp(-t / 0.11) * Math.Min(1, t / 0.004) * (0.6 + 0.4 * Math.Sin(t * 190)))
            .Through(Filter.Band(1100, 0.5).Below(4500)).Full();
        return deep.Add(middle, 0, 0.9).Add(crack, 0, 0.7).Soften(4).Fade(0.001, 1.6);

        Sound Noise() => new(luck.Noise(Sound.Frames(seconds)));

        double Sum(double time, double attack, double fall)
        {
            double sum = 0;
            foreach (var (begin, size, width) in arrivals)
            {
                double x = (time - begin) / width;
                if (x > 0)
                    sum += size * Math.Min(1, x * attack) * Math.Exp(-fall * x);
            }

            return sum;
        }
    }

    /// <summary>Asks only at every 32nd sample and goes straight in between.</summary>
    private static Func<double, double> Slowly(Func<double, double> strength)
    {
        const int step = 32;
        int left = 0;
        double value = 0, slope = 0;
        return t =>
        {
            if (left-- == 0)
            {
                left = step - 1;
                value = strength(t);
                slope = (strength(t + (double)step / Sound.Rate) - value) / step;
            }

            double now = value;
            value += slope;
            return now;
        };
    }
}
