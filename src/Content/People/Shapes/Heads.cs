using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>Heads with their necks, and what grows or sits on them. All turn on the foot of the neck.</summary>
internal static class Heads
{
    private const int Eye = 0x2B2422;

    public static JointedPiece Head() => Make("Head", piece =>
    {
        piece.Finish = Own(0.94f);
        if (!piece.IsFar)
            piece.Tube([new(-0.03f, 0.050f, 0.050f), new(0.04f, 0.046f, 0.048f), new(0.09f, 0.045f, 0.048f)]);

        piece.Finish = Own();
        piece.Tube([new(0.043f, 0, 0, 0.034f), new(0.046f, 0.022f, 0.024f, 0.034f), new(0.062f, 0.046f, 0.052f, 0.026f),
            new(0.095f, 0.068f, 0.078f, 0.014f), new(0.14f, 0.081f, 0.094f, 0.006f), new(0.19f, 0.086f, 0.101f, 0.002f),
            new(0.235f, 0.079f, 0.094f), new(0.268f, 0.056f, 0.066f), new(0.285f, 0.028f, 0.033f), new(0.290f, 0, 0)], 0.06f);
        if (!piece.IsNear)
            return;

        piece.Ball(new Vector3(0, 0.135f, 0.101f), 0.014f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            piece.Finish = Own();
            piece.Place = Matrix4x4.CreateScale(0.45f, 1.1f, 0.8f) * Matrix4x4.CreateTranslation(side * 0.086f, 0.148f, 0);
            piece.Ball(Vector3.Zero, 0.024f);
            piece.Finish = Fixed(Eye);
            piece.Place = Matrix4x4.CreateScale(0.9f, 1.25f, 0.5f) * Matrix4x4.CreateTranslation(side * 0.034f, 0.165f, 0.093f);
            piece.Ball(Vector3.Zero, 0.011f);
            piece.Place = Matrix4x4.Identity;
        }

        piece.Finish = Own(0.8f);
        piece.Box(new Vector3(0, 0.098f, 0.088f), new Vector3(0.034f, 0.006f, 0.012f), 0.002f);
    });

    /// <summary>Short hair that leaves brow and ears free.</summary>
    public static JointedPiece ShortHair() => Make("Short hair", piece => AddCap(piece, 0.172f, tilt: 22, longer: 0));

    /// <summary>Grey hair round a bald head.</summary>
    public static JointedPiece Fringe() => Make("Fringe", piece =>
    {
        piece.Finish = Own();
        piece.Place = Tilted(32, 0.15f);
        piece.Tube([new(-0.035f, 0.070f, 0.085f, -0.004f), new(-0.02f, 0.089f, 0.104f, -0.004f), new(0.015f, 0.092f, 0.107f, -0.004f),
            new(0.035f, 0.084f, 0.098f, -0.004f)]);
        piece.Place = Matrix4x4.Identity;
    });

    /// <summary>To the chin.</summary>
    public static JointedPiece Bob() => Make("Bob", piece =>
    {
        AddCap(piece, 0.180f, tilt: 26, longer: 0);
        piece.Tube([new(0.045f, 0.074f, 0.045f, -0.048f), new(0.06f, 0.094f, 0.062f, -0.043f), new(0.12f, 0.100f, 0.070f, -0.036f),
            new(0.20f, 0.098f, 0.074f, -0.030f), new(0.25f, 0.080f, 0.060f, -0.025f)], 0.2f);
    });

    /// <summary>Over the shoulders.</summary>
    public static JointedPiece LongHair() => Make("Long hair", piece =>
    {
        AddCap(piece, 0.180f, tilt: 26, longer: 0);
        piece.Tube([new(-0.12f, 0, 0, -0.092f), new(-0.10f, 0.055f, 0.020f, -0.092f), new(-0.03f, 0.084f, 0.034f, -0.082f),
            new(0.06f, 0.094f, 0.050f, -0.060f), new(0.14f, 0.098f, 0.066f, -0.038f), new(0.22f, 0.094f, 0.070f, -0.028f),
            new(0.26f, 0.072f, 0.052f, -0.02f)], 0.2f);
    });

