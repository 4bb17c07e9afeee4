namespace Kerbline.Content.Sounds.Signal;

/// <summary>The reverberation of a room or street: eight ways of different length that feed each other.</summary>
internal sealed class Room
{
    private const int ways = 8;

    private static readonly double[] wayLengths = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617, 0.0671, 0.0733];
    private static readonly double[] entranceLengths = [0.0047, 0.0083, 0.0127];

    private readonly Delay[] entrance;
    private readonly Delay[] lines;
    private readonly double[] kept;
    private readonly double[] dull = new double[ways];
    private readonly double clearness;

    /// <param name="seconds">Until the sound has fallen by 60 dB.</param>
    /// <param name="size">1 is a small room.</param>
    /// <param name="corner">Above this pitch it dies away faster.</param>
    public Room(double seconds, double size, double corner)
    {
        entrance = [.. entranceLengths.Select(length => new Delay(length))];
        lines = [.. wayLengths.Select(length => new Delay(length * size))];
        kept = [.. wayLengths.Select(length => Math.Pow(10, -3 * length * size / seconds))];
        clearness = 1 - Math.Exp(-Math.Tau * corner / Sound.Rate);
    }

    /// <summary>Adds the reverberation of a dry sound to both sides.</summary>
    /// <param name="loops">The room hears the last seconds first, as if the sound had been going on.</param>
    public void Fill(double[] dry, double[] left, double[] right, double gain, bool loops)
    {
        for (int i = loops ? Math.Max(0, dry.Length - Sound.Frames(4)) : dry.Length; i < dry.Length; i++)
            Next(dry[i]);

        for (int i = 0; i < left.Length; i++)
        {
            var (first, second) = Next(i < dry.Length ? dry[i] : 0);
            left[i] += gain * first;
            right[i] += gain * second;
        }
    }

    private (double Left, double Right) Next(double sample)
    {
        foreach (var line in entrance)
            sample = line.Scatter(sample);

        Span<double> heard = stackalloc double[ways];
        double left = 0, right = 0, sum = 0;
        for (int way = 0; way < ways; way++)
        {
            dull[way] += clearness * (lines[way].Present - dull[way]);
            heard[way] = dull[way] * kept[way];
            sum += heard[way];

            // Every second pair is turned over, which makes it wide.
            double value = way / 2 % 2 == 0 ? heard[way] : -heard[way];
            if (way % 2 == 0)
                left += value;
            else
                right += value;
        }

        for (int way = 0; way < ways; way++)
            lines[way].Put(sample + heard[way] - sum / 4);
        return (left, right);
    }

    private sealed class Delay(double seconds)
    {
        private readonly double[] line = new double[Sound.Frames(seconds)];
        private int place;

        public double Present => line[place];

        public void Put(double sample)
        {
            line[place] = sample;
            place = place + 1 == line.Length ? 0 : place + 1;
        }

        /// <summary>Spreads a blow over time without colouring it.</summary>
        public double Scatter(double sample)
        {
            double old = Present;
            double fresh = sample + 0.6 * old;
            Put(fresh);
            return old - 0.6 * fresh;
        }
    }
}
