using System.Numerics;

namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// Takes a signal apart into its frequencies and puts it together again. Lengths are powers of two. The signal is real, so only
/// half of the frequencies are kept: bin k turns k times in the whole length.
/// </summary>
internal static class Fourier
{
    private const int longest = 22;

    /// <summary>For each length one full turn in equal steps, made when it is first needed.</summary>
    private static readonly Lazy<(double[] Cosines, double[] Sines)>[] turns =
        [.. Enumerable.Range(0, longest + 1).Select(power => new Lazy<(double[], double[])>(() => HalfTurn(1 << power)))];

    /// <summary>The next length that can be taken apart.</summary>
    public static int LengthFor(int frames) => (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(frames, 4));

    /// <summary>Missing samples count as silence.</summary>
    public static (double[] Real, double[] Imaginary) Split(ReadOnlySpan<double> signal, int length)
    {
        // Even samples as the real part, odd ones as the imaginary part: one transform of half the length does the work.
        int half = length / 2;
        double[] even = new double[half + 1];
        double[] odd = new double[half + 1];
        for (int i = 0; i < signal.Length; i++)
            ((i & 1) == 0 ? even : odd)[i >> 1] = signal[i];

        Transform(even.AsSpan(0, half), odd.AsSpan(0, half));
        (even[half], odd[half]) = (even[0], odd[0]);
        var (cosines, sines) = turns[BitOperations.Log2((uint)length)].Value;
        for (int low = 0, high = half; low <= high; low++, high--)
        {
            var (first, second) = (new Complex(even[low], odd[low]), new Complex(even[high], odd[high]));
            var turn = new Complex(cosines[low], -sines[low]);
            var sum = (first + Complex.Conjugate(second)) / 2;
            var difference = (first - Complex.Conjugate(second)) / 2 * turn * -Complex.ImaginaryOne;
            (even[low], odd[low]) = ((sum + difference).Real, (sum + difference).Imaginary);
            (even[high], odd[high]) = ((sum - difference).Real, -(sum - difference).Imaginary);
        }

        return (even, odd);
    }

    /// <summary>The opposite of <see cref="Split"/>. The bins are used up.</summary>
    public static double[] Join(double[] real, double[] imaginary)
    {
        int half = real.Length - 1;
        var (cosines, sines) = turns[BitOperations.Log2((uint)half) + 1].Value;
        for (int low = 0, high = half; low <= high; low++, high--)
        {
            var (first, second) = (new Complex(real[low], imaginary[low]), new Complex(real[high], imaginary[high]));
            var turn = new Complex(cosines[low], sines[low]);
            var sum = (first + Complex.Conjugate(second)) / 2;
            var difference = (first - Complex.Conjugate(second)) / 2 * turn * Complex.ImaginaryOne;
            (real[low], imaginary[low]) = ((sum + difference).Real, (sum + difference).Imaginary);
            (real[high], imaginary[high]) = ((sum - difference).Real, -(sum - difference).Imaginary);
        }

        // With both parts exchanged the same transform runs backwards.
        Transform(imaginary.AsSpan(0, half), real.AsSpan(0, half));
        double[] signal = new double[2 * half];
        for (int i = 0; i < half; i++)
        {
            signal[2 * i] = real[i] / half;
            signal[2 * i + 1] = imaginary[i] / half;
        }

        return signal;
    }

    private static (double[] Cosines, double[] Sines) HalfTurn(int length)
    {
        double[] cosines = new double[length / 2];
        double[] sines = new double[length / 2];
        for (int i = 0; i < cosines.Length; i++)
            (sines[i], cosines[i]) = Math.SinCos(Math.Tau * i / length);
        return (cosines, sines);
    }

    private static void Transform(Span<double> real, Span<double> imaginary)
    {
        Halve(real, imaginary);
        Unscramble(real, imaginary);
    }

    /// <summary>Goes down into one half before the other, so that the data soon fits into the processor's cache.</summary>
    private static void Halve(Span<double> real, Span<double> imaginary)
    {
        int half = real.Length / 2;
        if (half == 0)
            return;

        var (cosines, sines) = turns[BitOperations.Log2((uint)real.Length)].Value;
        Span<double> firstReal = real[..half], secondReal = real[half..];
        Span<double> firstImaginary = imaginary[..half], secondImaginary = imaginary[half..];
        int i = 0;
        for (int width = Vector<double>.Count; i + width <= half; i += width)
        {
            var (a, b) = (new Vector<double>(firstReal[i..]), new Vector<double>(secondReal[i..]));
            var (c, d) = (new Vector<double>(firstImaginary[i..]), new Vector<double>(secondImaginary[i..]));
            var (cosine, sine) = (new Vector<double>(cosines, i), new Vector<double>(sines, i));
            (a + b).CopyTo(firstReal[i..]);
            (c + d).CopyTo(firstImaginary[i..]);
            ((a - b) * cosine + (c - d) * sine).CopyTo(secondReal[i..]);
            ((c - d) * cosine - (a - b) * sine).CopyTo(secondImaginary[i..]);
        }

        for (; i < half; i++)
        {
            double x = firstReal[i] - secondReal[i];
            double y = firstImaginary[i] - secondImaginary[i];
            firstReal[i] += secondReal[i];
            firstImaginary[i] += secondImaginary[i];
            secondReal[i] = x * cosines[i] + y * sines[i];
            secondImaginary[i] = y * cosines[i] - x * sines[i];
        }

        Halve(firstReal, firstImaginary);
        Halve(secondReal, secondImaginary);
    }

    /// <summary>The halving leaves each bin at the place that its number has when its bits are read backwards.</summary>
    private static void Unscramble(Span<double> real, Span<double> imaginary)
    {
        for (int i = 1, mirrored = 0; i < real.Length; i++)
        {
            int bit = real.Length >> 1;
            for (; (mirrored & bit) != 0; bit >>= 1)
                mirrored ^= bit;
            mirrored |= bit;
            if (i >= mirrored)
                continue;

            (real[i], real[mirrored]) = (real[mirrored], real[i]);
            (imaginary[i], imaginary[mirrored]) = (imaginary[mirrored], imaginary[i]);
        }
    }
}
