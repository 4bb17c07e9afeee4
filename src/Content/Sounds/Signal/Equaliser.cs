namespace Kerbline.Content.Sounds.Signal;

/// <summary>Shapes long signals sample by sample, in a fraction of the time that a <see cref="Filter"/> would take for them.</summary>
internal static class Equaliser
{
    /// <summary>Lifts or lowers the region round one pitch.</summary>
    /// <param name="loops">The signal's end goes on in its beginning.</param>
    public static void Lift(double[] samples, double hertz, double sharpness, double decibels, bool loops)
    {
        if (decibels == 0)
            return;

        double root = Math.Pow(10, decibels / 40);
        var (sine, cosine) = Math.SinCos(Math.Tau * hertz / Sound.Rate);
        double width = sine / (2 * sharpness);
        double whole = 1 + width / root;
        double now = (1 + width * root) / whole, before = -2 * cosine / whole, earlier = (1 - width * root) / whole;
        double back = (1 - width / root) / whole;

        // A loop has been going on for a while when it begins.
        double first = 0, second = 0;
        for (int i = loops ? Math.Max(0, samples.Length - Sound.Frames(0.1)) : samples.Length; i < samples.Length; i++)
            Next(samples[i]);

        for (int i = 0; i < samples.Length; i++)
            samples[i] = Next(samples[i]);

        double Next(double sample)
        {
            double lifted = now * sample + first;
            first = before * (sample - lifted) + second;
            second = earlier * sample - back * lifted;
            return lifted;
        }
    }
}
