namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// Loudness as people hear it, in LUFS (the broadcasters' K curve): what comes out of both speakers. One channel alone is played
/// by both, so it counts twice.
/// </summary>
internal static class Loudness
{
    private const double silence = -120;

    public static double Average(double[][] channels)
    {
        double sum = 0;
        var ear = new Ear(channels);
        for (int i = 0; i < channels[0].Length; i++)
            sum += ear.Next(i);
        return Decibels(sum / channels[0].Length);
    }

    /// <summary>Of the loudest stretch; a shorter sound counts as followed by silence.</summary>
    public static double Strongest(double[][] channels, double seconds = 0.4)
    {
        double[] stretch = new double[Sound.Frames(seconds)];
        double sum = 0, most = 0;
        int place = 0;
        var ear = new Ear(channels);
        for (int i = 0; i < channels[0].Length; i++)
        {
            double power = ear.Next(i);
            sum += power - stretch[place];
            stretch[place] = power;
            place = place + 1 == stretch.Length ? 0 : place + 1;
            most = Math.Max(most, sum);
        }

        return Decibels(most / stretch.Length);
    }

    private static double Decibels(double power) => power > 1e-12 ? 10 * Math.Log10(power) - 0.691 : silence;

    private struct Ear(double[][] channels)
    {
        private Curve left, right;

        public double Next(int frame)
        {
            double first = left.Next(channels[0][frame]);
            if (channels.Length == 1)
                return 2 * first * first;

            double second = right.Next(channels[1][frame]);
            return first * first + second * second;
        }
    }

    /// <summary>A little more treble, no deep bass. The figures hold for 48,000 samples a second.</summary>
    private struct Curve
    {
        private double shelf, shelfBefore, pass, passBefore;

        public double Next(double sample)
        {
            double x = sample + 1.69065929318241 * shelf - 0.73248077421585 * shelfBefore;
            double lifted = 1.53512485958697 * x - 2.69169618939640 * shelf + 1.19839281085285 * shelfBefore;
            (shelfBefore, shelf) = (shelf, x);
            double y = lifted + 1.99004745483398 * pass - 0.99007225036621 * passBefore;
            double heard = y - 2 * pass + passBefore;
            (passBefore, pass) = (pass, y);
            return heard;
        }
    }
}
