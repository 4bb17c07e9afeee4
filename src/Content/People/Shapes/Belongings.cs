using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>What people carry: on the back, or in the right hand.</summary>
internal static class Belongings
{
    private const int Strap = 0x3A3D42, Screen = 0xBFD8E6, Metal = 0xB9BCC0, Wood = 0x6B4A30;

    /// <summary>Hangs on the waist like a trunk.</summary>
    public static JointedPiece Backpack() => Make("Backpack", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(0.02f, 0.06f, 0.04f, -0.185f), new(0.03f, 0.125f, 0.075f, -0.185f), new(0.16f, 0.135f, 0.082f, -0.185f),
            new(0.32f, 0.120f, 0.070f, -0.175f), new(0.38f, 0.075f, 0.042f, -0.165f), new(0.39f, 0, 0, -0.165f)], 0.6f);
        if (piece.IsFar)
            return;

        piece.Finish = Own(0.8f);
        piece.Box(new Vector3(0, 0.13f, -0.262f), new Vector3(0.17f, 0.14f, 0.05f), 0.02f);
        piece.Finish = Fixed(Strap);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            piece.Rod(new Vector3(side * 0.105f, 0.405f, -0.10f), new Vector3(side * 0.115f, 0.395f, 0.085f), 0.017f, 0.017f);
            piece.Rod(new Vector3(side * 0.115f, 0.395f, 0.085f), new Vector3(side * 0.135f, 0.18f, 0.118f), 0.017f, 0.015f);
        }
    });

    /// <summary>Held in the hand, screen up.</summary>
    public static JointedPiece Phone() => Make("Phone", piece =>
    {
        piece.Finish = Fixed(Strap);
        piece.Box(Vector3.Zero, new Vector3(0.072f, 0.145f, 0.010f), 0.004f);
        piece.Finish = Fixed(Screen) with { Glow = 0.25f };
        piece.Box(new Vector3(0, 0, -0.005f), new Vector3(0.062f, 0.130f, 0.004f), 0.001f);
    }, isSmall: true);

    /// <summary>Open; its handle is the origin.</summary>
    public static JointedPiece Umbrella() => Make("Umbrella", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(0.60f, 0.49f, 0.49f), new(0.60f, 0.49f, 0.49f), new(0.69f, 0.41f, 0.41f), new(0.765f, 0.26f, 0.26f),
            new(0.805f, 0.10f, 0.10f), new(0.815f, 0, 0)]);
        piece.Finish = Own(0.55f);
        piece.Tube([new(0.805f, 0, 0), new(0.795f, 0.10f, 0.10f), new(0.755f, 0.26f, 0.26f), new(0.68f, 0.405f, 0.405f),
            new(0.60f, 0.485f, 0.485f)]);
        piece.Finish = Fixed(Metal);
        piece.Rod(new Vector3(0, 0.05f, 0), new Vector3(0, 0.86f, 0), 0.008f, 0.006f);
        piece.Finish = Fixed(Wood);
        piece.Rod(new Vector3(0, -0.08f, 0), new Vector3(0, 0.08f, 0), 0.014f, 0.014f);
    });

    /// <summary>Its grip is the origin; it reaches 75 cm down.</summary>
    public static JointedPiece Stick() => Make("Stick", piece =>
    {
        piece.Finish = Fixed(Wood);
        piece.Rod(new Vector3(0, -0.74f, 0.02f), new Vector3(0, 0, 0), 0.010f, 0.013f);
        piece.Rod(new Vector3(0, 0, -0.04f), new Vector3(0, 0.008f, 0.06f), 0.014f, 0.012f);
    });

    /// <summary>Hangs from the hand.</summary>
    public static JointedPiece Bag() => Make("Bag", piece =>
    {
        piece.Finish = Own();
        piece.Tube([new(-0.34f, 0.02f, 0.08f), new(-0.335f, 0.058f, 0.145f), new(-0.20f, 0.056f, 0.140f),
            new(-0.10f, 0.034f, 0.125f),
            new(-0.10f, 0, 0)], 0.6f);
        piece.Finish = Fixed(Strap);
        piece.Rod(new Vector3(0, -0.11f, -0.09f), new Vector3(0, 0.005f, -0.015f), 0.008f, 0.008f);
        piece.Rod(new Vector3(0, -0.11f, 0.09f), new Vector3(0, 0.005f, 0.015f), 0.008f, 0.008f);
    });
}
