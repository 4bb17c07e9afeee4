using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Town;

/// <summary>The town around the car, as stereo loops of 22 seconds.</summary>
internal sealed class Street
{
    public const int Length = 1 << 20;

    private const double seconds = (double)Length / Sound.Rate;

    private readonly Luck luck;
    private readonly double[] left, right;

    private Street(int seed, double brightness)
    {
        luck = new Luck(seed);
        double[] common = luck.Noise(Length);
        left = Murmur(common, brightness);
        right = Murmur(common, brightness);
    }

    /// <summary>Far traffic, five cars that pass somewhere, a few sparrows.</summary>
    public static Sound[] Day()
    {
        var street = new Street(121, 1);
        for (int car = 0; car < 5; car++)
            street.PassBy((car + street.luck.Between(0.2, 0.8)) * seconds / 5, street.luck.Between(0.35, 0.8));
        street.Place(street.Sparrows(), 0.3, side: 0.35, far: 0.6);
        return street.Sides;
    }

    /// <summary>Very far traffic, one late car, crickets in the grass on the left.</summary>
    public static Sound[] Night()
    {
        var street = new Street(131, 0.6);
        street.PassBy(13.5, 0.3);
        street.Place(street.Cricket(4150, 31), 0.15, side: 0.2, far: 0.3);
        street.Place(street.Cricket(4480, 27), 0.08, side: 0.75, far: 0.3);
        return street.Sides;
    }

    /// <summary>Waves against the quay, gulls above it, and once a ship that leaves.</summary>
    public static Sound[] Harbour()
    {
        var street = new Street(141, 0.8);
        street.PassBy(6, 0.4);
        street.PassBy(17, 0.5);
        street.Waves();
        street.Place(street.Calls(Shore.Gull, 2.2, 4.8), 0.16, side: 0.3, far: 0.55);
        street.Place(street.Calls(Shore.Gull, 3.6, 7.5), 0.09, side: 0.8, far: 0.8);
        street.Place(At(Shore.ShipHorn(), 9.5), 0.22, side: 0.6, far: 0.85);
        return street.Sides;
    }

    /// <summary>Cranes that lift, boxes that are put on others, something heavy that backs, and gulls.</summary>
    public static Sound[] Docks()
    {
        var street = new Street(151, 0.7);
        street.Waves();
        street.Place(At(Shore.Crane(), 2), 0.20, side: 0.3, far: 0.5);
        street.Place(At(Shore.Box(), 7.2), 0.34, side: 0.35, far: 0.7);
        street.Place(At(Shore.Crane(), 12.5), 0.13, side: 0.75, far: 0.6);
        street.Place(At(Shore.Box(), 18.1), 0.22, side: 0.7, far: 0.8);
        street.Place(At(Shore.Beeper(), 9), 0.035, side: 0.8, far: 0.7);
        street.Place(street.Calls(Shore.Gull, 4, 8), 0.09, side: 0.5, far: 0.7);
        return street.Sides;
    }

    /// <summary>Wind in the firs, and the bell of the village, far away.</summary>
    public static Sound[] Hills()
    {
        var street = new Street(161, 0.35);
        foreach (double[] side in (ReadOnlySpan<double[]>)[street.left, street.right])
        {
            double[] gusts = street.luck.Drift(Length, 1, 6), noise = street.luck.Noise(Length);
            for (int i = 0; i < Length; i++)
                noise[i] *= 0.25 + Math.Pow(0.5 + 0.5 * gusts[i], 2);
            double[] wind = new LoopMix(Length).Add(-16, noise, Filter.Band(420, 0.9)).Add(-25, noise, Filter.Band(1150, 1.6)).Render().Samples;
            for (int i = 0; i < Length; i++)
                side[i] += wind[i];
        }

        for (int stroke = 0; stroke < 4; stroke++)
            street.Place(At(Shore.Bell(), 5 + stroke * 1.9), 0.07, side: 0.65, far: 0.85);
        return street.Sides;
    }

    private Sound[] Sides => [new Sound(left), new Sound(right)];

    /// <summary>Traffic too far away to tell cars apart. Each side is partly its own, which makes it wide.</summary>
    private double[] Murmur(double[] common, double brightness)
    {
        double[] own = luck.Noise(Length);
        double[] drift = luck.Drift(Length, 1, 9);
        for (int i = 0; i < Length; i++)
            own[i] = (0.6 * common[i] + own[i]) * (1 + 0.3 * drift[i]);

        return new LoopMix(Length)
            .Add(-12, own, Filter.Open.Below(190 * brightness + 40, 0.5).Above(45))
            .Add(-21, own, Filter.Band(420 * brightness, 0.5).Below(1500))
            .Add(-38, own, Filter.Band(1500, 0.6).Below(2500))
            .Render()
            .Samples;
    }

