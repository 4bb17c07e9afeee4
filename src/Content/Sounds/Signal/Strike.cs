namespace Kerbline.Content.Sounds.Signal;

/// <summary>Short blows that other sounds are put together from. "Fade" is the time in which they fall to a third.</summary>
internal static class Strike
{
    /// <summary>Deep and soft; its pitch sinks a little.</summary>
    public static Sound Thump(double hertz, double fade, double drop = 0.5)
    {
        double turn = 0;
        return Sound.From(fade * 7, t =>
        {
            turn += hertz * (1 + drop * Math.Exp(-t / (fade * 0.35))) / Sound.Rate;
            return Math.Sin(Math.Tau * turn) * Math.Exp(-t / fade) * Rise(t, 0.0015);
        }).Fade(0, fade);
    }

    /// <summary>A dry tick of noise around one pitch.</summary>
    public static Sound Click(double hertz, double fade, int seed, double sharpness = 1.2) =>
        new Sound(new Luck(seed).Noise(Sound.Frames(fade * 6)))
            .Times(t => Math.Exp(-t / fade) * Rise(t, 0.0003))
            .Through(Filter.Band(hertz, sharpness), fade * 4)
            .Fade(0, fade * 2)
            .Full();

    /// <summary>A struck body: its tones begin together and die away one by one.</summary>
    public static Sound Ring(params (double Hertz, double Fade, double Share)[] tones) =>
        Sound.From(tones.Max(tone => tone.Fade) * 7, t =>
        {
            double sum = 0;
            foreach (var (hertz, fade, share) in tones)
                sum += share * Math.Sin(Math.Tau * hertz * t) * Math.Exp(-t / fade) * Rise(t, 0.6 / hertz);
            return sum;
        }).Fade(0, 0.01).Full();

    private static double Rise(double t, double time) => 1 - Math.Exp(-t / time);
}
