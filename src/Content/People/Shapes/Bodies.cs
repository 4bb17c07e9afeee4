using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>Trunks with what is worn on them, hanging on the waist; they reach from the hips to the neck.</summary>
internal static class Bodies
{
    private const int Shirt = 0xECE7DC, Zip = 0x3A3D42, Button = 0x4A4038;

    private static readonly Ring[] man =
    [
        new(-0.13f, 0.150f, 0.100f), new(-0.13f, 0.166f, 0.116f), new(-0.13f, 0.166f, 0.116f), new(-0.05f, 0.160f, 0.113f),
        new(0.06f, 0.157f, 0.108f, 0.003f), new(0.18f, 0.172f, 0.116f, 0.006f), new(0.29f, 0.187f, 0.119f, 0.004f),
        new(0.36f, 0.184f, 0.110f, -0.002f), new(0.41f, 0.155f, 0.094f, -0.008f), new(0.445f, 0.098f, 0.074f, -0.010f),
        new(0.47f, 0.062f, 0.058f, -0.008f)
    ];

    private static readonly Ring[] woman =
    [
        new(-0.12f, 0.145f, 0.100f), new(-0.12f, 0.165f, 0.117f), new(-0.12f, 0.165f, 0.117f), new(-0.05f, 0.150f, 0.108f),
        new(0.04f, 0.132f, 0.094f, 0.002f), new(0.12f, 0.140f, 0.098f, 0.008f), new(0.22f, 0.157f, 0.121f, 0.018f),
        new(0.30f, 0.161f, 0.108f, 0.008f), new(0.37f, 0.157f, 0.094f, -0.002f), new(0.415f, 0.128f, 0.080f, -0.008f),
        new(0.445f, 0.085f, 0.064f, -0.008f), new(0.465f, 0.054f, 0.052f, -0.006f)
    ];

    private static readonly Ring[] wide =
    [
        new(-0.16f, 0.160f, 0.110f), new(-0.16f, 0.184f, 0.134f), new(-0.16f, 0.184f, 0.134f), new(-0.05f, 0.178f, 0.128f),
        new(0.06f, 0.172f, 0.122f, 0.003f), new(0.18f, 0.182f, 0.126f, 0.006f), new(0.29f, 0.193f, 0.126f, 0.004f),
        new(0.36f, 0.188f, 0.116f, -0.002f), new(0.41f, 0.158f, 0.100f, -0.008f), new(0.445f, 0.104f, 0.082f, -0.010f),
        new(0.465f, 0.076f, 0.072f, -0.008f)
    ];

    /// <summary>A jacket, open over a light shirt.</summary>
    public static JointedPiece Jacket() => Make("Jacket", piece =>
    {
        piece.Finish = Own();
        piece.Tube(man, 0.22f);
        if (piece.IsFar)
            return;

        AddFront(piece, Fixed(Shirt), 0.034f, 0.30f, 0.46f, 0.013f);
        AddFront(piece, Fixed(Zip), 0.006f, -0.12f, 0.30f, 0.006f);
        AddCollar(piece, Own(0.85f), 0.073f, 0.068f);
    });

    /// <summary>A jumper or shirt with a round neck.</summary>
    public static JointedPiece Jumper() => Make("Jumper", piece =>
    {
        piece.Finish = Own();
        piece.Tube(man, 0.2f);
        if (!piece.IsFar)
            AddHem(piece, Own(0.82f), -0.135f, 0.169f, 0.119f);
    });

    /// <summary>A blouse or a dress above the waist.</summary>
    public static JointedPiece Blouse() => Make("Blouse", piece =>
    {
        piece.Finish = Own();
        piece.Tube(woman, 0.1f);
    });

    /// <summary>A short jacket over a light top.</summary>
    public static JointedPiece ShortJacket() => Make("Short jacket", piece =>
    {
        piece.Finish = Own();
        piece.Tube(woman, 0.12f);
        if (piece.IsFar)
            return;

        AddFront(piece, Fixed(Shirt), 0.030f, 0.02f, 0.45f, 0.012f);
        AddCollar(piece, Own(0.85f), 0.066f, 0.061f);
    });

    /// <summary>A buttoned coat with a scarf; its tails are a <see cref="Clothes.Tails"/>.</summary>
    public static JointedPiece Coat() => Make("Coat", piece =>
    {
        piece.Finish = Own();
        piece.Tube(wide, 0.2f);
        if (piece.IsFar)
            return;

        AddFront(piece, Own(0.86f), 0.008f, -0.15f, 0.36f, 0.007f);
        if (piece.IsNear)
        {
            piece.Finish = Fixed(Button);
            for (int i = 0; i < 4; i++)
                piece.Ball(new Vector3(0.035f, -0.08f + i * 0.12f, 0.128f), 0.011f);
        }

        AddCollar(piece, Own(0.8f), 0.088f, 0.084f);
    });

    /// <summary>A strip down the front, which follows the chest.</summary>
    private static void AddFront(PieceBuilder piece, Finish finish, float halfWidth, float from, float to, float lift)
    {
        piece.Finish = finish;
        float middle = (from + to) / 2, height = to - from;
        piece.Place = Matrix4x4.CreateRotationX(0);
        piece.Box(new Vector3(0, middle, 0.098f + lift), new Vector3(halfWidth * 2, height, 0.04f), 0.008f);
        piece.Place = Matrix4x4.Identity;
    }

    private static void AddCollar(PieceBuilder piece, Finish finish, float side, float front)
    {
        piece.Finish = finish;
        piece.Tube([new(0.435f, side + 0.012f, front + 0.010f, -0.01f), new(0.475f, side, front, -0.012f), new(0.49f, side - 0.006f,
            front - 0.006f, -0.012f), new(0.49f, side - 0.006f, front - 0.006f, -0.012f), new(0.482f, side - 0.02f, front - 0.02f, -0.012f)]);
    }

    private static void AddHem(PieceBuilder piece, Finish finish, float height, float side, float front)
    {
        piece.Finish = finish;
        piece.Tube([new(height, side - 0.02f, front - 0.02f), new(height, side, front), new(height, side, front),
            new(height + 0.035f, side - 0.002f, front - 0.002f)], 0.2f);
    }
}
