using System.Numerics;

namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// Mixes the layers of a loop. Each goes through a filter first and is then brought to its loudness, so the decibels here are
/// what is heard, whatever the strength of the raw signal. What rings at the end goes on at the beginning: there is no seam.
/// </summary>
/// <param name="length">Samples of every layer, a power of two.</param>
/// <param name="rate">Samples a second of the layers.</param>
internal sealed class LoopMix(int length, int rate = Sound.Rate)
{
    private readonly double[] real = new double[length / 2 + 1];
    private readonly double[] imaginary = new double[length / 2 + 1];

    public LoopMix Add(double decibels, double[] layer, Filter filter)
    {
        var (x, y) = Fourier.Split(layer, length);
        double energy = 0;
        for (int bin = 1; bin < length / 2; bin++)
        {
            var shaped = filter.At((double)bin * rate / length) * new Complex(x[bin], y[bin]);
            (x[bin], y[bin]) = (shaped.Real, shaped.Imaginary);
            energy += x[bin] * x[bin] + y[bin] * y[bin];
        }

        if (energy == 0)
            return this;

        // Makes the layer's mean square 1 before its own gain.
        double gain = Sound.Gain(decibels) * length / Math.Sqrt(2 * energy);
        for (int bin = 1; bin < length / 2; bin++)
        {
            real[bin] += gain * x[bin];
            imaginary[bin] += gain * y[bin];
        }

        return this;
    }

    /// <summary>The sum. At a lower rate than that of the layers, nothing is left above what it can carry.</summary>
    public Sound Render(int wantedRate = Sound.Rate)
    {
        int wanted = (int)((long)length * wantedRate / rate);
        int bins = Math.Min(wanted, length) / 2;
        double[] x = new double[wanted / 2 + 1];
        double[] y = new double[wanted / 2 + 1];
        double scale = (double)wanted / length;
        for (int bin = 1; bin < bins; bin++)
            (x[bin], y[bin]) = (real[bin] * scale, imaginary[bin] * scale);

        return new Sound(Fourier.Join(x, y));
    }
}
