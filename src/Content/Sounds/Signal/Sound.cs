namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// One channel of a sound in the making. Methods that change it return it again, so that a sound reads as one sentence.
/// </summary>
internal sealed class Sound(double[] samples)
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 48000;

    public double[] Samples { get; private set; } = samples;

    public int Length => Samples.Length;

    public static int Frames(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    public static Sound Silence(double seconds) => new(new double[Frames(seconds)]);

    /// <param name="wave">From the time in seconds to a value.</param>
    public static Sound From(double seconds, Func<double, double> wave)
    {
        double[] samples = new double[Frames(seconds)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = wave((double)i / Rate);
        return new Sound(samples);
    }

    /// <summary>Puts another sound on top; it gets longer when the other needs it.</summary>
    public Sound Add(Sound other, double at = 0, double gain = 1)
    {
        int first = Frames(at);
        if (first + other.Length > Length)
            Samples = [.. Samples, .. new double[first + other.Length - Length]];

        for (int i = Math.Max(0, -first); i < other.Length; i++)
            Samples[first + i] += gain * other.Samples[i];
        return this;
    }

    /// <summary>Changes its strength over time.</summary>
    public Sound Times(Func<double, double> strength)
    {
        for (int i = 0; i < Length; i++)
            Samples[i] *= strength((double)i / Rate);
        return this;
    }

    public Sound Scale(double gain)
    {
        for (int i = 0; i < Length; i++)
            Samples[i] *= gain;
        return this;
    }

    /// <summary>Softens both ends.</summary>
    public Sound Fade(double rise, double fall)
    {
        Ramp(Frames(rise), i => i);
        Ramp(Frames(fall), i => Length - 1 - i);
        return this;

        void Ramp(int frames, Func<int, int> place)
        {
            for (int i = 0; i < Math.Min(frames, Length); i++)
                Samples[place(i)] *= 0.5 - 0.5 * Math.Cos(Math.PI * i / frames);
        }
    }

    /// <summary>Brings the highest peak to 1.</summary>
    public Sound Full()
    {
        double peak = Samples.Max(Math.Abs);
        return peak > 0 ? Scale(1 / peak) : this;
    }

    /// <summary>Rounds off what is higher than so many times its own effective level.</summary>
    public Sound Soften(double ceiling)
    {
        double level = Math.Sqrt(Samples.Average(sample => sample * sample)) * ceiling;
        for (int i = 0; i < Length; i++)
            Samples[i] = level * Math.Tanh(Samples[i] / level);
        return this;
    }

    /// <summary>Brings a blow to a loudness, as the ear weighs it within a tenth of a second.</summary>
    public Sound Weigh(double decibels) => Scale(Gain(decibels - Loudness.Strongest([Samples], 0.1)));

    /// <summary>Sends it through a filter.</summary>
    /// <param name="tail">Seconds that it may ring on.</param>
    public Sound Through(Filter filter, double tail = 0)
    {
        int wanted = Length + Frames(tail);
        Samples = Shape(Samples, Fourier.LengthFor(wanted), filter)[..wanted];
        return this;
    }

    private static double[] Shape(double[] samples, int length, Filter filter)
    {
        var (real, imaginary) = Fourier.Split(samples, length);
        real[0] = imaginary[0] = real[^1] = imaginary[^1] = 0;
        for (int bin = 1; bin < real.Length - 1; bin++)
        {
            var shaped = filter.At((double)bin * Rate / length) * new System.Numerics.Complex(real[bin], imaginary[bin]);
            (real[bin], imaginary[bin]) = (shaped.Real, shaped.Imaginary);
        }

        return Fourier.Join(real, imaginary);
    }
}
