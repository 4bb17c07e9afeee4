using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Town;

/// <summary>Rockets some streets away: a whistle, a bang, and the crackle of falling sparks.</summary>
internal static class FireworkSounds
{
    private const double Length = 20;

    /// <param name="seed">Each show is another one.</param>
    public static Sound[] Show(int seed)
    {
        var luck = new Luck(seed);
        Sound left = Sound.Silence(Length), right = Sound.Silence(Length);
        for (double time = 0.2; time < Length - 3.4; time += luck.Between(0.55, 1.5))
        {
            var rocket = Rocket(luck, seed * 100 + (int)(time * 10));
            double side = luck.Between(0.25, 0.75), strength = luck.Between(0.5, 1);
            left.Add(rocket, time, strength * Math.Sqrt(1 - side));
            right.Add(rocket, time + 0.0004, strength * Math.Sqrt(side));
        }

        return [left.Fade(0.01, 1.5), right.Fade(0.01, 1.5)];
    }

    private static Sound Rocket(Luck luck, int seed)
    {
        const double rise = 0.7;
        double high = luck.Between(1500, 2300), turn = 0;
        var whistle = Sound.From(rise, t =>
        {
            turn += high * (0.7 + 0.5 * t / rise) / Sound.Rate;
            return 0.05 * Math.Sin(Math.Tau * turn) * Math.Sin(Math.PI * t / rise);
        });
        var bang = new Sound(new Luck(seed).Noise(Sound.Frames(1.1))).Times(t => Math.Exp(-t / 0.16) * Math.Min(1, t / 0.002))
            .Through(Filter.Band(210, 0.4).Below(1500)).Full();
        var crackle = new Sound(new Luck(seed + 1).Noise(Sound.Frames(1.4)))
            .Times(t => Math.Exp(-t / 0.5) * (Math.Sin(t * 331) * Math.Sin(t * 547) > 0.72 ? 1 : 0.02))
            .Through(Filter.Band(4200, 0.6)).Full();
        return whistle.Add(bang, rise).Add(Strike.Thump(62, 0.12), rise, 0.7).Add(crackle, rise + 0.2, 0.22);
    }
}
