using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>What hangs from the waist over the legs; it widens with the stride.</summary>
internal static class Clothes
{
    /// <summary>A skirt to the knee.</summary>
    public static JointedPiece Skirt() => Make("Skirt", piece => AddBell(piece, -0.42f, 0.228f, 0.205f));

    /// <summary>To the calves.</summary>
    public static JointedPiece LongSkirt() => Make("Long skirt", piece => AddBell(piece, -0.62f, 0.240f, 0.222f));

    /// <summary>Of a coat, to the knee.</summary>
    public static JointedPiece Tails() => Make("Coat tails", piece => AddBell(piece, -0.36f, 0.226f, 0.204f));

    private static void AddBell(PieceBuilder piece, float hem, float side, float front)
    {
        piece.Finish = Own();
        // The trunk ends within it.
        piece.Tube([new(hem + 0.05f, 0, 0), new(hem + 0.005f, side - 0.02f, front - 0.02f), new(hem, side, front), new(hem, side, front),
            new(hem * 0.55f, side * 0.92f, front * 0.90f), new(hem * 0.2f, 0.188f, 0.154f), new(0, 0.178f, 0.141f), new(0.04f, 0.166f, 0.127f),
            new(0.08f, 0.148f, 0.106f), new(0.13f, 0.132f, 0.090f)], 0.08f);
    }
}
