using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>
/// Hips, arms and legs. They hang down from their joints and end in balls, so that no gap opens when they bend. Where two of them meet
/// both are as thick and as steep, so that no seam shows.
/// </summary>
internal static class Limbs
{
    private const int Sole = 0xD8D4CB;

    public static JointedPiece Hips() => Make("Hips", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.125f, 0, 0), new(-0.11f, 0.060f, 0.045f), new(-0.07f, 0.125f, 0.078f), new(0, 0.156f, 0.104f),
            new(0.06f, 0.142f, 0.098f), new(0.11f, 0.115f, 0.080f)], 0.1f);
    });

    public static JointedPiece UpperArm() => Make("Upper arm", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.315f, 0, 0), new(-0.305f, 0.028f, 0.029f), new(-0.29f, 0.0385f, 0.040f), new(-0.27f, 0.0415f, 0.043f), new(-0.15f, 0.046f, 0.050f),
            new(-0.05f, 0.0505f, 0.0555f), new(0, 0.0505f, 0.055f), new(0.022f, 0.045f, 0.049f), new(0.04f, 0.024f, 0.027f),
            new(0.046f, 0, 0)]);
    });

    public static JointedPiece Forearm() => Make("Forearm", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.235f, 0.026f, 0.024f), new(-0.235f, 0.034f, 0.032f), new(-0.235f, 0.034f, 0.032f),
            new(-0.12f, 0.039f, 0.039f),
            new(-0.04f, 0.0415f, 0.043f), new(0, 0.0415f, 0.043f), new(0.018f, 0.038f, 0.0395f), new(0.032f, 0.024f, 0.025f), new(0.040f, 0, 0)]);
    });

    public static JointedPiece Hand() => Make("Hand", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.105f, 0, 0), new(-0.098f, 0.014f, 0.022f), new(-0.065f, 0.018f, 0.036f), new(-0.03f, 0.019f, 0.036f),
            new(0, 0.021f, 0.026f), new(0.03f, 0.020f, 0.022f)]);
        if (piece.IsNear)
            piece.Rod(new Vector3(0, -0.022f, 0.022f), new Vector3(0, -0.062f, 0.048f), 0.013f, 0.010f);
    }, isSmall: true);

    public static JointedPiece Thigh() => Make("Thigh", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.485f, 0, 0), new(-0.47f, 0.036f, 0.039f), new(-0.45f, 0.0505f, 0.055f), new(-0.425f, 0.055f, 0.060f), new(-0.25f, 0.068f, 0.074f),
            new(-0.10f, 0.079f, 0.083f), new(-0.01f, 0.077f, 0.080f), new(0.04f, 0.055f, 0.058f), new(0.065f, 0, 0)]);
    });

    public static JointedPiece Shin() => Make("Shin", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.395f, 0.042f, 0.046f), new(-0.395f, 0.054f, 0.060f), new(-0.395f, 0.054f, 0.060f),
            new(-0.25f, 0.051f, 0.057f, -0.005f), new(-0.11f, 0.055f, 0.062f, -0.006f),
            new(0, 0.055f, 0.060f), new(0.022f, 0.051f, 0.055f), new(0.042f, 0.034f, 0.037f),
            new(0.054f, 0, 0)]);
    });

    /// <summary>Hangs on the ankle, 7 cm above the ground.</summary>
    public static JointedPiece Shoe() => Make("Shoe", piece =>
    {
        piece.Finish = Fixed(Sole);
        if (!piece.IsFar)
            piece.Tube([new(-0.07f, 0, 0, 0.05f), new(-0.07f, 0.044f, 0.130f, 0.05f), new(-0.07f, 0.044f, 0.130f, 0.05f),
                new(-0.050f, 0.045f, 0.132f, 0.05f), new(-0.050f, 0.045f, 0.132f, 0.05f), new(-0.050f, 0.030f, 0.1f, 0.05f)],
                0.2f);

        piece.Finish = Own();
        piece.Tube([new(-0.052f, 0.041f, 0.126f, 0.05f), new(-0.030f, 0.041f, 0.118f, 0.045f),
            new(-0.005f, 0.037f, 0.080f, 0.015f),
            new(0.025f, 0.036f, 0.050f, -0.008f), new(0.055f, 0.034f, 0.040f, -0.008f)], 0.2f);
    });
}