    public static JointedPiece Bun() => Make("Bun", piece =>
    {
        AddCap(piece, 0.165f, tilt: 18, longer: 0);
        piece.Ball(new Vector3(0, 0.255f, -0.098f), 0.046f);
    });

    public static JointedPiece Ponytail() => Make("Ponytail", piece =>
    {
        AddCap(piece, 0.165f, tilt: 18, longer: 0);
        piece.Ball(new Vector3(0, 0.22f, -0.108f), 0.026f);
        piece.Tube([new(-0.02f, 0, 0, -0.128f), new(0.0f, 0.018f, 0.016f, -0.130f), new(0.10f, 0.032f, 0.028f, -0.140f),
            new(0.18f, 0.030f, 0.026f, -0.134f), new(0.22f, 0.012f, 0.012f, -0.118f)]);
    });

    /// <summary>A knitted hat in the colour given, hair below it.</summary>
    public static JointedPiece WoolHat() => Make("Wool hat", piece =>
    {
        piece.Finish = Own();
        piece.Place = Tilted(14, 0.19f);
        piece.Tube([new(-0.02f, 0.080f, 0.095f), new(-0.02f, 0.098f, 0.113f), new(-0.02f, 0.098f, 0.113f), new(0.025f, 0.099f, 0.114f),
            new(0.025f, 0.099f, 0.114f), new(0.03f, 0.093f, 0.108f), new(0.075f, 0.083f, 0.097f), new(0.115f, 0.052f, 0.060f),
            new(0.132f, 0, 0)]);
        piece.Finish = Own(1.15f);
        piece.Ball(new Vector3(0, 0.140f, 0), 0.027f);
        piece.Place = Matrix4x4.Identity;
    });

    /// <summary>A hat with a brim.</summary>
    public static JointedPiece Hat() => Make("Hat", piece =>
    {
        piece.Finish = Own();
        piece.Place = Tilted(6, 0.215f);
        piece.Tube([new(-0.004f, 0.08f, 0.09f), new(-0.004f, 0.142f, 0.160f), new(-0.004f, 0.142f, 0.160f), new(0.006f, 0.142f, 0.160f),
            new(0.006f, 0.142f, 0.160f), new(0.010f, 0.092f, 0.108f), new(0.010f, 0.092f, 0.108f), new(0.085f, 0.083f, 0.098f),
            new(0.10f, 0.066f, 0.080f), new(0.094f + 0.008f, 0, 0)]);
        piece.Finish = Own(0.55f);
        if (!piece.IsFar)
            piece.Tube([new(0.011f, 0.094f, 0.110f), new(0.034f, 0.093f, 0.108f)]);

        piece.Place = Matrix4x4.Identity;
    });

    private static Matrix4x4 Tilted(float degrees, float height) =>
        Matrix4x4.CreateRotationX(-degrees * MathF.PI / 180) * Matrix4x4.CreateTranslation(0, height, 0);

    /// <summary>Hair lies a little above the head; tilted back it leaves the face free.</summary>
    private static void AddCap(PieceBuilder piece, float height, float tilt, float longer)
    {
        piece.Finish = Own();
        piece.Place = Tilted(tilt, height);
        piece.Tube([new(-0.035f - longer, 0.070f, 0.085f, -0.006f), new(-0.028f - longer, 0.089f, 0.105f, -0.006f), new(0.01f, 0.094f, 0.110f, -0.006f),
            new(0.055f, 0.089f, 0.104f, -0.004f), new(0.095f, 0.066f, 0.078f), new(0.118f, 0.034f, 0.040f), new(0.125f, 0, 0)]);
        piece.Place = Matrix4x4.Identity;
    }
}
