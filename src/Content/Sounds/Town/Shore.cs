using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Town;

/// <summary>What is heard from afar at a harbour or in the hills, each once and at full strength.</summary>
internal static class Shore
{
    /// <summary>Some cries that rise quickly and fall slowly, each lower than the last.</summary>
    public static Sound Gull(Luck luck)
    {
        var calls = Sound.Silence(0.1);
        double at = 0, home = luck.Between(980, 1240);
        for (int left = 2 + luck.Below(4); left > 0; left--)
        {
            double length = luck.Between(0.22, 0.42);
            calls.Add(Cry(length, home), at, luck.Between(0.6, 1));
            at += length + luck.Between(0.06, 0.2);
            home *= 0.97;
        }

        return calls.Through(Filter.Open.Lift(2300, 1.1, 7).Above(700)).Full();
    }

    /// <summary>One deep note that takes its time.</summary>
    public static Sound ShipHorn()
    {
        const double length = 3.4, note = 87;
        return Sound.From(length, t =>
        {
            double sum = 0, breath = 1 + 0.004 * Math.Sin(Math.Tau * 4.3 * t);
            for (int tone = 1; tone <= 12; tone++)
                sum += Math.Sin(Math.Tau * note * tone * t * (tone % 2 == 0 ? 1.0015 : 1) + tone) / (1 + 0.28 * tone * tone) * breath;
            return sum;
        }).Fade(0.35, 0.7).Full();
    }

    /// <summary>An electric motor that runs up, lifts, and runs down again.</summary>
    public static Sound Crane()
    {
        const double length = 4.6;
        double turn = 0;
        return Sound.From(length, t =>
        {
            double pace = Math.Min(1, Math.Min(t / 0.9, (length - t) / 0.8));
            turn += (70 + 150 * pace) / Sound.Rate;
            return pace * (Math.Sin(Math.Tau * turn) + 0.5 * Math.Sin(2 * Math.Tau * turn) + 0.35 * Math.Sin(7 * Math.Tau * turn));
        }).Fade(0.1, 0.2).Full();
    }

    /// <summary>A steel box comes to stand on another.</summary>
    public static Sound Box() => Strike.Thump(62, 0.16)
        .Add(Strike.Ring((181, 0.22, 1), (297, 0.16, 0.7), (466, 0.12, 0.5), (731, 0.07, 0.35)), 0, 0.5)
        .Add(Strike.Ring((203, 0.18, 1), (331, 0.12, 0.6), (540, 0.08, 0.4)), 0.21, 0.3).Full();

    /// <summary>Somebody heavy backs.</summary>
    public static Sound Beeper() => Sound.From(5.2, t => t % 0.9 < 0.42 ? Math.Sin(Math.Tau * 1180 * t) * Math.Min(1, Math.Min(t % 0.9, 0.42 - t % 0.9) / 0.006) : 0);

    /// <summary>One stroke of a church bell.</summary>
    public static Sound Bell() => Strike.Ring((196, 1.5, 0.6), (392, 1.1, 1), (470, 0.8, 0.6), (588, 0.6, 0.5), (784, 0.45, 0.5), (1176, 0.2, 0.3));

    private static Sound Cry(double length, double home)
    {
        double turn = 0;
        return Sound.From(length, t =>
        {
            double part = t / length;
            turn += home * (0.72 + 0.75 * Math.Sin(Math.PI * Math.Pow(part, 0.45))) / Sound.Rate;
            double sum = 0;
            for (int tone = 1; tone <= 5; tone++)
                sum += Math.Sin(Math.Tau * tone * turn) / tone;
            return sum * Math.Pow(Math.Sin(Math.PI * part), 0.7);
        });
    }
}
