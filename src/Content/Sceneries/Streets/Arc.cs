namespace Kerbline.Content.Sceneries.Streets;

/// <summary>A round way from one line to another that touches both.</summary>
/// <param name="Corner">Where the lines meet.</param>
/// <param name="From">Direction before, length 1.</param>
/// <param name="To">Direction after.</param>
/// <param name="Length">Metres before and after the corner at which it leaves the lines.</param>
internal readonly record struct Arc(Vector2 Corner, Vector2 From, Vector2 To, float Length)
{
    /// <summary>Two lines that turn less than this go straight on: sine of 7 degrees.</summary>
    public const float LeastTurn = 0.12f;

    private float Turn => From.X * To.Y - From.Y * To.X;

    /// <param name="share">0 to 1.</param>
    public Vector2 At(float share)
    {
        float half = HalfOf(From, To), radius = Length / half;
        var inwards = new Vector2(-From.Y, From.X) * MathF.Sign(Turn);
        var (sin, cos) = MathF.SinCos(2 * MathF.Atan(half) * share);
        return Corner - From * Length + From * (radius * sin) + inwards * (radius * (1 - cos));
    }

    /// <summary>Tangent of half the turn.</summary>
    public static float HalfOf(Vector2 from, Vector2 to) =>
        MathF.Abs(from.X * to.Y - from.Y * to.X) / (1 + Vector2.Dot(from, to));
}
