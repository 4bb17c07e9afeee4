using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// An engine at a steady speed: when each cylinder fires, and how strongly. All layers of an engine's sound are drawn along this line
/// of time, as loops, with twice as many samples as the game gets: the edges are sharp. At any speed the same firings lie at the same
/// samples, only the time between two samples differs, so the game can fade from one speed to another.
/// </summary>
internal sealed class EngineRun
{
    /// <summary>Samples of a finished loop.</summary>
    public const int Frames = length / 2;

    private const int length = 1 << 18;

    /// <summary>In a loop. In each of them, two turns long, every cylinder fires once.</summary>
    private const int rounds = 40;

    private readonly int rate;
    private readonly Luck luck;
    private readonly (double Time, int Cylinder, double Strength)[] firings;
    private readonly double gap;

    /// <param name="speed">Turns a minute.</param>
    /// <param name="roughness">Spread of the firings: 0.03 under load, more without.</param>
    public EngineRun(double speed, int cylinders, double roughness, int seed)
    {
        rate = 2 * RateAt(speed);
        double seconds = (double)length / rate;
        int count = rounds * cylinders;
        gap = seconds / count;

        luck = new Luck(seed);
        double[] strengths = luck.Deal(count);
        double[] delays = luck.Deal(count);
        firings = new (double, int, double)[count];
        for (int i = 0; i < count; i++)
        {
            double time = i * gap + Hunting((double)i / count) * seconds + 0.12 * roughness * gap * delays[i];
            firings[i] = (time, i % cylinders, 1 + roughness * strengths[i]);
        }
    }

    /// <summary>Samples a second of a finished loop.</summary>
    /// <param name="speed">Turns a minute.</param>
    public static int RateAt(double speed) => (int)Math.Round(Frames * speed / (120 * rounds));

    /// <summary>For the layers of this run.</summary>
    public LoopMix Mix() => new(length, rate);

    /// <summary>Waves of pressure, each rising and falling smoothly.</summary>
    /// <param name="rise">Milliseconds; the shorter, the brighter.</param>
    /// <param name="late">Share of the time between two firings.</param>
    /// <param name="way">Each cylinder's way out: how many milliseconds later, and how strong.</param>
    public double[] Waves(double rise, double late = 0, Func<int, (double Delay, double Share)>? way = null)
    {
        double[] loop = new double[length];
        double width = rise / 1000 * rate;
        foreach (var (time, cylinder, strength) in firings)
        {
            var (delay, share) = way?.Invoke(cylinder) ?? (0, 1);
            double begin = (time + late * gap + delay / 1000) * rate;
            int first = (int)Math.Ceiling(begin);
            for (int i = 0; i < 14 * width; i++)
            {
                double x = (first + i - begin) / width;
                loop[(first + i + length) % length] += strength * share * x * x * Math.Exp(-x);
            }
        }

        return loop;
    }

    /// <summary>Noise of flowing gas that swells with each firing and never quite stops.</summary>
    public double[] Flow(double rise, double late, double rest)
    {
        double[] swell = Waves(rise, late);
        double peak = swell.Max();
        double[] loop = luck.Noise(length);
        for (int i = 0; i < length; i++)
            loop[i] *= rest + swell[i] / peak;
        return loop;
    }

    /// <summary>The fuel lights with a blow, once for each firing.</summary>
    public double[] Combustion(double unevenness) => Knocks(1, 0.03, unevenness, () => 1);

    /// <summary>Valves and injectors knock about.</summary>
    /// <param name="each">Knocks for each firing.</param>
    public double[] Ticking(int each, double late, double unevenness) => Knocks(each, late, unevenness, luck.Side);

    /// <summary>A pure tone that wanders a little, as of a turbocharger.</summary>
    public double[] Whine(double hertz, double wandering)
    {
        double turns = Math.Round(hertz * length / rate);
        double[] drift = luck.Drift(length, 3, 14);
        double[] loop = new double[length];
        for (int i = 0; i < length; i++)
            loop[i] = (1 + 0.3 * drift[i]) * Math.Sin(Math.Tau * (turns * i / length + wandering * drift[i]));
        return loop;
    }

    /// <summary>
    /// Ties the layers together and leaves nothing above 9 kHz: the game plays a loop up to two and a half times as fast.
    /// </summary>
    /// <param name="ceiling">Peaks above so many times the effective level are rounded off.</param>
    public Sound Finish(double ceiling, LoopMix layers)
    {
        var bound = layers.Render(rate).Soften(ceiling);
        return Mix().Add(0, bound.Samples, Filter.Open.Below(6500, 0.6).Ending(6000, 9000)).Render(rate / 2);
    }

    /// <summary>No engine holds its speed exactly; all loops of one engine hunt alike, or they would beat. In shares of the run.</summary>
    private static double Hunting(double part) =>
        0.0004 * Math.Sin(Math.Tau * (2 * part + 0.1)) + 0.0002 * Math.Sin(Math.Tau * (5 * part + 0.4));

    private double[] Knocks(int each, double late, double unevenness, Func<int> direction)
    {
        double[] loop = new double[length];
        foreach (var (time, cylinder, strength) in firings)
        {
            for (int knock = 0; knock < each; knock++)
            {
                double moment = (time + (late + (double)knock / each + 0.01 * luck.Bell()) * gap) * rate;
                double own = 1 + 0.25 * Math.Sin(cylinder * 2.4 + knock);
                double size = own * strength * Math.Exp(unevenness * luck.Bell()) * direction();

                // Between two samples both get their share, or the knocks would jitter.
                int place = (int)Math.Floor(moment);
                double part = moment - place;
                loop[(place + length) % length] += size * (1 - part);
                loop[(place + 1 + length) % length] += size * part;
            }
        }

        return loop;
    }
}
