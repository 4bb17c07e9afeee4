namespace Kerbline.Content.Sounds.Signal;

/// <summary>The last step of every sound: its loudness at volume 1, and no peak above -1 dB.</summary>
internal static class Mastering
{
    private const double ceiling = 0.89;

    /// <param name="loudness">LUFS. Of a loop its average, of others their strongest stretch.</param>
    /// <param name="stretch">Seconds that count for the strongest one.</param>
    /// <param name="rate">Samples a second of a loop.</param>
    public static double[][] Bring(double[][] channels, double loudness, bool loops, double stretch = 0.4, int rate = Sound.Rate)
    {
        double[] means = [.. channels.Select(channel => loops ? channel.Average() : 0)];
        double[][] finished = [.. channels.Select(channel => new double[channel.Length])];

        // Bending the peaks costs a little loudness, so the gain is found in a few steps.
        double gain = 1;
        for (int step = 0; step < 5; step++)
        {
            for (int side = 0; side < channels.Length; side++)
            {
                for (int i = 0; i < finished[side].Length; i++)
                    finished[side][i] = Bend((channels[side][i] - means[side]) * gain);
            }

            double miss = loudness - (loops ? Loudness.Average(finished, rate) : Loudness.Strongest(finished, stretch));
            if (Math.Abs(miss) < 0.05)
                break;

            gain *= Sound.Gain(miss);
        }

        return finished;
    }

    /// <summary>Keeps the level a sound was made with, for those that must fit another one.</summary>
    public static double[][] Keep(Sound sound) => [Array.ConvertAll(sound.Samples, Bend)];

    /// <summary>Cuts a sound to its planned length: what is longer fades out over the last third.</summary>
    public static double[] Cut(double[] samples, int frames)
    {
        if (samples.Length <= frames)
            return [.. samples, .. new double[frames - samples.Length]];

        return new Sound(samples[..frames]).Fade(0, frames / 3.0 / Sound.Rate).Samples;
    }

    /// <summary>16 bits a sample, channels in turn.</summary>
    public static short[] Pack(double[][] channels)
    {
        short[] packed = new short[channels.Length * channels[0].Length];
        for (int i = 0; i < packed.Length; i++)
            packed[i] = (short)Math.Round(channels[i % channels.Length][i / channels.Length] * short.MaxValue);
        return packed;
    }

    /// <summary>Peaks are bent, not cut.</summary>
    private static double Bend(double sample)
    {
        const double knee = 0.6 * ceiling;
        const double room = ceiling - knee;
        double size = Math.Abs(sample);
        return size <= knee ? sample : Math.Sign(sample) * (knee + room * Math.Tanh((size - knee) / room));
    }
}
