using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>The lever moves, a moment later the teeth meet.</summary>
internal static class GearChanges
{
    public static Sound Car() => Change(92, 0.03, 0.055, 1, 3);

    /// <summary>Harder and faster, with two small pops from the exhaust.</summary>
    public static Sound SportsCar() => Change(110, 0.025, 0.035, 1.25, 5)
        .Add(Strike.Click(420, 0.022, 6, 0.8), 0.03, 0.8)
        .Add(Strike.Click(310, 0.03, 7, 0.8), 0.085, 0.45);

    /// <summary>Slow and deep; the fork is moved by air.</summary>
    public static Sound Heavy() => Change(64, 0.06, 0.09, 0.7, 8).Add(CompressedAir.Hiss(0.28, 0.05, 9), 0.1, 0.16);

    /// <param name="gap">Seconds from the lever to the teeth.</param>
    /// <param name="pitch">Of all metal.</param>
    private static Sound Change(double deep, double fade, double gap, double pitch, int seed) =>
        Strike.Click(1500 * pitch, 0.004, seed).Scale(0.3)
            .Add(Strike.Ring((310 * pitch, 0.012, 1), (780 * pitch, 0.008, 0.5), (1650 * pitch, 0.005, 0.25)), 0.002, 0.35)
            .Add(Strike.Thump(deep, fade), gap, 0.8)
            .Add(Strike.Ring((240 * pitch, 0.02, 1), (520 * pitch, 0.014, 0.6), (1150 * pitch, 0.008, 0.35)), gap, 0.5)
            .Add(Strike.Click(2100 * pitch, 0.005, seed + 1), gap, 0.2);
}
