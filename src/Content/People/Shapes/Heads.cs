using Kerbline.Engine.Drawing;
using static Kerbline.Content.People.Shapes.PieceBuilder;

namespace Kerbline.Content.People.Shapes;

/// <summary>Heads with their necks, and what grows or sits on them. All turn on the foot of the neck.</summary>
internal static class Heads
{
    private const int Eye = 0x2B2422;

    private static readonly Ring[] skull =
    [
        new(0.043f, 0, 0, 0.034f), new(0.046f, 0.024f, 0.026f, 0.034f), new(0.062f, 0.048f, 0.054f, 0.026f),
        new(0.095f, 0.069f, 0.078f, 0.014f), new(0.14f, 0.081f, 0.094f, 0.006f), new(0.19f, 0.086f, 0.101f, 0.002f),
        new(0.235f, 0.079f, 0.094f), new(0.268f, 0.056f, 0.066f), new(0.285f, 0.028f, 0.033f), new(0.290f, 0, 0)
    ];

    public static JointedPiece Head() => Make("Head", piece =>
    {
        piece.Finish = Own(0.93f);
        if (!piece.IsFar)
            piece.Tube([new(-0.04f, 0.052f, 0.050f), new(0.04f, 0.046f, 0.047f), new(0.09f, 0.045f, 0.047f)]);

        piece.Finish = Own();
        piece.Tube(skull, 0.05f);
        if (!piece.IsNear)
            return;

        piece.Place = Matrix4x4.CreateScale(0.9f, 1.3f, 1) * Matrix4x4.CreateTranslation(0, 0.140f, 0.100f);
        piece.Ball(Vector3.Zero, 0.012f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            piece.Finish = Own(0.96f);
            piece.Place = Matrix4x4.CreateScale(0.45f, 1.1f, 0.75f) * Matrix4x4.CreateTranslation(side * 0.087f, 0.150f, -0.004f);
            piece.Ball(Vector3.Zero, 0.024f);
            piece.Finish = Fixed(Eye);
            piece.Place = Matrix4x4.CreateScale(0.8f, 1.15f, 0.4f) * Matrix4x4.CreateTranslation(side * 0.033f, 0.166f, 0.0945f);
            piece.Ball(Vector3.Zero, 0.0105f);
        }

        piece.Place = Matrix4x4.Identity;
        piece.Finish = Own(0.72f);
        ReadOnlySpan<Vector2> smile = [new(-0.023f, 0.106f), new(-0.009f, 0.1005f), new(0.009f, 0.1005f), new(0.023f, 0.106f)];
        for (int i = 0; i + 1 < smile.Length; i++)
        {
            piece.Rod(Front(skull, 0.05f, smile[i].Y, smile[i].X, 0), Front(skull, 0.05f, smile[i + 1].Y, smile[i + 1].X, 0),
                0.0024f, 0.0024f);
        }
    });

    /// <summary>Short hair that leaves brow and ears free.</summary>
    public static JointedPiece ShortHair() =>
        Make("Short hair", piece => AddScalp(piece, 0.226f, 0.172f, 0.085f, 0.012f, sweep: 0.016f));

    /// <summary>Grey hair round a bald head.</summary>
    public static JointedPiece Fringe() => Make("Fringe", piece => AddScalp(piece, 0.215f, 0.168f, 0.085f, 0.010f, 0.222f));

    /// <summary>To the chin.</summary>
    public static JointedPiece Bob() => Make("Bob", piece =>
    {
        AddScalp(piece, 0.215f, 0.16f, 0.07f, 0.017f);
        piece.Tube([new(0.035f, 0.070f, 0.045f, -0.045f), new(0.045f, 0.096f, 0.064f, -0.040f),
            new(0.10f, 0.106f, 0.074f, -0.034f),
            new(0.17f, 0.105f, 0.078f, -0.026f), new(0.235f, 0.092f, 0.070f, -0.022f), new(0.27f, 0.06f, 0.045f, -0.02f)], 0.15f);
    });

    /// <summary>Over the shoulders.</summary>
    public static JointedPiece LongHair() => Make("Long hair", piece =>
    {
        AddScalp(piece, 0.228f, 0.165f, 0.07f, 0.015f, sweep: 0.022f);
        piece.Tube([new(-0.135f, 0, 0, -0.092f), new(-0.12f, 0.050f, 0.020f, -0.094f), new(-0.04f, 0.086f, 0.034f, -0.084f),
            new(0.05f, 0.098f, 0.050f, -0.064f), new(0.13f, 0.104f, 0.068f, -0.040f), new(0.21f, 0.098f, 0.072f, -0.028f),
            new(0.26f, 0.070f, 0.052f, -0.02f)], 0.15f);
    });

