using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Road;

/// <summary>Things that hit each other.</summary>
internal static class Impacts
{
    /// <summary>A bumper touches something: plastic gives way and springs back.</summary>
    public static Sound Tap() => Together(
        (0, 0, Strike.Thump(88, 0.045)),
        (0, 0, Strike.Ring((195, 0.03, 1), (335, 0.022, 0.8), (570, 0.016, 0.6), (930, 0.01, 0.4))),
        (-5, 0, Strike.Click(1300, 0.007, 71, 0.7)),
        (-11, 0.03, Pieces(0.2, 16, 0.06, 72, Plastic(1))));

    /// <summary>A dented panel.</summary>
    public static Sound Dent() => Together(
        (-1, 0, Strike.Thump(66, 0.08)),
        (-2, 0.003, Strike.Thump(128, 0.04)),
        (0, 0, Folding(0.3, 0.06, 700, 73)),
        (-4, 0.004, Pieces(0.3, 90, 0.07, 74, Plastic(0.9))),
        (-5, 0.012, Pieces(0.45, 60, 0.08, 75, Metal(0.8))),
        (-17, 0.18, Pieces(0.55, 14, 0.2, 76, Plastic(1.3))));

    /// <summary>A heavy crash: the blow, metal that folds in three waves, glass, then parts that come down.</summary>
    public static Sound Wreck() => Together(
        (-1, 0, Strike.Thump(47, 0.15)),
        (0, 0.003, Strike.Thump(98, 0.06)),
        (2, 0, Folding(0.6, 0.1, 620, 77)),
        (-2, 0.09, Folding(0.5, 0.12, 1150, 78)),
        (-3, 0, Pieces(0.4, 200, 0.07, 79, Metal(0.75))),
        (-5, 0.08, Pieces(0.5, 160, 0.1, 80, Metal(1))),
        (-8, 0.19, Pieces(0.6, 110, 0.13, 81, Metal(1.27))),
        (-6, 0.15, Strike.Thump(70, 0.09)),
        (-10, 0.05, Pieces(1.1, 150, 0.26, 82, Glass)),
        (-19, 0.5, Pieces(1.2, 18, 0.35, 83, Metal(1.1))),
        (-18, 0.55, Pieces(1.2, 16, 0.35, 84, Plastic(1.2)))).Soften(4);

    /// <summary>A traffic cone: hollow and light, it bounces ever faster.</summary>
    public static Sound Cone()
    {
        var sound = Sound.Silence(0);
        double at = 0, gap = 0.19, size = 1;
        for (int bounce = 0; bounce < 6; bounce++)
        {
            double pitch = 1 + 0.07 * Math.Sin(bounce * 2.6);
            var body = Strike.Ring(
                (168 * pitch, 0.034, 1), (405 * pitch, 0.02, 0.75), (730 * pitch, 0.012, 0.45), (1240 * pitch, 0.006, 0.25));
            sound.Add(body, at, size).Add(Strike.Click(1100, 0.006, 85 + bounce), at, 0.3 * size);
            at += gap;
            gap *= 0.72;
            size *= 0.6;
        }

        return sound;
    }

    /// <summary>A wheel climbs a kerb: rubber slaps, the suspension answers.</summary>
    public static Sound Kerb() => Together(
        (0, 0, Strike.Thump(58, 0.06)),
        (1, 0, Strike.Click(240, 0.022, 91, 0.9)),
        (-7, 0.002, Strike.Click(700, 0.008, 92, 0.9)),
        (-6, 0.085, Strike.Thump(84, 0.04)),
        (-9, 0.09, Strike.Ring((290, 0.012, 1), (610, 0.008, 0.6), (1300, 0.005, 0.3))));

    private static Filter Glass =>
        Filter.Body((3100, 45, 0.7), (3650, 50, 0.6), (4300, 55, 1), (5650, 60, 1), (7200, 70, 0.7), (8900, 80, 0.35));

    private static Filter Plastic(double pitch) => Filter.Body(
        (260 * pitch, 4, 1), (480 * pitch, 5, 1), (830 * pitch, 6, 0.8), (1400 * pitch, 7, 0.6), (2300 * pitch, 8, 0.35));

    private static Filter Metal(double pitch) => Filter.Body(
        (370 * pitch, 9, 0.8), (615 * pitch, 11, 1), (1020 * pitch, 13, 1),
        (1610 * pitch, 15, 0.8), (2480 * pitch, 17, 0.6), (3900 * pitch, 19, 0.35));

    /// <summary>Sheet metal folds: noise that jumps in strength every few milliseconds.</summary>
    private static Sound Folding(double seconds, double fade, double hertz, int seed)
    {
        var luck = new Luck(seed);
        double goal = 1, strength = 0, next = 0;
        return new Sound(luck.Noise(Sound.Frames(seconds)))
            .Times(t =>
            {
                if (t >= next)
                {
                    next = t + luck.Between(0.002, 0.014);
                    goal = Math.Exp(0.9 * luck.Bell());
                }

                strength += 0.02 * (goal - strength);
                return strength * Math.Exp(-t / fade);
            })
            .Through(Filter.Band(hertz, 0.45).Below(5500), 0.05);
    }

    /// <summary>Many small blows, dense at first, with the voice of one material.</summary>
    private static Sound Pieces(double seconds, int count, double fade, int seed, Filter material)
    {
        var luck = new Luck(seed);
        var blows = Sound.Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            // Each has its own share of the row, so that a few always come late.
            double part = luck.Between(i, i + 1) / count;
            double t = Math.Min(-fade * Math.Log(1 - 0.98 * part), seconds - 0.001);
            blows.Samples[Sound.Frames(t)] += luck.Side() * Math.Exp(0.8 * luck.Bell() - t / (fade * 2.5));
        }

        return blows.Through(material, 0.15);
    }

    /// <summary>Each part with its loudness and its time.</summary>
    private static Sound Together(params (double Decibels, double At, Sound Part)[] parts)
    {
        var sum = Sound.Silence(0);
        foreach (var (decibels, at, part) in parts)
            sum.Add(part.Weigh(decibels), at);
        return sum.Fade(0.0008, 0.01);
    }
}
