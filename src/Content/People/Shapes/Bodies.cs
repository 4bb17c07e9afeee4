using Kerbline.Content.People.Moves;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>Trunks with what is worn on them, hanging on the waist; they reach from the hips to the neck.</summary>
internal static class Bodies
{
    private const int Shirt = 0xECE7DC, Zip = 0x3A3D42, Button = 0x4A4038;

    /// <summary>Rings that make a jacket's lower edge.</summary>
    private const int hem = 3;

    private static readonly Ring[] man =
    [
        new(-0.105f, 0.150f, 0.100f), new(-0.105f, 0.180f, 0.146f), new(-0.105f, 0.180f, 0.146f), new(-0.04f, 0.168f, 0.129f),
        new(0.06f, 0.158f, 0.111f, 0.003f), new(0.18f, 0.170f, 0.117f, 0.006f), new(0.27f, 0.181f, 0.118f, 0.004f),
        new(0.34f, 0.178f, 0.108f, -0.002f), new(0.38f, 0.152f, 0.094f, -0.006f), new(0.408f, 0.121f, 0.082f, -0.009f),
        new(0.43f, 0.092f, 0.074f, -0.010f), new(0.45f, 0.070f, 0.065f, -0.010f), new(0.47f, 0.058f, 0.056f, -0.008f)
    ];

    private static readonly Ring[] woman =
    [
        new(-0.10f, 0.145f, 0.100f), new(-0.10f, 0.178f, 0.144f), new(-0.10f, 0.178f, 0.144f), new(-0.04f, 0.156f, 0.120f),
        new(0.05f, 0.131f, 0.094f, 0.002f), new(0.12f, 0.137f, 0.098f, 0.008f), new(0.215f, 0.152f, 0.119f, 0.017f),
        new(0.285f, 0.158f, 0.108f, 0.009f), new(0.345f, 0.158f, 0.092f, -0.002f), new(0.38f, 0.134f, 0.080f, -0.006f),
        new(0.405f, 0.106f, 0.071f, -0.008f), new(0.43f, 0.078f, 0.062f, -0.008f), new(0.45f, 0.058f, 0.053f, -0.006f),
        new(0.47f, 0.050f, 0.050f, -0.006f)
    ];

    private static readonly Ring[] wide =
    [
        new(-0.14f, 0.160f, 0.110f), new(-0.14f, 0.188f, 0.142f), new(-0.14f, 0.188f, 0.142f), new(-0.05f, 0.180f, 0.131f),
        new(0.06f, 0.172f, 0.121f, 0.003f), new(0.18f, 0.180f, 0.126f, 0.006f), new(0.27f, 0.188f, 0.126f, 0.004f),
        new(0.34f, 0.184f, 0.115f, -0.002f), new(0.38f, 0.160f, 0.101f, -0.006f), new(0.41f, 0.128f, 0.090f, -0.009f),
        new(0.435f, 0.101f, 0.080f, -0.010f), new(0.455f, 0.082f, 0.073f, -0.010f), new(0.465f, 0.076f, 0.070f, -0.008f)
    ];

    /// <summary>A jacket, open over a light shirt.</summary>
    public static JointedPiece Jacket() => Make("Jacket", piece =>
    {
        piece.Finish = Own();
        piece.Tube(man, 0.12f);
        AddShoulders(piece);
        if (piece.IsFar)
            return;

        piece.Finish = Fixed(Shirt);
        piece.Patch(man, 0.12f, new(0.20f, 0.004f), new(0.44f, 0.044f));
        if (piece.IsNear)
        {
            piece.Finish = Fixed(Zip);
            piece.Patch(man, 0.12f, new(-0.10f, 0.004f), new(0.20f, 0.004f), 0.003f);
        }

        AddCollar(piece, Own(0.85f), 0.070f, 0.066f);
    });

    /// <summary>A jumper with a round neck.</summary>
    public static JointedPiece Jumper() => Make("Jumper", piece =>
    {
        piece.Finish = Own();
        piece.Tube(man, 0.12f);
        AddShoulders(piece);
        if (!piece.IsNear)
            return;

        piece.Finish = Own(0.84f);
        piece.Tube([new(-0.108f, 0.15f, 0.10f), new(-0.108f, 0.182f, 0.148f), new(-0.108f, 0.182f, 0.148f),
            new(-0.07f, 0.175f, 0.139f)], 0.12f);
        piece.Tube([new(0.452f, 0.080f, 0.068f, -0.009f), new(0.475f, 0.062f, 0.060f, -0.007f),
            new(0.478f, 0.05f, 0.05f, -0.007f)]);
    });

    /// <summary>A blouse, or a dress above the waist; its lower edge lies in the skirt.</summary>
    public static JointedPiece Blouse() => Make("Blouse", piece =>
    {
        piece.Finish = Own();
        piece.Tube(woman.AsSpan(hem), 0.06f);
        AddShoulders(piece);
    });

    /// <summary>A short jacket over a light top.</summary>
    public static JointedPiece ShortJacket() => Make("Short jacket", piece =>
    {
        piece.Finish = Own();
        piece.Tube(woman, 0.08f);
        AddShoulders(piece);
        if (piece.IsFar)
            return;

        piece.Finish = Fixed(Shirt);
        piece.Patch(woman, 0.08f, new(0.10f, 0.006f), new(0.435f, 0.040f));
        AddCollar(piece, Own(0.85f), 0.064f, 0.060f);
    });

    /// <summary>A buttoned coat; its tails are <see cref="Clothes.Tails"/>.</summary>
    public static JointedPiece Coat() => Make("Coat", piece =>
    {
        piece.Finish = Own();
        piece.Tube(wide, 0.12f);
        AddShoulders(piece);
        if (piece.IsFar)
            return;

        piece.Finish = Own(0.84f);
        piece.Patch(wide, 0.12f, new(0.26f, 0.004f), new(0.445f, 0.056f));
        if (piece.IsNear)
        {
            piece.Finish = Fixed(Button);
            for (int i = 0; i < 4; i++)
                piece.Ball(Front(wide, 0.12f, -0.09f + i * 0.11f, 0.03f, 0), 0.010f);
        }

        AddCollar(piece, Own(0.8f), 0.084f, 0.080f);
    });

    /// <summary>From the neck down into the round ends of the arms, so that nothing gapes between them.</summary>
    private static void AddShoulders(PieceBuilder piece)
    {
        if (piece.IsFar)
            return;

        const float radius = 0.047f; // a little less than the arm's
        Vector2 neck = new(0.035f, 0.418f), way = Skeleton.Shoulder - neck;
        float length = way.Length();
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            piece.Place = Matrix4x4.CreateRotationZ(MathF.Atan2(-side * way.X, way.Y)) * Matrix4x4.CreateTranslation(side * neck.X, neck.Y, -0.004f);
            piece.Tube([new(0, radius * 0.8f, radius * 1.25f), new(length * 0.5f, radius * 0.98f, radius * 1.2f), new(length, radius, radius),
                new(length + radius * 0.8f, 0, 0)]);
        }

        piece.Place = Matrix4x4.Identity;
    }

    private static void AddCollar(PieceBuilder piece, Finish finish, float side, float front)
    {
        piece.Finish = finish;
        piece.Tube([new(0.435f, side + 0.012f, front + 0.010f, -0.01f), new(0.475f, side, front, -0.012f),
            new(0.49f, side - 0.006f, front - 0.006f, -0.012f), new(0.49f, side - 0.006f, front - 0.006f, -0.012f),
            new(0.482f, side - 0.02f, front - 0.02f, -0.012f)]);
    }
}
