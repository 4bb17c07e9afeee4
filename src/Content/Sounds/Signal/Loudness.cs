namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// Loudness as people hear it, in LUFS (the broadcasters' K curve): what comes out of both speakers. One channel alone is played
/// by both, so it counts twice.
/// </summary>
internal static class Loudness
{
    private const double silence = -120;

    /// <param name="rate">Samples a second.</param>
    public static double Average(double[][] channels, int rate = Sound.Rate)
    {
        double sum = 0;
        var ear = new Ear(channels, rate);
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
        var ear = new Ear(channels, Sound.Rate);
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

    private struct Ear(double[][] channels, int rate)
    {
        private Curve left = new(rate), right = new(rate);

        public double Next(int frame)
        {
            double first = left.Next(channels[0][frame]);
            if (channels.Length == 1)
                return 2 * first * first;

            double second = right.Next(channels[1][frame]);
            return first * first + second * second;
        }
    }

    /// <summary>A little more treble, no deep bass.</summary>
    private struct Curve(int rate)
    {
        private const double treble = 1.584865, trebleEdge = 1.258721;

        private readonly Bend lift = new(1681.974451, 0.707175237, rate), cut = new(38.135471, 0.500327037, rate);
        private double shelf, shelfBefore, pass, passBefore;

        public double Next(double sample)
        {
            double x = sample - lift.Last * shelf - lift.Before * shelfBefore;
            double edge = trebleEdge * lift.Width, square = lift.Square;
            double lifted = ((treble + edge + square) * x + 2 * (square - treble) * shelf + (treble - edge + square) * shelfBefore) / lift.Sum;
            (shelfBefore, shelf) = (shelf, x);
            double y = lifted - cut.Last * pass - cut.Before * passBefore;
            double heard = y - 2 * pass + passBefore;
            (passBefore, pass) = (pass, y);
            return heard;
        }
    }

    /// <summary>Where the curve bends, and how sharply: what a filter keeps of its last two values.</summary>
    private readonly struct Bend
    {
        public Bend(double hertz, double sharpness, int rate)
        {
            double slope = Math.Tan(Math.PI * hertz / rate);
            (Square, Width) = (slope * slope, slope / sharpness);
            Sum = 1 + Width + Square;
            (Last, Before) = (2 * (Square - 1) / Sum, (1 - Width + Square) / Sum);
        }

        public double Square { get; }

        public double Width { get; }

        public double Sum { get; }

        public double Last { get; }

        public double Before { get; }
    }
}
