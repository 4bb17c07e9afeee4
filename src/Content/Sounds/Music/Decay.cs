using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>Something that dies away evenly, sample by sample.</summary>
/// <param name="fade">Seconds to a third.</param>
internal struct Decay(double fade, double start = 1)
{
    private readonly double factor = Math.Exp(-1 / (fade * Sound.Rate));

    public double Value { get; private set; } = start;

    /// <summary>The present value; then it falls by one sample.</summary>
    public double Next()
    {
        double present = Value;
        Value *= factor;
        return present;
    }
}
