using System.Numerics;

namespace Kerbline.Content.Sounds.Signal;

/// <summary>
/// A chain of analogue filters as a formula over frequency, so it is exact up to the highest pitch, and on a loop its ringing
/// runs from the end into the beginning. Each method gives a longer chain and leaves this one as it is.
/// </summary>
internal sealed class Filter
{
    private readonly Func<double, Complex>[] stages;

    private Filter(params Func<double, Complex>[] stages) => this.stages = stages;

    /// <summary>Lets everything through.</summary>
    public static Filter Open { get; } = new();

    /// <summary>Lets one region through; full strength at its centre.</summary>
    public static Filter Band(double centre, double sharpness) => Open.Then(hertz => Resonance(hertz, centre, sharpness));

    /// <summary>The resonances of a body, side by side.</summary>
    public static Filter Body(params (double Hertz, double Sharpness, double Share)[] modes) => Open.Then(hertz =>
    {
        var sum = Complex.Zero;
        foreach (var (centre, sharpness, share) in modes)
            sum += share * Resonance(hertz, centre, sharpness);
        return sum;
    });

    /// <summary>
    /// A pipe that throws a part back each time the sound has run through it and back.
    /// </summary>
    /// <param name="returned">Negative for an open end.</param>
    /// <param name="corner">Above this pitch less and less comes back.</param>
    public static Filter Pipe(double seconds, double returned, double corner) => Open.Then(hertz =>
        1 / (1 - returned / new Complex(1, hertz / corner) * Late(hertz, seconds)));

    public Filter Below(double corner, double sharpness = 0.707) => Then(hertz =>
    {
        double x = hertz / corner;
        return 1 / new Complex(1 - x * x, x / sharpness);
    });

    public Filter Above(double corner, double sharpness = 0.707) => Then(hertz =>
    {
        double x = hertz / corner;
        return -x * x / new Complex(1 - x * x, x / sharpness);
    });

    /// <summary>Lifts or lowers one region.</summary>
    public Filter Lift(double centre, double sharpness, double decibels)
    {
        double root = Math.Pow(10, decibels / 40);
        return Then(hertz =>
        {
            double x = hertz / centre;
            return new Complex(1 - x * x, x * root / sharpness) / new Complex(1 - x * x, x / (root * sharpness));
        });
    }

    /// <summary>Lifts or lowers all that lies above.</summary>
    public Filter LiftAbove(double corner, double decibels)
    {
        double root = Math.Pow(10, decibels / 40);
        return Then(hertz => new Complex(1, hertz / corner * root) / new Complex(1, hertz / corner / root));
    }

    /// <summary>Fades out between two pitches and leaves nothing above: room for a loop that is played faster.</summary>
    public Filter Ending(double from, double to) => Then(hertz =>
        0.5 + 0.5 * Math.Cos(Math.PI * Math.Clamp((hertz - from) / (to - from), 0, 1)));

    /// <summary>Adds a weaker copy that comes later.</summary>
    public Filter Echo(double seconds, double share) => Then(hertz => 1 + share * Late(hertz, seconds));

    public Filter Then(Filter next) => new([.. stages, .. next.stages]);

    /// <summary>Strength and turn at one pitch.</summary>
    public Complex At(double hertz)
    {
        var product = Complex.One;
        foreach (var stage in stages)
            product *= stage(hertz);
        return product;
    }

    private Filter Then(Func<double, Complex> stage) => new([.. stages, stage]);

    private static Complex Resonance(double hertz, double centre, double sharpness)
    {
        double x = hertz / centre;
        return new Complex(0, x / sharpness) / new Complex(1 - x * x, x / sharpness);
    }

    private static Complex Late(double hertz, double seconds)
    {
        var (sine, cosine) = Math.SinCos(Math.Tau * hertz * seconds);
        return new Complex(cosine, -sine);
    }
}