    /// <summary>A car goes by from one side to the other; its tyres sound brighter when it is near.</summary>
    private void PassBy(double at, double size)
    {
        const double half = 4;
        const double pace = 0.9;
        int direction = luck.Side();
        double[] dull = new Sound(luck.Noise(Sound.Frames(2 * half))).Through(Filter.Band(480, 0.5).Below(1500)).Samples;
        double[] bright = new Sound(luck.Noise(Sound.Frames(2 * half))).Through(Filter.Band(1100, 0.7).Below(2600)).Samples;
        int first = Sound.Frames(at - half) + Length;
        for (int i = 0; i < dull.Length; i++)
        {
            double x = ((double)i / Sound.Rate - half) / pace;
            double nearness = 1 / (1 + x * x) - 1 / (1 + half * half / (pace * pace));
            double side = 0.5 + 0.35 * direction * Math.Tanh(x);
            double sample = 2.2 * size * nearness * (dull[i] + 0.8 * nearness * bright[i]);
            left[(first + i) % Length] += sample * Math.Sqrt(1 - side);
            right[(first + i) % Length] += sample * Math.Sqrt(side);
        }
    }

    /// <summary>They come in at their own pace on each side.</summary>
    private void Waves()
    {
        foreach (double[] side in (ReadOnlySpan<double[]>)[left, right])
        {
            double[] swell = luck.Drift(Length, 4, 9), noise = luck.Noise(Length);
            for (int i = 0; i < Length; i++)
                noise[i] *= Math.Pow(0.5 + 0.5 * swell[i], 3);
            double[] water = new LoopMix(Length).Add(-19, noise, Filter.Band(700, 0.4).Below(2600)).Render().Samples;
            for (int i = 0; i < Length; i++)
                side[i] += water[i];
        }
    }

    /// <summary>Again and again, after a pause between the two.</summary>
    private double[] Calls(Func<Luck, Sound> call, double shortest, double longest)
    {
        double[] loop = new double[Length];
        for (double at = luck.Between(0.4, 2); at < seconds - 1; at += luck.Between(shortest, longest))
            Lay(loop, call(luck), at, luck.Between(0.4, 1));
        return loop;
    }

    private static double[] At(Sound sound, double seconds)
    {
        double[] loop = new double[Length];
        Lay(loop, sound, seconds, 1);
        return loop;
    }

    /// <summary>What goes beyond the end is heard at the beginning.</summary>
    private static void Lay(double[] loop, Sound sound, double at, double gain)
    {
        for (int i = 0; i < sound.Length; i++)
            loop[(Sound.Frames(at) + i) % Length] += gain * sound.Samples[i];
    }

    private double[] Sparrows()
    {
        var birds = new Sound(new double[Length]);
        for (double at = 1.1; at < seconds - 1.5; at += luck.Between(1.6, 4.2))
        {
            double size = luck.Between(0.25, 1);
            double home = luck.Between(3300, 4600);
            double next = at;
            for (int calls = 2 + luck.Below(4); calls > 0; calls--)
            {
                double length = luck.Between(0.05, 0.11);
                birds.Add(Chirp(length, home * luck.Between(0.95, 1.2), home * luck.Between(0.8, 1.1)), next, size);
                next += length + luck.Between(0.05, 0.16);
            }
        }

        return birds.Samples[..Length];
    }

    private static Sound Chirp(double length, double from, double to)
    {
        double turn = 0;
        return Sound.From(length, t =>
        {
            double part = t / length;
            double arch = Math.Sin(Math.PI * part);
            turn += (from + (to - from) * part + 500 * arch) / Sound.Rate;
            return Math.Pow(arch, 1.5) * (Math.Sin(Math.Tau * turn) + 0.1 * Math.Sin(2 * Math.Tau * turn));
        });
    }

    /// <summary>Three short pulses, a pause, and so on. The loop holds a whole number of calls.</summary>
    private double[] Cricket(double hertz, int calls)
    {
        double[] loop = new double[Length];
        int pulse = Sound.Frames(0.026);
        for (int call = 0; call < calls; call++)
        {
            double size = luck.Between(0.6, 1);
            int begin = (int)((call + 0.02 * luck.Bell()) * Length / calls) + Sound.Frames(0.1);
            for (int i = 0; i < 3 * pulse; i++)
            {
                int place = begin + i / pulse * Sound.Frames(0.042) + i % pulse;
                double strength = size * Math.Sin(Math.PI * (i % pulse) / pulse);
                loop[place % Length] += strength * Math.Sin(Math.Tau * hertz * (i % pulse) / Sound.Rate);
            }
        }

        return loop;
    }

    /// <param name="side">0 left, 1 right.</param>
    /// <param name="far">Share that comes back from the houses only.</param>
    private void Place(double[] sound, double gain, double side, double far)
    {
        for (int i = 0; i < Length; i++)
        {
            left[i] += gain * (1 - far) * Math.Sqrt(1 - side) * sound[i];
            right[i] += gain * (1 - far) * Math.Sqrt(side) * sound[i];
        }

        new Room(1.6, 1.3, 3500).Fill(sound, left, right, gain * far, loops: true);
    }
}
