using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>Small helpers of a vehicle that are heard: relay, wipers, lock, beepers.</summary>
internal static class Cabin
{
    /// <summary>The relay closes (tick) and opens (tock) half a second later: one call for each flash.</summary>
    public static Sound Blinkers() => Relay(1, 1, 41).Add(Relay(0.76, 0.8, 42), 0.5);

    /// <summary>One sweep there and back: rubber on wet glass, a soft knock at each turn, the motor's hum.</summary>
    public static Sound Wipers()
    {
        const double seconds = 1.25;
        var luck = new Luck(51);
        double turn = 0;
        var hum = Sound.From(seconds, t =>
        {
            double speed = WiperSpeed(t);
            turn += (70 + 45 * speed) / Sound.Rate;
            double x = Math.Tau * turn;
            return (0.25 + 0.75 * speed) * (Math.Sin(x) + 0.6 * Math.Sin(2 * x) + 0.3 * Math.Sin(5 * x));
        });

        var rubber = Rub(luck, seconds, 1).Through(Filter.Band(520, 1.1)).Full()
            .Add(Rub(luck, seconds, 2).Through(Filter.Band(1900, 1.2)).Full(), 0, 0.4)
            .Add(hum.Full(), 0, 0.16)
            .Fade(0.02, 0.04);
        foreach (double end in new[] { 0.57, 1.17 })
            rubber.Add(Strike.Thump(105, 0.02), end, 0.7).Add(Strike.Click(700, 0.008, 52), end, 0.3);
        return rubber;
    }

    /// <summary>The car says good-bye: bolts fall, then two short chirps.</summary>
    public static Sound Lock()
    {
        var sound = Strike.Thump(130, 0.018).Scale(0.5)
            .Add(Strike.Ring((480, 0.01, 1), (1250, 0.006, 0.6), (2300, 0.004, 0.3)), 0.004, 0.45);
        foreach (var (at, top) in new[] { (0.1, 2093.0), (0.235, 2349.0) })
        {
            var chirp = Chirp(1568, top);
            sound.Add(chirp, at, 0.7).Add(chirp, at + 0.06, 0.1).Add(chirp, at + 0.11, 0.06);
        }

        return sound;
    }

    /// <summary>Half a second on, half a second off, to be looped; a wall answers weakly.</summary>
    public static Sound ReverseBeeper()
    {
        var tone = Beep(1047, 0.5, 0.22);
        return Sound.Silence(1).Add(tone).Add(tone, 0.055, 0.07);
    }

    /// <summary>A round electronic tone with soft edges.</summary>
    /// <param name="colour">Share of the second overtone.</param>
    public static Sound Beep(double hertz, double seconds, double colour) => Sound.From(seconds, t =>
    {
        double x = Math.Tau * hertz * t;
        return Math.Sin(x) + colour * Math.Sin(2 * x) + 0.6 * colour * Math.Sin(3 * x);
    }).Full().Fade(0.005, Math.Min(0.03, seconds / 3));

    private static Sound Relay(double pitch, double size, int seed) =>
        Strike.Ring((620 * pitch, 0.006, 0.6), (1480 * pitch, 0.005, 1), (2550 * pitch, 0.004, 0.9), (3900 * pitch, 0.003, 0.5))
            .Add(Strike.Click(2800 * pitch, 0.0018, seed), 0, 0.35)
            .Add(Strike.Ring((700 * pitch, 0.005, 1), (1900 * pitch, 0.003, 0.4)), 0.011, 0.22)
            .Scale(size);

    private static Sound Rub(Luck luck, double seconds, double power) =>
        new Sound(luck.Noise(Sound.Frames(seconds))).Times(t => Math.Pow(WiperSpeed(t), power));

    /// <summary>0 at both turns, 1 in the middle of each way.</summary>
    private static double WiperSpeed(double t)
    {
        double way = (t < 0.6 ? t : t - 0.62) / 0.56;
        return way is > 0 and < 1 ? Math.Sin(Math.PI * way) : 0;
    }

    private static Sound Chirp(double from, double to)
    {
        const double seconds = 0.075;
        double turn = 0;
        return Sound.From(seconds, t =>
        {
            turn += (from + (to - from) * Math.Min(1, 2.2 * t / seconds)) / Sound.Rate;
            return Math.Sin(Math.Tau * turn) + 0.18 * Math.Sin(2 * Math.Tau * turn);
        }).Fade(0.004, 0.03);
    }
}
