using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Road;

/// <summary>Raw layers for loops of 2.7 seconds that rubber and metal make on the ground.</summary>
internal sealed class RoadLoop(int seed)
{
    public const int Length = 1 << 17;

    private readonly Luck luck = new(seed);

    public static LoopMix Mix() => new(Length);

    /// <summary>Noise whose strength sways slowly.</summary>
    public double[] Rubbing(double depth)
    {
        double[] noise = luck.Noise(Length);
        double[] drift = luck.Drift(Length, 2, 24);
        for (int i = 0; i < Length; i++)
            noise[i] *= 1 + depth * drift[i];
        return noise;
    }

    /// <summary>Single blows at any time.</summary>
    public double[] Stones(int count, double unevenness)
    {
        double[] blows = new double[Length];
        foreach (double size in luck.Deal(count))
            blows[luck.Below(Length)] += luck.Side() * Math.Exp(unevenness * size);
        return blows;
    }

    /// <summary>Blows in nearly equal steps.</summary>
    public double[] Row(int count, double unevenness)
    {
        double[] blows = new double[Length];
        double[] sizes = luck.Deal(count);
        for (int i = 0; i < count; i++)
            blows[(int)((i + 1 + 0.12 * luck.Bell()) * Length / count) % Length] += Math.Exp(unevenness * sizes[i]);
        return blows;
    }

    /// <summary>Rubber that sticks and slips: a tone with few overtones whose pitch and strength drift.</summary>
    public double[] Squeal(double hertz)
    {
        double[] pitch = luck.Drift(Length, 2, 30);
        double[] tremble = luck.Drift(Length, 60, 160);
        double[] strength = luck.Drift(Length, 2, 14);
        double turns = Math.Round(hertz * Length / Sound.Rate);
        double[] loop = new double[Length];
        for (int i = 0; i < Length; i++)
        {
            double x = Math.Tau * (turns * i / Length + 1.1 * pitch[i] + 0.12 * tremble[i]);
            double tone = Math.Sin(x) + 0.45 * Math.Sin(2 * x + 0.4) + 0.22 * Math.Sin(3 * x + 1) + 0.1 * Math.Sin(4 * x);
            loop[i] = (0.55 + 0.45 * strength[i]) * (1 + 0.25 * tremble[i]) * tone;
        }

        return loop;
    }

    /// <summary>Noise that chatters, shared out between two plates that take turns, so that no tone stands still.</summary>
    public (double[] First, double[] Second) Plates()
    {
        double[] first = luck.Noise(Length);
        double[] second = new double[Length];
        double[] chatter = luck.Drift(Length, 20, 90);
        double[] turn = luck.Drift(Length, 2, 11);
        for (int i = 0; i < Length; i++)
        {
            double sample = first[i] * (0.25 + 1.3 * Math.Max(0, 0.5 + chatter[i]));
            first[i] = sample * (1 + 0.8 * turn[i]);
            second[i] = sample * (1 - 0.8 * turn[i]);
        }

        return (first, second);
    }
}
