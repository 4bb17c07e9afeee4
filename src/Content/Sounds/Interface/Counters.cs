using Kerbline.Content.Sounds.Signal;
using static Kerbline.Content.Sounds.Interface.Chime;

namespace Kerbline.Content.Sounds.Interface;

/// <summary>Numbers that run, seconds that count down, distances that shrink.</summary>
internal static class Counters
{
    /// <summary>A soft thud under a stamp or a row of numbers.</summary>
    public static Sound Thud() =>
        Dry((Strike.Thump(72, 0.06), 0, 0.8), (Strike.Click(480, 0.014, 307), 0, 0.7), (Wood("F4", 0.045), 0, 0.45));

    /// <summary>Half a second with six ticks, to be looped while a number runs.</summary>
    public static Sound Ticks()
    {
        var loop = Sound.Silence(0.5);
        for (int tick = 0; tick < 6; tick++)
        {
            bool isLow = tick % 2 == 0;
            loop.Add(Strike.Ring((isLow ? 1568 : 1760, 0.005, 1), (3900, 0.002, 0.3)), tick / 12.0 + 0.001, isLow ? 0.8 : 0.65);
        }

        return loop;
    }

    public static Sound CountDown() => Lamp("C5", 0.13);

    public static Sound Go() => Dry((Lamp("F5", 0.5), 0, 0.8), (Lamp("C6", 0.5), 0, 0.45), (Lamp("F6", 0.45), 0, 0.2));

    /// <summary>Tells the distance to what stands behind the car.</summary>
    public static Sound ParkingBeep() => Lamp("G5", 0.065);

    /// <summary>One second to be looped when the bumper is almost there: whole waves, so there is no seam.</summary>
    public static Sound ParkingTone() => Sound.From(1, t =>
    {
        double x = Math.Tau * 784 * t;
        return Math.Sin(x) + 0.2 * Math.Sin(2 * x) + 0.12 * Math.Sin(3 * x);
    });

    public static Sound Gain() => Dry((Wood("A5", 0.035), 0, 0.6), (Wood("D6", 0.07), 0.06, 0.8));

    public static Sound Loss() => Dry((Wood("A4", 0.035), 0, 0.7), (Wood("D4", 0.07), 0.075, 0.9));

    /// <summary>The line is gone: two tones sink into static.</summary>
    public static Sound LineDropped()
    {
        var crackle = new Sound(new Luck(341).Noise(Sound.Frames(0.5)))
            .Times(t => Math.Exp(-t / 0.16) * (Math.Sin(149 * t) * Math.Sin(91 * t) > 0.1 ? 1 : 0.15))
            .Through(Filter.Band(1500, 0.8))
            .Full();
        return Dry((crackle, 0, 0.5), (Lamp("A4", 0.12), 0.02, 0.5), (Lamp("D4", 0.2), 0.18, 0.5));
    }
}
