using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// Some seconds of an engine at a steady speed: when each cylinder fires, and how strongly. All layers of an engine's sound are
/// drawn along this line of time, as loops, with twice the usual samples a second: the edges are sharp.
/// </summary>
internal sealed class EngineRun
{
    public const int Rate = 2 * Sound.Rate;

    /// <summary>2.7 seconds.</summary>
    public const int Length = 1 << 18;

    private readonly Luck luck;
    private readonly (double Time, int Cylinder, double Strength)[] firings;
    private readonly double gap;

    /// <param name="speed">Turns a minute.</param>
    /// <param name="roughness">Spread of the firings: 0.03 under load, more without.</param>
    public EngineRun(double speed, int cylinders, double roughness, int seed)
    {
        const double seconds = (double)Length / Rate;
        int count = (int)Math.Round(seconds * speed / 120) * cylinders;
        gap = seconds / count;

        luck = new Luck(seed);
        double[] strengths = luck.Deal(count);
        double[] delays = luck.Deal(count);
        firings = new (double, int, double)[count];
        for (int i = 0; i < count; i++)
        {
            double time = i * gap + Hunting((double)i / count) + 0.12 * roughness * gap * delays[i];
            firings[i] = (time, i % cylinders, 1 + roughness * strengths[i]);
        }
    }

    /// <summary>Waves of pressure, each rising and falling smoothly.</summary>
    /// <param name="rise">Milliseconds; the shorter, the brighter.</param>
    /// <param name="late">Share of the time between two firings.</param>
    /// <param name="way">Each cylinder's way out: how many milliseconds later, and how strong.</param>
    public double[] Waves(double rise, double late = 0, Func<int, (double Delay, double Share)>? way = null)
    {
        double[] loop = new double[Length];
        double width = rise / 1000 * Rate;
        foreach (var (time, cylinder, strength) in firings)
        {
            var (delay, share) = way?.Invoke(cylinder) ?? (0, 1);
            double begin = (time + late * gap + delay / 1000) * Rate;
            int first = (int)Math.Ceiling(begin);
            for (int i = 0; i < 14 * width; i++)
            {
                double x = (first + i - begin) / width;
                loop[(first + i + Length) % Length] += strength * share * x * x * Math.Exp(-x);
            }
        }

        return loop;
    }

    /// <summary>Noise of flowing gas that swells with each firing and never quite stops.</summary>
    public double[] Flow(double rise, double late, double rest)
    {
        double[] swell = Waves(rise, late);
        double peak = swell.Max();
        double[] loop = luck.Noise(Length);
        for (int i = 0; i < Length; i++)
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
        double turns = Math.Round(hertz * Length / Rate);
        double[] drift = luck.Drift(Length, 3, 14);
        double[] loop = new double[Length];
        for (int i = 0; i < Length; i++)
            loop[i] = (1 + 0.3 * drift[i]) * Math.Sin(Math.Tau * (turns * i / Length + wandering * drift[i]));
        return loop;
    }

    /// <summary>
    /// Ties the layers together and leaves nothing above 9 kHz: the game plays a loop up to two and a half times as fast.
    /// </summary>
    /// <param name="ceiling">Peaks above so many times the effective level are rounded off.</param>
    public static Sound Finish(double ceiling, LoopMix layers)
    {
        var bound = layers.Render(Rate).Soften(ceiling);
        return new LoopMix(Length, Rate).Add(0, bound.Samples, Filter.Open.Below(6500, 0.6).Ending(6000, 9000)).Render();
    }

    /// <summary>No engine holds its speed exactly; both loops of one engine hunt alike, or they would beat.</summary>
    private static double Hunting(double part) =>
        0.0011 * Math.Sin(Math.Tau * (2 * part + 0.1)) + 0.0005 * Math.Sin(Math.Tau * (5 * part + 0.4));

    private double[] Knocks(int each, double late, double unevenness, Func<int> direction)
    {
        double[] loop = new double[Length];
        foreach (var (time, cylinder, strength) in firings)
        {
            for (int knock = 0; knock < each; knock++)
            {
                double moment = (time + (late + (double)knock / each + 0.01 * luck.Bell()) * gap) * Rate;
                double own = 1 + 0.25 * Math.Sin(cylinder * 2.4 + knock);
                double size = own * strength * Math.Exp(unevenness * luck.Bell()) * direction();

                // Between two samples both get their share, or the knocks would jitter.
                int place = (int)Math.Floor(moment);
                double part = moment - place;
                loop[(place + Length) % Length] += size * (1 - part);
                loop[(place + 1 + Length) % Length] += size * part;
            }
        }

        return loop;
    }
}
