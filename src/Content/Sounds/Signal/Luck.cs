namespace Kerbline.Content.Sounds.Signal;

/// <summary>Chance as sounds need it. The same seed makes the same sound on every machine.</summary>
internal sealed class Luck(int seed)
{
    private readonly Chance chance = new(seed);

    public double Unit() => chance.Unit();

    public double Between(double from, double to) => from + (to - from) * chance.Unit();

    public int Below(int count) => chance.Range(0, count);

    public bool Happens(double share) => chance.Happens((float)share);

    public T Pick<T>(params ReadOnlySpan<T> choices) => chance.Pick(choices);

    /// <summary>-1 or 1.</summary>
    public int Side() => chance.Happens(0.5f) ? 1 : -1;

    /// <summary>Mostly near 0, seldom beyond 2: the normal distribution.</summary>
    public double Bell() => Math.Sqrt(-2 * Math.Log(1 - 0.9999999 * chance.Unit())) * Math.Cos(Math.Tau * chance.Unit());

    public double[] Noise(int frames)
    {
        double[] noise = new double[frames];
        for (int i = 0; i < frames; i++)
            noise[i] = 2 * chance.Unit() - 1;
        return noise;
    }

    /// <summary>
    /// Values like <see cref="Bell"/>, dealt like cards: each hand of sixteen holds small and large ones evenly. So no single
    /// event sticks out and gives a loop's repetition away.
    /// </summary>
    public double[] Deal(int count)
    {
        const int hand = 16;
        double[] values = new double[count];
        for (int first = 0; first < count; first += hand)
        {
            var cards = values.AsSpan(first, Math.Min(hand, count - first));
            for (int i = 0; i < cards.Length; i++)
                cards[i] = Quantile((i + Between(0.2, 0.8)) / cards.Length);
            chance.Shuffle(cards);
        }

        return values;
    }

    /// <summary>A slow curve between -1 and 1 that ends where it begins.</summary>
    /// <param name="frames">A power of two.</param>
    /// <param name="slowest">Waves in the whole length.</param>
    public double[] Drift(int frames, int slowest, int fastest)
    {
        double[] real = new double[frames / 2 + 1];
        double[] imaginary = new double[frames / 2 + 1];
        for (int wave = slowest; wave <= fastest; wave++)
            (imaginary[wave], real[wave]) = Math.SinCos(Between(0, Math.Tau));

        double[] curve = Fourier.Join(real, imaginary);
        double peak = curve.Max(Math.Abs);
        for (int i = 0; i < frames; i++)
            curve[i] /= peak;
        return curve;
    }

    /// <summary>The value that this share of all lies below; right to 0.005.</summary>
    private static double Quantile(double share) => 4.91 * (Math.Pow(share, 0.14) - Math.Pow(1 - share, 0.14));
}
