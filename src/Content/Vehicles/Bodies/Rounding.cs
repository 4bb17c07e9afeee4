namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>How a loft's end face bends round into its side.</summary>
/// <param name="reach">Metres that the corners lie behind the middle of the face.</param>
/// <param name="power">The larger, the flatter the face and the tighter the corner.</param>
internal readonly struct Rounding(double reach, double power)
{
    /// <summary>1 leaves an edge between face and side, 0.5 makes them one curve.</summary>
    private const float Softness = 0.62f;

    private readonly float power = (float)power;

    public float Reach { get; } = (float)reach;

    /// <param name="share">0 in the middle of the face, 1 at the side.</param>
    public float Depth(float share) => Reach * (1 - MathF.Pow(MathF.Max(1 - MathF.Pow(share, power), 0), Softness));

    /// <summary>The other way round.</summary>
    public float Share(float depth) =>
        MathF.Pow(1 - MathF.Pow(Math.Clamp(1 - depth / Reach, 0, 1), 1 / Softness), 1 / power);
}
