using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>What buses and trucks brake and shift with.</summary>
internal static class CompressedAir
{
    /// <summary>Air leaves a valve: bright at first, then darker and weaker, as the pressure falls.</summary>
    public static Sound Hiss(double seconds, double fade, int seed)
    {
        var luck = new Luck(seed);
        var bright = Flow(luck, seconds, fade * 0.6).Through(Filter.Band(5200, 0.7).Below(9500));
        var dark = Flow(luck, seconds, fade * 1.6).Through(Filter.Band(2300, 0.8).Lift(3100, 5, 6));
        return bright.Add(dark, 0, 1.3).Full().Fade(0, seconds * 0.4);
    }

    /// <summary>The long sigh of the parking brake: a knock of the valve, the rush, a last small spit.</summary>
    public static Sound BrakeSigh() => Strike.Thump(120, 0.02).Scale(0.35)
        .Add(Hiss(0.85, 0.2, 21), 0.01)
        .Add(Hiss(0.16, 0.03, 22), 0.9, 0.35);

    /// <summary>Two wings swing on their rods and knock against the frame.</summary>
    public static Sound Doors() => Hiss(0.9, 0.28, 23).Scale(0.8)
        .Add(Strike.Thump(95, 0.03).Scale(0.5), 0.72)
        .Add(Strike.Thump(120, 0.02).Scale(0.35), 0.82)
        .Add(Hiss(0.2, 0.04, 24), 1, 0.5);

    private static Sound Flow(Luck luck, double seconds, double fade) =>
        new Sound(luck.Noise(Sound.Frames(seconds))).Times(t => Math.Exp(-t / fade) * (1 - Math.Exp(-t / 0.006)));
}