    public static JointedPiece Bun() => Make("Bun", piece =>
    {
        AddScalp(piece, 0.228f, 0.178f, 0.09f, 0.012f);
        piece.Ball(new Vector3(0, 0.262f, -0.092f), 0.045f);
    });

    public static JointedPiece Ponytail() => Make("Ponytail", piece =>
    {
        AddScalp(piece, 0.228f, 0.178f, 0.09f, 0.012f);
        piece.Tube([new(0.0f, 0, 0, -0.130f), new(0.02f, 0.018f, 0.016f, -0.134f), new(0.10f, 0.033f, 0.028f, -0.146f),
            new(0.18f, 0.031f, 0.028f, -0.138f), new(0.225f, 0.020f, 0.024f, -0.118f), new(0.24f, 0, 0, -0.10f)]);
    });

    /// <summary>A knitted hat.</summary>
    public static JointedPiece WoolHat() => Make("Wool hat", piece =>
    {
        AddScalp(piece, 0.205f, 0.18f, 0.14f, 0.017f);
        piece.Finish = Own(0.84f);
        AddScalp(piece, 0.198f, 0.172f, 0.132f, 0.024f, 0.232f);
        piece.Finish = Own(1.12f);
        piece.Ball(new Vector3(0, 0.322f, -0.012f), 0.026f);
    });

    /// <summary>A hat with a brim.</summary>
    public static JointedPiece Hat() => Make("Hat", piece =>
    {
        piece.Finish = Own();
        piece.Place = Matrix4x4.CreateRotationX(-0.1f) * Matrix4x4.CreateTranslation(0, 0.213f, 0);
        piece.Tube([new(-0.004f, 0.08f, 0.09f), new(-0.004f, 0.138f, 0.154f), new(-0.004f, 0.138f, 0.154f),
            new(0.005f, 0.138f, 0.154f),
            new(0.005f, 0.138f, 0.154f), new(0.010f, 0.094f, 0.110f), new(0.010f, 0.094f, 0.110f), new(0.080f, 0.085f, 0.100f),
            new(0.098f, 0.066f, 0.080f), new(0.102f, 0, 0)]);
        piece.Finish = Own(0.55f);
        if (!piece.IsFar)
            piece.Tube([new(0.011f, 0.096f, 0.112f), new(0.034f, 0.0935f, 0.1095f)]);

        piece.Place = Matrix4x4.Identity;
    });

    /// <summary>Something that covers the skull from a hem upwards. Heights of the hem over brow, ears and neck.</summary>
    /// <param name="top">Where it ends; above the skull it closes.</param>
    /// <param name="sweep">The hair is combed to one side: there the brow is covered by so much more, and it stands
    /// higher.</param>
    private static void AddScalp(PieceBuilder piece, float brow, float ears, float neck, float thick, float top = 0.29f,
        float sweep = 0)
    {
        if (piece.Finish.Paint == 0)
            piece.Finish = Own();

        int rows = piece.IsNear ? 8 : piece.IsFar ? 4 : 6;
        piece.Skin(rows, (row, angle) =>
        {
            float front = MathF.Cos(angle);
            float hem = Maths.Lerp(ears, front > 0 ? brow : neck, MathF.Pow(MathF.Abs(front), 0.8f));
            float combed = sweep * MathF.Sin(angle) * MathF.Max(front, 0) * 2;
            hem -= combed;
            // The first row lies under the skin, so that the hem has an edge.
            float share = MathF.Max(row - 1, 0) / (float)(rows - 2);
            float lift = row == 0 ? -0.004f : thick + MathF.Max(sweep * front, 0) * share;
            float height = Maths.Lerp(hem, MathF.Max(top, hem + 0.01f), MathF.Sin(share * MathF.PI / 2));
            int above = 1;
            while (above + 1 < skull.Length && skull[above].Height < height)
                above++;

            var (low, high) = (skull[above - 1], skull[above]);
            var ring = Ring.Mix(low, high, Maths.Share(low.Height, high.Height, height));
            float round = Maths.Share(0.29f, 0.24f, height);
            bool isClosed = height >= 0.2899f;
            ring = ring with
            {
                Height = height + lift * (1 - round),
                Side = isClosed ? 0 : ring.Side + lift,
                Front = isClosed ? 0 : ring.Front + lift
            };
            return ring.At(angle, 0.05f);
        });
    }
}
