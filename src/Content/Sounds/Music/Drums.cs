using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>A small drum set, and some tools that serve as one. Each is made once and never changed.</summary>
internal static class Drums
{
    public static readonly Lazy<Sound> Kick = new(() =>
        Strike.Thump(50, 0.11, 1.5).Add(Strike.Click(900, 0.003, 201), 0, 0.12).Full());

    public static readonly Lazy<Sound> HardKick = new(() =>
        Strike.Thump(54, 0.13, 2.2).Add(Strike.Click(2200, 0.003, 202), 0, 0.3).Full());

    public static readonly Lazy<Sound> Snare = new(() => Strike.Thump(185, 0.045, 0.25).Scale(0.7)
        .Add(Strike.Click(2600, 0.055, 203, 0.5), 0, 0.75)
        .Add(Strike.Click(6500, 0.03, 204, 0.8), 0, 0.25)
        .Full());

    public static readonly Lazy<Sound> Brush = new(() =>
        Strike.Click(3200, 0.05, 205, 0.5).Scale(0.8).Add(Strike.Thump(200, 0.03, 0.1), 0, 0.25).Full().Fade(0.012, 0.03));

    public static readonly Lazy<Sound> Rim = new(() =>
        Strike.Ring((480, 0.009, 0.7), (1650, 0.012, 1), (2480, 0.006, 0.4)).Add(Strike.Click(3500, 0.002, 206), 0, 0.22).Full());

    /// <summary>Four hands, nearly together.</summary>
    public static readonly Lazy<Sound> Clap = new(() => Strike.Click(1350, 0.006, 207, 0.9)
        .Add(Strike.Click(1350, 0.006, 208, 0.9), 0.0095)
        .Add(Strike.Click(1350, 0.006, 209, 0.9), 0.019)
        .Add(Strike.Click(1350, 0.055, 210, 0.9), 0.0285, 1.3)
        .Full());

    public static readonly Lazy<Sound> Hat = new(() => Cymbal(0.022, 8200, 211));

    public static readonly Lazy<Sound> OpenHat = new(() => Cymbal(0.14, 7600, 212));

    public static readonly Lazy<Sound> Ride = new(() => Cymbal(0.42, 5200, 213).Scale(0.9)
        .Add(Strike.Ring((2730, 0.05, 1), (3910, 0.3, 0.5), (5230, 0.25, 0.5), (6890, 0.2, 0.35)))
        .Full());

    public static readonly Lazy<Sound> Shaker = new(() => Strike.Click(6000, 0.03, 214, 0.9).Fade(0.02, 0.02));

    public static readonly Lazy<Sound> HighConga = new(() =>
        Strike.Thump(248, 0.06, 0.12).Add(Strike.Click(1400, 0.004, 215), 0, 0.3).Full());

    public static readonly Lazy<Sound> LowConga = new(() =>
        Strike.Thump(165, 0.09, 0.12).Add(Strike.Click(900, 0.005, 216), 0, 0.2).Full());

    public static readonly Lazy<Sound> Block = new(() => Strike.Ring((820, 0.018, 1), (2050, 0.009, 0.4)));

    /// <summary>Laid down on the bench.</summary>
    public static readonly Lazy<Sound> Spanner = new(() =>
        Strike.Ring((1310, 0.05, 0.8), (2890, 0.06, 1), (4460, 0.035, 0.6), (6120, 0.02, 0.3)));

    /// <summary>Its few quick teeth.</summary>
    public static readonly Lazy<Sound> Ratchet = new(() =>
    {
        var sound = Sound.Silence(0.2);
        for (int tooth = 0; tooth < 5; tooth++)
            sound.Add(Strike.Ring((1900 + 60 * tooth, 0.004, 1), (3600, 0.003, 0.6)), 0.026 * tooth, 0.6 + 0.1 * tooth);
        return sound.Full();
    });

    private static Sound Cymbal(double fade, double hertz, int seed) =>
        Strike.Ring(
                (3170, fade, 0.5), (4290, fade, 0.5), (5630, fade * 0.9, 0.7),
                (7410, fade * 0.8, 0.8), (8970, fade * 0.7, 0.8), (10630, fade * 0.6, 0.6))
            .Scale(0.35)
            .Add(Strike.Click(hertz, fade, seed, 0.8), 0, 0.8)
            .Through(Filter.Open.Above(hertz * 0.55))
            .Full();
}
